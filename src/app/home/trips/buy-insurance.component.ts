import { Component, inject, input, signal } from '@angular/core';
import { givenPage } from '~/core/api/system-hosts';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { BookedInsurance } from '~/core/orders/order-actions';
import { OrderPlacing } from '~/core/orders/order-placing';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import type { TripEntity, TripInsurance } from '~/core/records/trip';
import { screenExit } from '~/core/screen/screen-exit';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { InsuranceDetailComponent } from './insurance-detail.component';

/** Shows an insurance for a trip, books it and has it paid. A modal. */
@Component({
  selector:
    'app-tab-tmc-trip--buy-insurance, app-tab-tmc-trip-buy-insurance_qlv, app-tab-public-trip-buy-insurance',
  imports: [AmountPipe, BackButtonComponent, Ionic],
  templateUrl: './buy-insurance.component.html',
  styles: `
    .detail {
      display: block;
      width: 100%;
      padding: 0 var(--app-space-12) var(--app-space-12);
      font-size: var(--app-text-m);
      line-height: 1.6;
      text-align: start;
    }
    .detail:not(.is-open) span {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
    }
  `,
})
export class BuyInsuranceComponent {
  private readonly overlays = inject(Overlays);
  private readonly placing = new OrderPlacing();
  private readonly close = screenExit(signal(true));
  private readonly booked = signal<BookedInsurance | undefined>(undefined);

  readonly trip = input<TripEntity>();
  readonly insurance = input<TripInsurance>();
  /** The orders of the kind of user who travels. */
  readonly orders = input.required<OrderServiceBase>();

  protected readonly run = new SingleRun();
  /** Nothing until the first tap on the description. */
  protected readonly isShowDetail = signal<boolean | undefined>(undefined);

  protected readonly back = (): void => void this.close();

  protected showDetail({ DetailUrl: url, Name: title }: TripInsurance): void {
    void this.overlays.modal(InsuranceDetailComponent, { url: givenPage(url), title });
  }

  protected async buy(): Promise<void> {
    await this.run.run(() => this.bookAndPay());
  }

  /** What is booked already is not booked again when only its payment has failed. */
  private async bookAndPay(): Promise<void> {
    const trip = this.trip();
    const insurance = this.insurance();
    if (!trip || !insurance) return;
    const isHere = stillHere();
    try {
      if (!this.booked()) await this.book(trip, insurance);
      const booked = this.booked();
      if (!booked) return;
      const { Key: key, TradeNo: orderId } = booked;
      if (key && orderId && isHere()) await this.orders().payOrder({ orderId, key });
      await this.close();
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure, '接口异常'));
    }
  }

  private book(
    { AdditionKey, Key, OrderId, Passenger }: TripEntity,
    insurance: TripInsurance,
  ): Promise<void> {
    const order = {
      key: AdditionKey,
      travelkey: Key,
      OrderId,
      Product: JSON.stringify({ ...insurance, isShowDetail: this.isShowDetail() }),
      PassagerId: Passenger?.Id,
    };
    const wish = ['insurance', OrderId, Key, insurance.Id ?? insurance.Name].join();
    return this.placing.place<BookedInsurance>({
      wishes: [wish],
      send: () => this.orders().bookInsurance(order),
      isMade: () => true,
      follow: (booked) => this.booked.set(booked),
    });
  }
}
