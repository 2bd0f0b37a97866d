/*
 * Leads the user from a recommended flight to a changed booking: find the flight, load its fares,
 * ask about other airports, let a fare be picked, have the policy judge it, and then swap the
 * entry. The stored entry is replaced in the last step, so leaving, declining or failing before
 * that keeps the old flight. Texts meant for the user are thrown as plain strings, and the caller
 * has to show them.
 */
import { inject, Injectable } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { stillHere } from '~/core/screen/still-here';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { SelectFlightsegmentCabinComponent } from '~/flight-cabins/select-flightsegment-cabin/select-flightsegment-cabin.component';
import { forbiddenText } from '~/flight-cabins/fare-booking/fare-choice';
import { airportChanges, lowerFlight, recommendedCabins } from './lower-cabins';

/** Moves a traveller to the cheaper flight that his policy recommends. */
@Injectable({ providedIn: 'root' })
export class LowerFareService {
  private readonly flightService = inject(TmcFlightService);
  private readonly overlays = inject(Overlays);

  /** Lets the user choose one of its fares. Rejects with the text for the user. */
  async onSelectLowestSegment(entry: PassengerBookInfo): Promise<void> {
    const flight = lowerFlight(entry);
    // Taken before the first wait, so that the check after loading can end the call silently.
    const isHere = stillHere();
    // A failed load counts as an empty list, so it ends in the same text as a flight or fare that
    // was not found.
    const policiedCabins = flight && (await this.loadLowestCabin(entry, flight).catch(() => []));
    if (!isHere()) return;
    if (!policiedCabins?.length) throw LanguageHelper.Flight.getTheLowestCabinNotFoundTip();
    if (!(await this.isFineWithAirports(entry, flight!))) return;

    const { transferSegments, detailResult } = flight!;
    // Each leg is copied with the transferSegments of the whole flight, leaving the listed
    // flight's own legs untouched. The modal and the new booking then share this array.
    const flightSegments = (detailResult?.FlightSegments ?? []).map((leg) => ({
      ...leg,
      transferSegments,
    }));
    const row = await this.overlays.modal<SelectFlightsegmentCabinComponent, FlightPolicy>(
      SelectFlightsegmentCabinComponent,
      { policiedCabins, flightSegments, isAgent: this.flightService.isAgent },
      { backdropDismiss: false },
    );
    // Closing the modal without a fare leaves the booking as it was.
    if (row) await this.replace(entry, row, flightSegments);
  }

  private async loadLowestCabin(
    { bookInfo }: PassengerBookInfo,
    flight: FlightSegment,
  ): Promise<FlightPolicy[]> {
    if (!flight.isCabinsLoaded) {
      const { currentViewtFlightSegment } = this.flightService;
      await this.flightService.initFlightSegmentCabins(flight);
      // The cabin screen behind still shows the flight that the user opened.
      this.flightService.currentViewtFlightSegment = currentViewtFlightSegment;
    }
    // The fares are read from the flight itself, so this has to come after the load. Without
    // recommended codes, those of the cheapest fare serve.
    return recommendedCabins(flight, bookInfo?.lowerSegmentInfo?.originalLowerSegment);
  }

  private async isFineWithAirports(
    { bookInfo }: PassengerBookInfo,
    flight: FlightSegment,
  ): Promise<boolean> {
    // Same airports at both ends need no question; otherwise a "no" ends the switch without a
    // message.
    const changes = airportChanges(bookInfo!.flightSegments, flight);
    if (!changes.length) return true;
    return CoreHelper.ask(`${changes.join(';')}，是否继续？`);
  }

  private async replace(
    entry: PassengerBookInfo,
    row: FlightPolicy,
    flightSegments: FlightSegment[],
  ): Promise<void> {
    const { bookInfo } = entry;
    // Built beside the old entry, which stays in force until the verdict is in. The old
    // recommendation is dropped, and originalBookInfo keeps the former entry with its own shallow
    // copy of bookInfo.
    const fresh: PassengerBookInfo = {
      ...entry, // with its id: the booking form knows by it what was typed for this flight
      bookInfo: {
        id: CoreHelper.uuid(),
        flightSegments,
        flightPolicy: { ...row, LowerSegment: undefined },
        tripType: bookInfo?.tripType,
        lowerSegmentInfo: null,
        originalBookInfo: { ...entry, bookInfo: bookInfo && { ...bookInfo } },
      },
    };
    // The verdict is read from `fresh` afterwards, so this must be awaited first: isDontAllowBook
    // is not set above.
    await this.flightService.getLowerSegmentPolicy(entry, fresh);
    const { isDontAllowBook, flightPolicy } = fresh.bookInfo!;
    // Throwing here skips the replacement below; an agent passes whatever the verdict.
    if (isDontAllowBook && !this.flightService.isAgent) throw forbiddenText(fresh, flightPolicy!);
    this.flightService.replacePassengerBookInfo(entry, fresh);
  }
}
