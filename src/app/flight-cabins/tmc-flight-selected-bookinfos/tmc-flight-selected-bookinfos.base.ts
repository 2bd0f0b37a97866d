import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { BookReply } from '~/core/company/book-reply';
import { OrderService } from '~/core/orders/order.service';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { isJudged } from '~/flight/rules/flight-verdicts';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { LowerFareService } from '~/flight-cabins/lower-fare/lower-fare.service';
import { SelectedFlightsBase } from '~/flight-cabins/selected-flights/selected-flights.base';

/** The flights chosen for each traveller of a company, with what his policy says of them. */
@Directive()
export abstract class TmcFlightSelectedBookinfosBase extends SelectedFlightsBase<TmcFlightService> {
  private readonly orderService = inject(OrderService);
  private readonly lowerFares = inject(LowerFareService);

  protected override readonly paths = { book: 'tmc-flight-book', order: 'tmc-order-flight-detail' };
  protected readonly isShowReselectDelActions = toSignal(
    this.flightService.isShowReselectDelAction$,
  );

  protected injectService(): TmcFlightService {
    return inject(TmcFlightService);
  }

  protected exchange(entry: PassengerBookInfo): Promise<BookReply | null> {
    return this.orderService.exchangeFlightTicket(entry);
  }

  protected getFlightIllegalTip({ passenger, bookInfo }: PassengerBookInfo): string | undefined {
    return bookInfo?.flightPolicy?.Rules?.length ? passenger.Policy?.FlightIllegalTip : undefined;
  }

  protected getFlightlegalTip({ passenger, bookInfo }: PassengerBookInfo): string | undefined {
    const { flightPolicy } = bookInfo ?? {};
    return flightPolicy && isJudged(flightPolicy) && !flightPolicy.Rules?.length
      ? passenger.Policy?.FlightLegalTip
      : undefined;
  }

  protected canShowLowerSegment({ bookInfo }: PassengerBookInfo): boolean {
    return !this.searchModel().isExchange && !!bookInfo?.lowerSegmentInfo?.lowestFlightSegment;
  }

  /** How far from the chosen flight the cheaper one takes off at most. */
  protected lowerFareMinutes({ bookInfo }: PassengerBookInfo): string {
    const minutes = bookInfo?.flightPolicy?.LowerSegment?.LowerSegmentFlightLowerFare;
    return minutes && minutes !== '0-0:00' ? minutes : '60';
  }

  protected getTime(text = ''): string {
    return this.calendarService.getHHmm(text);
  }

  /** Moves the traveller to the cheaper flight that his policy recommends. */
  protected async onSelectLowestSegment(entry: PassengerBookInfo): Promise<void> {
    await this.run(() => this.lowerFares.onSelectLowestSegment(entry));
  }
}
