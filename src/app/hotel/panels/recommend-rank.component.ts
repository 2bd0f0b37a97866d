import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { ranks } from '../rules/hotel-panels';

addIcons({ checkmark });

/** The orders of a hotel list; a tap is the choice. */
@Component({
  selector: 'app-recommend-rank',
  imports: [Ionic],
  template: `
    @for (rank of ranks; track rank.orderBy; let isLast = $last) {
      <ion-item
        button
        [detail]="false"
        [lines]="isLast ? 'none' : undefined"
        [attr.aria-current]="rank.orderBy === orderBy()"
        (click)="this.rank.emit(rank.orderBy)"
      >
        <ion-label [color]="rank.orderBy === orderBy() ? 'secondary' : undefined">
          {{ rank.label }}
        </ion-label>
        @if (rank.orderBy === orderBy()) {
          <ion-icon slot="end" name="checkmark" color="secondary" />
        }
      </ion-item>
    }
  `,
})
export class RecommendRankComponent {
  readonly orderBy = input<string>();
  readonly rank = output<string>();

  protected readonly ranks = ranks;
}
