import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { arrivalCity } from '~/booking/company/arrival-city';
import { BookedProduct, OrderForm, OrderRow } from '~/booking/company/booked-product';
import type { Gap } from '~/booking/company/order-gaps';
import type { CombindInfo } from '~/booking/form/combind-info';
import { BookingProfile, flightProfile, flightQlvProfile } from '~/booking/form/booking-profile';
import { isSameTraveller } from '~/booking/traveller-entry';
import { firstOnForm } from '~/booking/travel-forms';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { TravelForms } from '~/core/company/travel-forms';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto } from '~/core/records/booking';
import { ProductItemType, TripType } from '~/core/records/enums';
import { pricesOld } from '~/flight/booking/flight-lists.base';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { flightWishes } from '~/flight/rules/flight-wishes';
import { flightOf } from '~/flight/search/flight-search.rules';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { orderRequest } from './order/order-request';
import { priceLines } from './rules/flight-price';
import { flightPart, initializeDto } from './rules/flight-requests';

/** Domestic flights on the booking screens of companies. */
@Injectable()
export class FlightProduct extends BookedProduct<PassengerBookInfo> {
  private readonly flights = inject(TmcFlightService);
  private readonly tmcService = inject(TmcService);
  private readonly travelForms = inject(TravelForms);

  readonly profile: BookingProfile<PassengerBookInfo> = flightProfile;

  entries(): PassengerBookInfo[] {
    return this.flights.getBookInfos().filter(({ bookInfo }) => bookInfo);
  }

  initialize(AgentId?: string): Promise<InitializeBookReply> {
    const TravelFormId = this.tmcService.getTravelFormNumberFromQueryParamers();
    return this.flights.getInitializeBookDto(
      initializeDto(this.entries(), { AgentId, TravelFormId }),
    );
  }

  /** His way back goes on the same document, as long as it has no flight. */
  replace(entry: PassengerBookInfo): void {
    const { credential } = entry;
    this.flights.replacePassengerBookInfo(entry, entry);
    for (const one of this.flights.getBookInfos()) {
      if (one.bookInfo || !isSameTraveller(one, entry)) continue;
      this.flights.replacePassengerBookInfo(one, { ...one, credential });
    }
  }

  price(row: CombindInfo<PassengerBookInfo>) {
    return priceLines(row);
  }

  override isChange(): boolean {
    return this.flights.getBookInfos().some(({ exchangeInfo }) => exchangeInfo);
  }

  gap({ row }: OrderRow<PassengerBookInfo>): Gap<PassengerBookInfo> | undefined {
    return flightPart(row.modal) ? undefined : { kind: 'product', text: pricesOld };
  }

  override lapse(): Lapse | undefined {
    return this.flights.lapse();
  }

  request(form: OrderForm<PassengerBookInfo>): BookDto {
    const { isRoundTrip } = this.flights.getSearchFlightModel();
    return orderRequest({ ...form, isOwnRoundTrip: form.isSelf && !!isRoundTrip });
  }

  book(request: BookDto): Promise<BookReply | null> {
    return this.flights.bookFlight(request);
  }

  wishes(): string[] {
    return flightWishes(this.flights.getBookInfos());
  }

  readonly next = 'tmc-checkout-success';

  async finish(): Promise<Params> {
    const all = this.entries();
    const there = flightOf(all, TripType.departureTrip) ?? all[0]?.bookInfo;
    const back = flightOf(all, TripType.returnTrip);
    const goesOn = back?.flightSegments[0]?.TakeoffTime;
    const stay = this.travelForms.afterJourney(firstOnForm(all), goesOn);
    this.flights.removeAllBookInfos();
    const { Date: day } = this.flights.getSearchFlightModel();
    const { ToAirport, ArrivalTime: date = day } = there?.flightSegments.at(-1) ?? {};
    const city = await arrivalCity(ToAirport, this.flights.getDomesticAirports());
    return { tabId: ProductItemType.plane, ...city, ...stay, date };
  }
}

@Injectable()
export class FlightQlvProduct extends FlightProduct {
  override readonly profile = flightQlvProfile;
}
