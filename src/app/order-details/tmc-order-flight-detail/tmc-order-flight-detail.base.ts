import { Directive } from '@angular/core';
import { CompanyFees } from '../base/company-fees';
import { FlightDetailBase } from '../flights/flight-detail.base';
import { priceSlides } from '../price-popover/price-slide';

/** One flight order of a company user, in every look. */
@Directive()
export abstract class TmcOrderFlightDetailPageBase extends FlightDetailBase {
  protected readonly fees = new CompanyFees(this.order);

  protected override async showPricePopover(): Promise<void> {
    const order = this.order();
    if (!order) return;
    const tickets = this.selectedFirst(order.OrderFlightTickets);
    await this.showPrices(priceSlides(order, tickets, order.OrderItems ?? []));
  }
}
