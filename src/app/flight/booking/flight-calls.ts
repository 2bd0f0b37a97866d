import type { BackendCalls } from '~/core/api/api.service';
import { askedFor } from '~/core/api/asked-for';
import { requestFor } from '~/core/api/request';
import { RequestEntity } from '~/core/api/request-entity';
import { answerOf } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type {
  FlightDetailResult,
  FlightListResult,
  FlightSegment,
} from '~/flight/model/flight-records';
import type { FlightExchangeInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

export type Ticket = FlightExchangeInfo['ticket'];

/** What tells the flights of company users from those of individual ones. */
export interface FlightCallsProfile {
  /** The backend's API groups. */
  readonly search: 'TmcApiFlightUrl' | 'TmcTouristFlightUrl';
  readonly book: 'TmcApiBookUrl' | 'TmcTouristBookUrl';
  /** Sends the requests, with all that this kind of user must name on them. */
  readonly calls: BackendCalls;
  /** The source of tickets that name none. */
  readonly bookType?: number;
  /** What a flight's detail is asked by, besides the flight. */
  detailFields?(flight: FlightSegment): object;
}

/** What a domestic flight booking asks the backend. A ticket given is one that is being changed. */
export abstract class FlightCalls {
  protected abstract readonly profile: FlightCallsProfile;

  /** Without an overlay: lists show themselves that they are loading. */
  async list(model: SearchFlightModel, ticket?: Ticket): Promise<FlightListResult> {
    const { search, bookType } = this.profile;
    const { Date, FromCode, ToCode, FromAsAirport, ToAsAirport } = model;
    const BookType = ticket?.BookType || bookType;
    const change = ticket && { ExchangeTicketId: ticket.Id, BookType };
    const data = { Date, FromCode, ToCode, FromAsAirport, ToAsAirport, ...change };
    const reply = await this.send<FlightListResult | null>(
      `${search}-Home-${ticket ? 'Exchange' : 'Index'}`,
      data,
      { Version: '2.0', Timeout: ticket ? 15 : 60, IsShowLoading: false },
    );
    return reply ?? {};
  }

  async detail(
    flight: FlightSegment,
    model: SearchFlightModel,
    ADTPtcs: number,
    ticket?: Ticket,
  ): Promise<FlightDetailResult> {
    const { Data, Number, TakeoffTime, FromAirport, ToAirport } = flight;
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
      ...this.profile.detailFields?.(flight),
      ...(Lang && { Lang }),
    };
    const method = `${this.profile.search}-Home-${ticket ? 'ExchangeDetail' : 'Detail'}`;
    const options = { Version: '2.0', LoadingMsg: '正在获取详情' } as const;
    return (await this.send<FlightDetailResult | null>(method, data, options)) ?? {};
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  book(dto: BookDto, action: 'Book' | 'ExchangeBook' = 'Book'): Promise<BookReply | null> {
    const { book, calls } = this.profile;
    const options = { IsShowLoading: true, Timeout: 60 };
    return answerOf(calls, requestFor(`${book}-Flight-${action}`, dto, options));
  }

  protected send<T>(
    method: string,
    data: object,
    options: Partial<RequestEntity> = {},
  ): Promise<T> {
    const request = requestFor(method, data, { IsShowLoading: true, ...options });
    return askedFor<T>(this.profile.calls, request);
  }
}
