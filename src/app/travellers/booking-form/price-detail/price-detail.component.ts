import { Component, input } from '@angular/core';
import type { Amount } from '~/core/helper/money';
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

/** The price of a flight booking by traveller, in a popover. */
@Component({ selector: 'app-price-detail', template: '' })
export class PriceDetailComponent {
  readonly priceInfos = input<readonly PriceInfo[]>([]);
  /** The travel company's fees by the ids of the items. */
  readonly fees = input<Record<string, Amount>>({});
}
