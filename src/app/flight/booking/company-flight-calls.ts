import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { requestText } from '~/core/api/request-copy';
import { RequestEntity } from '~/core/api/request-entity';
import { answerOf } from '~/core/api/unanswered';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type {
  FlightDetailResult,
  FlightFare,
  FlightListResult,
  FlightSegment,
  PassengerFlightPolicies,
} from '~/flight/model/flight-records';
import type { FlightExchangeInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

type Ticket = FlightExchangeInfo['ticket'];

interface Verdicts {
  accountIds: readonly string[];
  travelFormIds: readonly string[];
  /** The cheaper fare that a policy recommends, when it is the one in question. */
  recommended?: FlightFare;
}

const distinct = (values: readonly string[]): string =>
  [...new Set(values.filter((value) => value.trim()))].join();

/** What the company's flight booking asks the backend. A ticket given is one that is being changed. */
@Injectable({ providedIn: 'root' })
export class CompanyFlightCalls {
  private readonly api = inject(ApiService);

  async list(model: SearchFlightModel, ticket?: Ticket): Promise<FlightListResult> {
    const method = `TmcApiFlightUrl-Home-${ticket ? 'Exchange' : 'Index'}`;
    const { Date, FromCode, ToCode, FromAsAirport, ToAsAirport } = model;
    const change = ticket && { ExchangeTicketId: ticket.Id, BookType: ticket.BookType || 2 };
    const data = { Date, FromCode, ToCode, FromAsAirport, ToAsAirport, ...change };
    const reply = await this.send<FlightListResult | null>(method, data, {
      Version: '2.0',
      Timeout: ticket ? 15 : 60,
    });
    return reply ?? {};
  }

  async detail(
    flight: FlightSegment,
    model: SearchFlightModel,
    ADTPtcs: number,
    ticket?: Ticket,
  ): Promise<FlightDetailResult> {
    const { Data, Number, TakeoffTime, FromAirport, ToAirport, flightListResult } = flight;
    const view = flightListResult?.FlightViews?.find((one) => one.Data === Data);
    const method = `TmcApiFlightUrl-Home-${ticket ? 'ExchangeDetail' : 'Detail'}`;
    const { Language: Lang } = new RequestEntity();
    const data = {
      Date: TakeoffTime?.slice(0, 10) || model.Date,
      FromCode: FromAirport,
      ToCode: ToAirport,
      FlightNumber: Number,
      ...(ticket && { ExchangeTicketId: ticket.Id }),
      FromAsAirport: model.FromAsAirport,
      ToAsAirport: model.ToAsAirport,
      ADTPtcs,
      DetailKey: Data ?? '',
      BookType: view?.BookType ?? '',
      ...(Lang && { Lang }),
    };
    const options = { Version: '2.0', LoadingMsg: '正在获取详情' } as const;
    return (await this.send<FlightDetailResult | null>(method, data, options)) ?? {};
  }

  /** What the policies of the accounts say of the flight's fares. */
  async verdicts(
    flight: FlightSegment,
    { accountIds, travelFormIds, recommended }: Verdicts,
  ): Promise<PassengerFlightPolicies[]> {
    const { flightListResult, detailResultForVerify } = flight;
    const TravelFromId = distinct(travelFormIds);
    const data = {
      ...((TravelFromId || recommended) && { TravelFromId }),
      Flights: requestText({ ...flightListResult?.Result, flightResult: null }),
      ...(recommended && { RecommendFare: requestText(recommended) }),
      Passengers: distinct(accountIds),
      FlightDetail: detailResultForVerify ? JSON.stringify(detailResultForVerify) : null,
    };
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

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  book(dto: BookDto): Promise<BookReply | null> {
    const options = { IsShowLoading: true, Timeout: 60 };
    return answerOf(this.api, requestFor('TmcApiBookUrl-Flight-Book', dto, options));
  }

  private send<T>(method: string, data: object, options: Partial<RequestEntity> = {}): Promise<T> {
    return this.api.getPromiseData<T>(
      requestFor(method, data, { IsShowLoading: true, ...options }),
    );
  }
}
