import { Component, inject, injectAsync, signal } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import type { RecommendedHotels } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';
import { backPress } from '~/core/back';
import { OrderService } from '~/core/orders/order.service';
import { OrderStatusType } from '~/core/records/order-enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { type CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { Countdown } from '~/core/time/countdown';
import type { Stay } from '~/hotel/rules/stay';
import type { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { type Checkout, checkoutTip } from './checkout-tip';

addIcons({ locationOutline });

/** What an order can be once it is paid. */
const paid = [OrderStatusType.WaitDelivery, OrderStatusType.WaitSign, OrderStatusType.Finish];

/**
 * Ends a booking: says what happens next, and offers hotels where the journey leads. Without any it
 * leads on to the orders by itself, as does the way back: the booking behind it is over.
 */
@Component({
  selector: 'app-tmc-checkout-success',
  imports: [AmountPipe, Ionic, BackButtonComponent, LazyLoadDirective],
  templateUrl: './tmc-checkout-success.page.html',
  styleUrl: './tmc-checkout-success.page.css',
})
export class TmcCheckoutSuccessPage implements CanComponentDeactivate {
  private readonly tmcService = inject(TmcService);
  private readonly hotelService = injectAsync(() =>
    import('~/hotel/tmc-hotel.service').then(({ TmcHotelService }) => TmcHotelService),
  );
  private readonly identityService = inject(IdentityService);
  private readonly orderService = inject(OrderService);
  private readonly router = inject(Router);

  private readonly isLeft = signal(false);
  private readonly query = signal<Params>({});

  protected readonly tip = signal('');
  protected readonly city = signal<TrafficlineEntity | undefined>(undefined);
  protected readonly hotels = signal<RecommendedHotels | null>(null);
  protected readonly countdown = new Countdown(() => this.onOrderList());
  protected readonly onOrderList = (): void => {
    this.countdown.stop();
    const { tabId } = this.query();
    void CoreHelper.goRoot('tmc-order-list', { queryParams: { tabId } });
  };

  constructor() {
    entered((query, why) => {
      this.isLeft.set(false);
      if (why !== 'returned' || !this.hotels()) void this.show(query);
    });
  }

  canDeactivate(): boolean {
    const { trigger, extras } = this.router.currentNavigation()!;
    const isBack = trigger === 'popstate' || extras.info === backPress;
    if (isBack) this.onOrderList();
    return !isBack;
  }

  ionViewWillLeave(): void {
    this.isLeft.set(true);
    this.countdown.stop();
  }

  protected async onMore(): Promise<void> {
    await this.searchHotels();
    await CoreHelper.goRoot('tmc-hotel-list');
  }

  protected async goToDetail(hotelId: string): Promise<void> {
    const hotelService = await this.searchHotels();
    hotelService.RoomDefaultImg = this.hotels()?.HotelDefaultImg ?? '';
    await CoreHelper.open('tmc-hotel-detail', { hotelId });
  }

  private async show(query: Params): Promise<void> {
    const { cityCode: Code, cityName: Name = '' } = query;
    this.query.set(query);
    this.countdown.stop();
    this.hotels.set(null);
    this.city.set(Code && { Code, CityCode: Code, Name, CityName: Name });
    void this.showTip(query);
    if (!Code) return;
    const hotels = await this.recommended(Code);
    if (this.query() !== query || this.isLeft()) return; // entered anew or left meanwhile
    this.hotels.set(hotels);
    if (!hotels) this.countdown.start(5);
  }

  private async showTip(query: Params): Promise<void> {
    const { orderId } = query;
    const checkout: Checkout = {
      isApproval: query['isApproval'] === 'true',
      isCheckPay: query['isCheckPay'] === 'true',
      payResult: query['payResult'] === 'true',
    };
    this.tip.set(checkoutTip(checkout));
    if (!orderId || !checkout.isCheckPay || checkout.payResult) return;
    // Who comes back from a pay page finds the address from before the payment.
    const detail = await this.orderService.getOrderDetailAsync(orderId, false).catch(() => null);
    const payResult = paid.some((status) => status === detail?.Order?.Status);
    if (this.query() === query) this.tip.set(checkoutTip({ ...checkout, payResult }));
  }

  private async recommended(CityCode: string): Promise<RecommendedHotels | null> {
    if (!(await this.tmcService.checkHasHotelBookRight())) return null;
    const search = { PageIndex: 0, PageSize: 20, CityCode };
    // After a reload nobody has asked yet who the user is, and nobody gets no hotels.
    const hotels = await this.identityService
      .getIdentityAsync()
      .then(() => this.stay())
      .then(({ checkInDate: SearchDate }) =>
        this.tmcService.getRecommendHotel({ ...search, SearchDate }),
      )
      .catch(() => null);
    return hotels?.HotelDayPrices?.length ? hotels : null;
  }

  /** From the end of the journey. An order waits for this screen's file: it brings no more than it needs. */
  private async stay(): Promise<Stay> {
    const { date, endDate } = this.query();
    const { stayAfter } = await import('~/hotel/rules/stay');
    return stayAfter(date || CoreHelper.getAddDaysDate(0), endDate);
  }

  private async searchHotels(): Promise<TmcHotelService> {
    this.countdown.stop();
    const hotelService = await this.hotelService();
    const { travelFormId, travelNumber } = this.query();
    const stay = { destinationCity: this.city()!, ...(await this.stay()) };
    hotelService.searchAfter(stay, { travelFormId, travelNumber });
    hotelService.startSearch();
    return hotelService;
  }
}

export const TmcCheckoutSuccessPageModule = screenRoutes(TmcCheckoutSuccessPage, StyleRouteGuard);
