import {
  computed,
  Directive,
  effect,
  inject,
  InjectionToken,
  type Type,
  untracked,
} from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { Overlays } from '~/core/overlays';
import type { TripEntity } from '~/core/records/trip';
import { openOrder, type OrderOwner } from '~/core/routes/open-order';
import { entered } from '~/core/screen/entered';
import { onNewDay } from '~/core/time/today';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { FlightTripComponent } from '~/widgets/trip-cards/flight-trip.component';
import { HotelTripComponent } from '~/widgets/trip-cards/hotel-trip.component';
import { TrainTripComponent } from '~/widgets/trip-cards/train-trip.component';
import type { InsurancePayment, InsuranceWish } from '~/widgets/trip-cards/trip-card.base';
import { type AirportNames, hasCard, tripName } from '~/widgets/trip-cards/trip-view';
import { BuyInsuranceComponent } from './buy-insurance.component';
import { TripList } from './trip-list';

/** What tells the trips of company users from those of individual ones. */
export interface TripTabProfile {
  readonly service: Type<OrderServiceBase>;
  /** Goes on the request for the list. */
  readonly request: Partial<RequestEntity>;
  readonly owner: OrderOwner;
  readonly airportNames: AirportNames;
}

export const TRIP_TAB_PROFILE = new InjectionToken<TripTabProfile>('trip tab profile');

/** What the one template of the trip tabs places. */
export const tripTabElements = [
  FlightTripComponent,
  HotelTripComponent,
  Ionic,
  LoadMoreComponent,
  RefresherComponent,
  TrainTripComponent,
];

/** So many cards are higher than any phone. */
const screenful = 6;

/** The coming trips of the user, and the insurances that he may buy for them. */
@Directive()
export abstract class TripTabBase {
  protected readonly profile = inject(TRIP_TAB_PROFILE);
  private readonly orders = inject(this.profile.service);
  private readonly overlays = inject(Overlays);

  protected readonly list = new TripList(this.orders, this.profile.request);
  protected readonly trips = computed(() => this.list.items().filter(hasCard));
  protected readonly waiting = Array.from({ length: 8 }, (_, row) => row);
  protected readonly tripName = tripName;

  constructor() {
    entered(() => {
      if (!this.list.items().length && !this.list.loading()) void this.list.restart();
    });
    onNewDay(() => void this.list.restart());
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

  protected open({ Type, OrderId, Key: ticketKey }: TripEntity): void {
    void openOrder(Type, OrderId, this.profile.owner, { ticketKey });
  }

  protected async buyInsurance({ p: insurance, trip }: InsuranceWish): Promise<void> {
    const { orders } = this;
    await this.overlays.modal(BuyInsuranceComponent, { insurance, trip, orders });
    await this.list.restart();
  }

  /** Pays an insurance that was booked before. */
  protected async payInsurance({ key, tradeNo }: InsurancePayment): Promise<void> {
    if (!key || !tradeNo) return;
    try {
      await this.orders.payOrder({ orderId: tradeNo, key });
    } catch (failure) {
      await CoreHelper.alert(failure);
    }
    await this.list.restart(); // else the card would invite to pay again
  }
}
