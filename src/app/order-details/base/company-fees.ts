import { computed, effect, inject, type Signal, signal } from '@angular/core';
import type { TmcEntity } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { add, amountText } from '~/core/helper/money';
import type { OrderEntity } from '~/core/records/orders';
import type { Fact } from './facts';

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
      text: amountText(add(...fees.map(({ Amount }) => Amount))),
    };
  });
}

/** Whether the order's company names its service fees in rows of their own. For the fields of screens. */
export class CompanyFees {
  private readonly tmcService = inject(TmcService);
  readonly company = signal<TmcEntity | null>(null);
  readonly isShown = computed(() => !!this.company()?.IsShowServiceFee);

  constructor(private readonly order: Signal<OrderEntity | undefined>) {
    effect(() => {
      if (this.order() && !this.company()) void this.load();
    });
  }

  /** One row for each hotel that came with the journey, where fees are shown. */
  hotelRows(label: string): Fact[] {
    return this.isShown() ? hotelFeeRows(this.order(), label) : [];
  }

  private async load(): Promise<void> {
    this.company.set(await this.tmcService.getTmc().catch(() => null));
  }
}
