import { Directive } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderPlacing } from '~/core/orders/order-placing';
import { entered } from '~/core/screen/entered';
import type { FlightFare } from '~/flight/model/flight-records';
import { PublicCabinsBase } from './public-cabins.base';

/** The fares on a screen of their own: the one taken goes into the booking. */
@Directive()
export abstract class PublicCabinsPageBase extends PublicCabinsBase {
  protected override readonly listPath = CoreHelper.getRoutePath('public-flight-list');
  protected override readonly condition = toSignal(this.service.getFilterConditionSource(), {
    requireSync: true,
  });
  private readonly orders = new OrderPlacing();

  constructor() {
    super();
    entered(() => {
      const flight = this.service.currentViewtFlightSegment;
      if (flight !== this.flight()) this.list.reset();
      this.flight.set(flight);
    });
  }

  protected async take(fare: FlightFare): Promise<void> {
    const flight = this.flight();
    // The flight taken before gives way to this one: whether it has left tells nothing.
    const lapse = this.service.checkIfTimeout() ? this.service.lapse() : undefined;
    if (!flight || !(await this.orders.isStillToBeHad(lapse))) return;
    this.service.takeFlight(flight, fare);
    await this.service.openStep(this.nextScreen());
  }

  protected nextScreen(): string {
    return 'public-flight-book';
  }
}
