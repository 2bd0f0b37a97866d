import { inject, Injectable } from '@angular/core';
import { mayReplace } from '~/booking/replaced-journeys';
import { CoreHelper } from '~/core/helper/core-helper';
import { stillHere } from '~/core/screen/still-here';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { heldAlready, isHeldAlready } from '~/flight/rules/ticket-change';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { exchangeBookInfo } from './exchange-book-info';
import { chooseFare } from './fare-choice';
import { withAllLegs } from './traveller-legs';

/** Gives a fare to the travellers, as far as their policies let them have it. */
@Injectable({ providedIn: 'root' })
export class FareBookingService {
  private readonly flightService = inject(TmcFlightService);

  /** Goes on to the chosen flights when there are any. Rejects with the text for the user. */
  async book(fare: FlightFare, flight: FlightSegment): Promise<void> {
    const service = this.flightService;
    const { isExchange, isRoundTrip, tripType: leg } = service.getSearchFlightModel();
    if (!isExchange && !(await this.hasPolicies(flight))) return;
    const known = service.getBookInfos();
    if (known.some(({ exchangeInfo }) => exchangeInfo)) {
      if (isHeldAlready(fare, flight, known[0]!.exchangeInfo)) throw heldAlready;
      const bookInfo = exchangeBookInfo(fare, flight);
      service.setBookInfosSource([{ ...known[0]!, bookInfo, isReselect: false }]);
      return service.showSelectedBookInfosPage();
    }
    const { entries, message, isOpen } = chooseFare(withAllLegs(known, !!isRoundTrip), {
      fare,
      leg,
      isAgent: service.isAgent,
      bookInfoOf: (entry) => service.getPolicyCabinBookInfo(entry, fare, flight),
    });
    const mayGoOn = await mayReplace(known, entries, flight.FromCityName, (choice) => ({
      legs: choice.flightSegments,
      end: choice.flightSegments.at(-1)?.ToCityName,
    }));
    if (!mayGoOn) return service.showSelectedBookInfosPage(); // to order what he keeps
    if (message && !(await CoreHelper.ask(message))) return; // everybody keeps what he has
    service.setBookInfosSource(entries);
    if (!isOpen && entries.some(({ bookInfo }) => bookInfo)) {
      await service.showSelectedBookInfosPage();
    }
  }

  /** Whether booking may go on: an agent needs no policies. */
  private async hasPolicies(flight: FlightSegment): Promise<boolean> {
    const service = this.flightService;
    if (service.policyFlights.length) return true;
    const isHere = stillHere();
    const policies = await service.initFlightSegmentCabinsPolicy(flight).catch(() => []);
    if (policies.length || !isHere()) return isHere();
    await CoreHelper.alert('差标获取失败');
    return service.isAgent;
  }
}
