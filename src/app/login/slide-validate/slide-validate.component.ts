import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { Ionic } from '~/core/ionic';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import { TextQuestionComponent } from './text-question.component';
import { VerifyCodeComponent } from './verify-code.component';

addIcons({ closeOutline });

/**
 * Makes sure that a human asks for an SMS code. Covers the screen for as long as its host shows it;
 * after a failed attempt the user tries again.
 */
@Component({
  selector: 'app-slidvalidate-com',
  imports: [DialogDirective, Ionic, TextQuestionComponent, VerifyCodeComponent],
  template: `
    <div appDialog [attr.aria-label]="texts.title">
      <button type="button" aria-label="关闭" (click)="closed.emit()">
        <ion-icon name="close-outline" />
      </button>
      @if (isText()) {
        <app-text-question (verifyresult)="slideEvent.emit($event)" />
      } @else {
        <app-verify-code (verifyresult)="slideEvent.emit($event)" />
      }
      <ion-button fill="clear" expand="block" (click)="isText.set(!isText())">
        {{ isText() ? texts.picture : texts.question }}
      </ion-button>
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 100;
      display: grid;
      place-items: center;
      background: var(--app-page);
      user-select: none;
    }

    div > button {
      position: absolute;
      top: var(--ion-safe-area-top);
      left: 4px;
      width: 44px;
      height: 44px;
      color: inherit;
      font-size: var(--app-text-2xl);
    }
  `,
})
export class SlideValidateComponent {
  /** Whether the attempt passed. */
  readonly slideEvent = output<boolean>();
  /** The user gives up. */
  readonly closed = output<void>();

  /** A question in words takes the place of the picture. */
  protected readonly isText = signal(false);
  protected readonly texts = LanguageHelper.isEn
    ? {
        title: 'Security check',
        question: 'Answer a question instead',
        picture: 'Slide the puzzle instead',
      }
    : { title: '安全验证', question: '看不清图片？改为回答问题', picture: '改为滑动拼图' };

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.closed.emit()));
  }
}
