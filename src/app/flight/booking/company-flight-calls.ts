/*
 * Sends the company booking's own flight requests: policy verdicts, fare rules and the start of a
 * booking. The profile gives the inherited FlightCalls its endpoints and booking type, and the
 * methods here send through the base as well. Verdicts and fare rules turn an empty reply into an
 * empty value, while initialize passes null on to its caller.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { distinct, requestText } from '~/core/api/request-copy';
import type { InitializeBookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type {
  FlightFare,
  FlightSegment,
  PassengerFlightPolicies,
} from '~/flight/model/flight-records';
import { FlightCalls, type FlightCallsProfile } from './flight-calls';

interface Verdicts {
  accountIds: readonly string[];
  travelFormIds: readonly string[];
  /** The cheaper fare that a policy recommends, when it is the one in question. */
  recommended?: FlightFare;
}

/** What the company's flight booking asks the backend. */
@Injectable({ providedIn: 'root' })
export class CompanyFlightCalls extends FlightCalls {
  protected override readonly profile: FlightCallsProfile = {
    search: 'TmcApiFlightUrl',
    book: 'TmcApiBookUrl',
    calls: inject(ApiService),
    bookType: 2,
    // The booking type comes from the list entry with the same Data as the flight; without a match
    // it is sent as an empty text.
    detailFields: ({ flightListResult, Data }) => ({
      BookType: flightListResult?.FlightViews?.find((one) => one.Data === Data)?.BookType ?? '',
    }),
  };

  /** What the policies of the accounts say of the flight's fares. */
  async verdicts(
    flight: FlightSegment,
    { accountIds, travelFormIds, recommended }: Verdicts,
  ): Promise<PassengerFlightPolicies[]> {
    const { flightListResult, detailResultForVerify } = flight;
    const TravelFromId = distinct(travelFormIds);
    // TravelFromId goes along when there are travel forms or a recommended fare. flightResult is
    // set to null after the spread, so the search result is sent without it.
    const data = {
      ...((TravelFromId || recommended) && { TravelFromId }),
      Flights: requestText({ ...flightListResult?.Result, flightResult: null }),
      ...(recommended && { RecommendFare: requestText(recommended) }),
      Passengers: distinct(accountIds),
      FlightDetail: detailResultForVerify ? JSON.stringify(detailResultForVerify) : null,
    };
    // Only the plain check uses these options; a request about a recommended fare goes out with
    // none.
    const options = { Version: '2.0', LoadingMsg: '正在计算差标信息', Timeout: 60 } as const;
    const reply = await this.send<PassengerFlightPolicies[] | null>(
      'TmcApiFlightUrl-Home-Policy',
      data,
      recommended ? {} : options,
    );
    return reply ?? [];
  }

  /** The rules for changes and refunds of a fare that came without them. */
  async fareRules({ Id, Key, Code, FlightNumber }: FlightFare): Promise<string> {
    return (
      (await this.send<string | null>(Methods.fareRules, { Id, Key, Code, FlightNumber })) ?? ''
    );
  }

  initialize(dto: BookDto): Promise<Partial<InitializeBookReply> | null> {
    return this.send('TmcApiBookUrl-Flight-Initialize', dto, { Timeout: 60 });
  }
}
