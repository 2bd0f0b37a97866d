/*
 * Offers a sum of two digits written as words and tells its host after each submit whether the
 * answer was right. A wrong answer brings a message, a new sum and an empty field; a right one
 * leaves the form as it is, and what follows is up to the host.
 */
import { Component, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { Ionic } from '~/core/ionic';

/**
 * The index is the digit itself, so the order must stay and each list needs ten words.
 */
const digits = {
  cn: ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九'],
  en: ['zero', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine'],
};

/**
 * From 0 to 9, as Math.random stays below 1.
 */
const randomDigit = () => Math.floor(Math.random() * 10);

/** A sum in words, for those who cannot see the picture. */
@Component({
  selector: 'app-text-question',
  imports: [FormsModule, Ionic],
  template: `
    @let sum = question();
    <form (ngSubmit)="verify()">
      <ion-input
        name="answer"
        inputmode="numeric"
        labelPlacement="stacked"
        autocomplete="off"
        [label]="
          isEn
            ? 'What is ' + digits[sum[0]] + ' plus ' + digits[sum[1]] + '?'
            : digits[sum[0]] + '加' + digits[sum[1]] + '等于几？'
        "
        [placeholder]="isEn ? 'A number' : '请填数字'"
        [(ngModel)]="answer"
      />
      <p role="status">{{ message() }}</p>
      <ion-button type="submit" expand="block">{{ isEn ? 'Ok' : '确定' }}</ion-button>
    </form>
  `,
  styles: `
    :host {
      display: block;
      width: 312px;
      padding: var(--app-space-16);
      border-radius: var(--app-radius-l);
      background: var(--ion-background-color);
    }
    ion-input {
      border-bottom: 1px solid var(--ion-border-color);
    }
    p {
      min-height: 20px;
      margin: var(--app-space-8) 0;
      color: var(--ion-color-danger);
      font-size: var(--app-text-s);
    }
  `,
})
export class TextQuestionComponent {
  /** Whether the answer was right. */
  readonly verifyresult = output<boolean>();

  protected readonly isEn = LanguageHelper.isEn;
  protected readonly digits = this.isEn ? digits.en : digits.cn;
  protected readonly question = signal([randomDigit(), randomDigit()] as const);
  protected readonly answer = signal('');
  protected readonly message = signal('');

  protected verify(): void {
    const [one, other] = this.question();
    // Full-width １０ becomes 10 here; Number would make NaN of it.
    const answer = this.answer().normalize('NFKC').trim(); // also in the wide digits of some keyboards
    // Number('') is 0, so without the first test an empty field would pass for zero plus zero.
    const isRight = answer !== '' && Number(answer) === one + other;
    if (!isRight) {
      this.message.set(this.isEn ? 'Wrong answer, please try again' : '答案不对，请重新回答');
      this.question.set([randomDigit(), randomDigit()]);
      this.answer.set('');
    }
    // Comes last, so the new question already stands when the host hears of a failure.
    this.verifyresult.emit(isRight);
  }
}
