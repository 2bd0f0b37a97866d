import { Component, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { PayTypeOption } from '~/booking/form/rules/pay-types';
import { Ionic } from '~/core/ionic';
import { FoldComponent } from '~/widgets/booking/fold.component';

/** The ways to pay a company's order, one of them chosen. What stands inside tells that there are none. */
@Component({
  selector: 'app-pay-types',
  imports: [FoldComponent, FormsModule, Ionic],
  template: `
    @if (hasFold()) {
      <app-fold [heading]="heading()" [(isOpen)]="isOpen" />
    } @else {
      <div class="ui-pad">
        <h2 class="ui-title">{{ heading() }}</h2>
      </div>
    }
    @if (isOpen()) {
      <ion-radio-group
        name="travelPayType"
        [ngModel]="form.orderTravelPayType()"
        (ngModelChange)="form.chosenPayType.set($event)"
      >
        @for (type of types(); track type.value) {
          <ion-item [lines]="$last ? 'none' : 'inset'" [disabled]="isLocked()">
            <ion-radio [value]="type.value">{{ type.label }}</ion-radio>
          </ion-item>
        } @empty {
          <p class="ui-pad">
            <ng-content>没有可选择的支付方式或支付方式已经被关闭，请联系客服。</ng-content>
          </p>
        }
      </ion-radio-group>
    }
  `,
  styles: `
    p {
      color: var(--ion-color-danger);
    }
  `,
  // The name by which a missing choice is pointed to.
  host: { class: 'ui-card is-flush', orderTravelPayTypeid: 'orderTravelPayTypeid' },
})
export class PayTypesComponent {
  protected readonly form = inject(CorporateBookingForm);

  readonly heading = input('支付方式');
  readonly types = input.required<readonly PayTypeOption[]>();
  /** What was chosen stays, as while a ticket is changed. */
  readonly isLocked = input(false);
  /** The heading opens and closes the choice. */
  readonly hasFold = input(false);
  readonly isOpen = model(true);
}
