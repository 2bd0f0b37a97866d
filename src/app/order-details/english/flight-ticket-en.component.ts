import { Component, input } from '@angular/core';
import type { OrderFlightTicketEntity, OrderInsuranceEntity } from '~/core/records/orders';
import { ClippedTextComponent } from '../base/clipped-text.component';
import { InsuranceEnComponent } from './insurance-en.component';

/** A ticket with its flights, rules and insurances; what is placed in it stands before the rules. */
@Component({
  selector: 'app-flight-ticket-en',
  imports: [ClippedTextComponent, InsuranceEnComponent],
  templateUrl: './flight-ticket-en.component.html',
})
export class FlightTicketEnComponent {
  readonly ticket = input.required<OrderFlightTicketEntity>();
  readonly insurances = input.required<readonly OrderInsuranceEntity[]>();

  protected time(text?: string): string | undefined {
    return text?.replace('T', ' ').slice(0, 19);
  }
}
