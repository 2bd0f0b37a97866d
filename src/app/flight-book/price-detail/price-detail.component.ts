import { Component, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import type { Amount } from '~/core/helper/money';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import type { CredentialsEntity } from '~/core/records/people';
import type { FlightSegment } from '~/flight/model/flight-records';

/** What one traveller's flight costs. */
export interface PriceInfo {
  /** His book info's; names his fee. */
  id: string;
  passengerCredential?: CredentialsEntity;
  from?: string;
  to?: string;
  flightRoutes?: { fromSegment: FlightSegment; toSegment: FlightSegment }[];
  price?: Amount;
  tax?: Amount;
  insurances: { name: string; price: Amount }[];
}

/** The price of a flight booking by traveller, in a popover. The amounts stand as they are given. */
@Component({
  selector: 'app-price-detail',
  imports: [AmountPipe, HiddenNumberPipe],
  templateUrl: './price-detail.component.html',
  styleUrl: './price-detail.component.css',
})
export class PriceDetailComponent {
  readonly priceInfos = input<readonly PriceInfo[]>([]);
  /** The travel company's fees by the ids of the items. */
  readonly fees = input<Record<string, Amount>>({});

  protected readonly linesOf = (info: PriceInfo): { name: string; price: Amount }[] => {
    const fee = this.fees()[info.id];
    return [
      { name: '机票票价', price: info.price },
      { name: '税费', price: info.tax },
      ...info.insurances,
      ...(Number(fee) ? [{ name: '服务费', price: fee }] : []),
    ];
  };
}
