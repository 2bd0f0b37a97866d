import { Component, computed, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { CredentialsEntity } from '~/core/records/people';

addIcons({ checkmark });

/** One document to choose from; once chosen it shows what stands in it. */
@Component({
  selector: 'app-document-choice',
  imports: [Ionic],
  template: `
    <button type="button" role="radio" [attr.aria-checked]="isChosen()" (click)="choose.emit()">
      <span class="line"><ng-content /></span>
      <ion-icon class="ui-ring" name="checkmark" [class.is-chosen]="isChosen()" />
    </button>
    @if (isChosen() && document(); as shown) {
      <dl class="ui-kv">
        <dt>证件号:</dt>
        <dd>{{ shown.HideNumber }}</dd>
        <dt>{{ isCompanion() ? '证件姓名' : '姓名' }}:</dt>
        <dd class="notranslate">{{ shown.Surname }}{{ shown.Givenname }}</dd>
        @if (isCompanion()) {
          <dt>登机名:</dt>
          <dd class="notranslate">{{ shown.Name }}</dd>
        }
        <dt>国籍:</dt>
        <dd>{{ shown.Country }}</dd>
        <dt>性别:</dt>
        <dd>{{ gender() }}</dd>
      </dl>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: var(--app-space-16);
      align-items: center;
      width: 100%;
      min-height: 48px;
      padding: 4px var(--app-space-12);
      font-size: var(--app-text-m);
      text-align: start;
    }
    .line {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-space-8);
    }
    dl {
      margin: 0;
      padding: 0 var(--app-space-12) var(--app-space-12);
    }
  `,
  host: { class: 'ui-card is-flush' },
})
export class DocumentChoiceComponent {
  /** Missing for one that is yet to be typed. */
  readonly document = input<CredentialsEntity>();
  readonly isChosen = input(false);
  /** It belongs to somebody who travelled with the staff member. */
  readonly isCompanion = input(false);
  readonly choose = output();

  protected readonly gender = computed(() => {
    const { Gender } = this.document() ?? {};
    return Gender === 'F' ? '女' : Gender === 'M' ? '男' : '未知';
  });
}
