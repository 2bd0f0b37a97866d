import { Component, computed, input } from '@angular/core';
import type { FlightFare, FlightPolicy } from '~/flight/model/flight-records';
import { cabinRules, RouteRules } from './cabin-rules';

/** How a cabin can be paid, refunded and changed, in a popover that a tap beside it closes. */
@Component({
  selector: 'app-ticketchanging-comp',
  template: `
    <h2>退改签</h2>
    @if (rules().payWays) {
      <p class="pay">支付方式 {{ rules().payWays }}</p>
    }
    @if (rules().refund) {
      <h3>退票规则</h3>
      <p>{{ rules().refund }}</p>
    }
    <h3>改签规则</h3>
    <p>{{ rules().change }}</p>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
      font-size: var(--app-text-m);
    }
    h2 {
      margin: 0;
      font-size: var(--app-text-l);
      font-weight: 600;
      text-align: center;
    }
    h3 {
      margin: var(--app-space-12) 0 var(--app-space-4);
      font-size: inherit;
      font-weight: 600;
    }
    p {
      margin: 0;
      white-space: pre-line;
    }
    .pay {
      margin-top: var(--app-space-12);
      color: var(--ion-color-danger);
    }
  `,
})
export class TicketchangingCompComponent {
  readonly cabin = input<FlightPolicy | FlightFare>();
  /** Rules that stand in for those of the fare when both texts are there. */
  readonly Routes = input<RouteRules>();

  protected readonly rules = computed(() => cabinRules(this.cabin(), this.Routes()));
}
