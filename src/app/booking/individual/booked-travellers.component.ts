import { booleanAttribute, Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { addCircleOutline, createOutline, removeCircleOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { maskedNumber } from '~/core/member/traveller-rules';

addIcons({ addCircleOutline, createOutline, removeCircleOutline });

/** Who travels on an individual user's order. */
@Component({
  selector: 'app-booked-travellers',
  imports: [Ionic],
  template: `
    <div class="ui-card is-flush" orderpassenger="orderpassenger">
      <div class="ui-pad"><h2 class="ui-title">旅客信息</h2></div>
      @for (one of travellers(); track one.Id) {
        <ion-item [lines]="isLocked() && $last ? 'none' : 'inset'">
          @if (!isLocked()) {
            <ion-button slot="start" fill="clear" (click)="removed.emit(one)">
              <ion-icon slot="icon-only" aria-label="删除" name="remove-circle-outline" />
              <span class="notranslate" role="img" [attr.aria-label]="one.Name"></span>
            </ion-button>
          }
          <ion-label class="ion-text-wrap">
            <span class="notranslate">{{ one.Name }}</span>
            <p>
              {{ one.CredentialsTypeName }} <span class="ui-num">{{ numberOf()(one) }}</span>
            </p>
          </ion-label>
          @if (!isLocked()) {
            <ion-button slot="end" fill="clear" (click)="edited.emit(one)">
              <ion-icon slot="icon-only" aria-label="编辑" name="create-outline" />
              <span class="notranslate" role="img" [attr.aria-label]="one.Name"></span>
            </ion-button>
          }
        </ion-item>
      }
      @if (!isLocked()) {
        <ion-item button lines="none" [detail]="false" (click)="added.emit()">
          <ion-icon slot="start" name="add-circle-outline" color="secondary" />
          <ion-label color="secondary">{{ addText() }}</ion-label>
        </ion-item>
      }
    </div>
  `,
  styles: `
    ion-button[slot='start'] {
      margin-inline: -8px 4px;
    }
    ion-icon[slot='start'] {
      margin-inline-end: var(--app-space-12);
    }
  `,
})
export class BookedTravellersComponent {
  readonly travellers = input.required<readonly FrequentPassengerEntity[]>();
  /** A ticket is being changed: its traveller stays. */
  readonly isLocked = input(false, { transform: booleanAttribute });
  readonly addText = input('添加乘机人');
  /** How a document's number is shown. */
  readonly numberOf = input<(traveller: FrequentPassengerEntity) => string>(({ Number }) =>
    maskedNumber(Number, 3),
  );
  readonly added = output();
  readonly edited = output<FrequentPassengerEntity>();
  readonly removed = output<FrequentPassengerEntity>();
}
