import { Directive } from '@angular/core';
import { CompanyFees } from '../base/company-fees';
import { FlightDetailBase } from '../flights/flight-detail.base';
import { priceSlides } from '../price-popover/price-slide';

/** One flight order of a company user, in every look. */
@Directive()
export abstract class TmcOrderFlightDetailPageBase extends FlightDetailBase {
  protected readonly fees = new CompanyFees(this.order);

  protected override async showPricePopover(): Promise<void> {
    const items = await this.fees.lines();
    const order = this.order();
    if (items && order) await this.showPrices(priceSlides(order, order.OrderFlightTickets, items));
  }
}
