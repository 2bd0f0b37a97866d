import { computed, effect, inject, type Signal, signal } from '@angular/core';
import type { TmcEntity } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { add } from '~/core/helper/money';
import { OrderPayStatusType, OrderTravelPayType } from '~/core/records/order-enums';
import type { OrderEntity, OrderItemEntity } from '~/core/records/orders';
import type { Fact } from './facts';

const isFee = ({ Tag }: OrderItemEntity): boolean => !!Tag?.endsWith('Fee');

/** What the services for the hotels of an order cost. */
export function hotelFeeRows(
  { OrderHotels: hotels = [], OrderItems = [] }: OrderEntity = {},
  label: string,
): Fact[] {
  return hotels.map(({ Key, HotelName = '' }) => {
    const fees = OrderItems.filter((item) => item.Key === Key && item.Tag?.includes('Fee'));
    const name = HotelName.length > 10 ? `${HotelName.slice(0, 10)}...` : HotelName;
    return {
      label: hotels.length > 1 ? `${name} ${label}` : label,
      text: add(...fees.map(({ Amount }) => Amount)),
    };
  });
}

/** Which fees of an order a company lets its staff see. For the fields of screens. */
export class CompanyFees {
  private readonly tmcService = inject(TmcService);
  readonly company = signal<TmcEntity | null>(null);
  readonly isShown = computed(() => !!this.company()?.IsShowServiceFee);

  constructor(private readonly order: Signal<OrderEntity | undefined>) {
    effect(() => {
      if (this.order() && !this.company()) void this.load();
    });
  }

  /**
   * The order's money lines as far as the user may see them; nothing while nobody can tell. Whoever pays
   * himself sees all fees, and so does an agent: his lines make up the order's amount.
   */
  async lines(): Promise<readonly OrderItemEntity[] | undefined> {
    const order = this.order();
    const company = this.company() ?? (await this.load());
    if (!order || !company) return undefined;
    const isOwnMoney = Number(order.TravelPayType) === OrderTravelPayType.Person;
    const isAll = isOwnMoney || this.tmcService.isAgent || company.IsShowServiceFee;
    return (order.OrderItems ?? []).filter((item) => isAll || !isFee(item));
  }

  /** What has been paid, less the fees that do not show; nothing while nobody can tell. */
  paidAmount(): number | undefined {
    if (!this.company()) return undefined;
    const { OrderPays = [], OrderItems = [] } = this.order() ?? {};
    const pays = OrderPays.filter(({ Status }) => Number(Status) === OrderPayStatusType.Effective);
    const hidden = this.isShown() ? [] : OrderItems.filter(isFee);
    const paid = add(
      ...pays.map(({ Amount }) => Amount),
      ...hidden.map(({ Amount }) => -Number(Amount ?? 0)),
    );
    return Math.max(0, paid);
  }

  /** One row for each hotel that came with the journey, where fees are shown. */
  hotelRows(label: string): Fact[] {
    return this.isShown() ? hotelFeeRows(this.order(), label) : [];
  }

  private async load(): Promise<TmcEntity | null> {
    this.company.set(await this.tmcService.getTmc().catch(() => null));
    return this.company();
  }
}
