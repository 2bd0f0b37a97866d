import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** Stands where the cards of an order will be. */
@Component({
  selector: 'app-detail-waiting',
  imports: [Ionic, OrComponent],
  template: `
    <app-or-comp>正在获取订单详情...</app-or-comp>
    @for (rows of cards; track $index) {
      <div class="ui-card">
        @for (row of rows; track row) {
          <ion-skeleton-text animated />
        }
      </div>
    }
  `,
  styles: `
    ion-skeleton-text {
      height: 14px;
      margin: 10px 0;
    }
    ion-skeleton-text:first-child {
      width: 30%;
      height: 18px;
    }
  `,
})
export class WaitingComponent {
  /** The rows of each card. */
  protected readonly cards = [
    [1, 2, 3, 4, 5],
    [1, 2, 3],
    [1, 2, 3],
  ];
}
