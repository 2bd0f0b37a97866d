import { Component, computed, effect, inject, untracked } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { Methods } from '~/core/api/methods';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { Overlays } from '~/core/overlays';
import type { TripEntity } from '~/core/records/trip';
import { AuthorizeGuard } from '~/core/routes/guards';
import { openOrder } from '~/core/routes/open-order';
import { entered } from '~/core/screen/entered';
import { OrderService } from '~/core/orders/order.service';
import { screenRoutes } from '~/core/routes/screens';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { FlightTripComponent } from '~/widgets/trip-cards/flight-trip.component';
import { HotelTripComponent } from '~/widgets/trip-cards/hotel-trip.component';
import { TrainTripComponent } from '~/widgets/trip-cards/train-trip.component';
import type { InsurancePayment, InsuranceWish } from '~/widgets/trip-cards/trip-card.base';
import { TabTmcTripBuyInsuranceComponent } from './buy-insurance.component';
import { hasCard, TripList } from './trip-list';

/** So many cards are higher than any phone. */
const screenful = 6;

/** The coming trips of a company user, and the insurances that he may buy for them. */
@Component({
  selector: 'app-tab-tmc-trip, app-tab-tmc-trip_qlv',
  imports: [
    FlightTripComponent,
    HotelTripComponent,
    Ionic,
    LoadMoreComponent,
    RefresherComponent,
    TrainTripComponent,
  ],
  templateUrl: './tab-tmc-trip.page.html',
  styles: `
    .trip {
      display: block;
      cursor: pointer;
    }
    .ui-card ion-skeleton-text {
      height: 110px;
      margin: 0;
    }
  `,
})
export class TabTmcTripPage {
  private readonly overlays = inject(Overlays);
  private readonly orderService = inject(OrderService);

  protected readonly list = new TripList(Methods.trips);
  protected readonly trips = computed(() => this.list.items().filter(hasCard));
  protected readonly waiting = Array.from({ length: 8 }, (_, row) => row);

  constructor() {
    entered(() => {
      if (!this.list.items().length && !this.list.loading()) void this.list.restart();
    });
    // Trips without a card can leave so much room that nothing scrolls, which would ask for more.
    effect(() => {
      const isShort = this.trips().length < screenful;
      if (isShort && this.list.hasMore() && !this.list.loading()) {
        untracked(() => void this.list.next());
      }
    });
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    await event.target.complete(); // the placeholders show the rest
    await this.list.restart();
  }

  protected open({ Type, OrderId }: TripEntity): void {
    void openOrder(Type, OrderId);
  }

  protected async buyInsurance({ p: insurance, trip }: InsuranceWish): Promise<void> {
    await this.overlays.modal(TabTmcTripBuyInsuranceComponent, { insurance, trip });
    await this.list.restart();
  }

  /** Pays an insurance that was booked before. */
  protected async payInsurance({ key, tradeNo }: InsurancePayment): Promise<void> {
    if (!key || !tradeNo) return;
    try {
      await this.orderService.payOrder({ orderId: tradeNo, key });
    } catch (failure) {
      await CoreHelper.alert(failure);
    }
    await this.list.restart(); // else the card would invite to pay again
  }
}

export const TabTmcTripPageModule = screenRoutes(TabTmcTripPage, AuthorizeGuard);
