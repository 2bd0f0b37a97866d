/*
 * Builds the backend requests for train search, policies, booking, exchange, refund and the
 * railway account, and sends them over the shared `BackendCalls`. Public methods choose the last
 * part of a method name; private helpers put the prefix from `TrainMethods` before it and fill in
 * default options. Lookups and initializations go through `askedFor`, the refund through
 * `changeOf` and the two bookings through `answerOf`, while account calls use the road directly.
 * Nothing is kept between calls.
 */
import type { BackendCalls } from '~/core/api/api.service';
import { askedFor } from '~/core/api/asked-for';
import { requestFor } from '~/core/api/request';
import { distinct } from '~/core/api/request-copy';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { answerOf, changeOf } from '~/core/api/unanswered';
import type { BookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import type { AccountEntity, CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { TrainEntity } from '~/core/records/trains';
import type { SearchTrainModel } from './model/search-train-model';
import type {
  Account12306,
  PassengerTrainPolicies,
  SearchedTrain,
  TrainSchedule,
  TrainStop,
} from './model/train-records';

/** What the change of a ticket starts from. */
export interface TrainExchangeReply {
  OrderTrainTicket?: OrderTrainTicketEntity & { Order?: object };
  /** Who travels, if he is of the company's staff. */
  BookStaff?: StaffEntity;
  DefaultCredentials?: CredentialsEntity;
  Tmc?: { Account?: AccountEntity };
  /** Station codes. */
  FromStation?: string;
  ToStation?: string;
  GoDate?: string;
  IsRangeExchange?: boolean;
  RangeExchangeDateTip?: string;
  InsurnanceAmount?: number;
  TravelFormId?: string;
  TravelNumber?: string;
}

/** The ticket and traveller that a refund is for. */
export interface TrainRefundInfo {
  Id?: string;
  FromStationName?: string;
  ToStationName?: string;
  StartTime?: string;
  ArrivalTime?: string;
  TrainCode?: string;
  Name?: string;
  HideCredentialsNumber?: string;
}

/** The methods of one kind of user, without their last part; the refund's whole. */
export interface TrainMethods {
  readonly trains: string;
  readonly booking: string;
  readonly refund: string;
}

/**
 * The first two are prefixes, so a search asks for `TmcApiTrainUrl-Home-Search`; the refund's name
 * is sent as it stands.
 */
export const companyMethods: TrainMethods = {
  trains: 'TmcApiTrainUrl-Home',
  booking: 'TmcApiBookUrl-Train',
  refund: 'TmcApiOrderUrl-Train-Refund',
};

/** What train bookings ask the backend, for company users and individuals alike. */
export class TrainCalls {
  constructor(
    private readonly road: BackendCalls,
    private readonly methods: TrainMethods,
  ) {}

  search({ Date, FromStation, ToStation, TrainCode }: SearchTrainModel): Promise<TrainEntity[]> {
    // Picks four fields, so that whatever else the model carries is not sent.
    const data = { Date, FromStation, ToStation, TrainCode };
    // Both options override defaults: `trains` would set version 2.0, and `request` would show the
    // loading sign.
    return this.trains('Search', data, { IsShowLoading: false, Version: '1.0' });
  }

  /** The train's stops; none when they cannot be had. */
  async stops(train: SearchedTrain): Promise<TrainStop[]> {
    const { FromStationCode, ToStationCode, TrainNo, TrainCode, StartTime = '' } = train;
    const stations = { FromStation: FromStationCode, ToStation: ToStationCode };
    // The first ten characters of the start time are its date when it begins with `YYYY-MM-DD`; a
    // missing start time gives an empty date.
    const data = { Date: StartTime.slice(0, 10), ...stations, TrainNo, TrainCode };
    const schedule = this.trains<TrainSchedule[] | null>('Schedule', data, { Version: '1.0' });
    // A failed call, a null answer, an empty list and a first entry without stops all end as an
    // empty list, so callers cannot tell them apart. Only the first entry is read.
    return (await schedule.catch(() => null))?.[0]?.Schedules ?? [];
  }

  /** What the policies of the accounts say of the trains. */
  async policies(
    trains: readonly SearchedTrain[],
    accountIds: readonly string[],
    travelFormIds: readonly string[],
  ): Promise<PassengerTrainPolicies[]> {
    // The trains travel as one JSON text inside the data. `TravelFromId` is left out altogether
    // when `distinct` returns nothing truthy, because spreading such a value adds no key.
    const data = {
      Passengers: distinct(accountIds),
      Trains: JSON.stringify(trains),
      ...(distinct(travelFormIds) && { TravelFromId: distinct(travelFormIds) }),
    };
    const options = { IsShowLoading: false };
    // A null answer becomes an empty list, but a failed call still rejects, unlike in `stops`.
    return (await this.trains<PassengerTrainPolicies[] | null>('Policy', data, options)) ?? [];
  }

  exchangeInfo(TicketId: string): Promise<TrainExchangeReply | null> {
    return this.trains('GetExchangeInfo', { TicketId });
  }

  refundInfo(TicketId: string): Promise<TrainRefundInfo> {
    return this.trains('GetTrainPassenger', { TicketId });
  }

  refund(TicketId: string): Promise<{ Message?: string } | null> {
    // The version is named here because only `trains` adds one by default; `request` does not.
    return changeOf(this.road, this.request(this.methods.refund, { TicketId }, { Version: '2.0' }));
  }

  /**
   * `T` is the caller's claim about the answer and is not checked at run time; `Partial` makes him
   * allow for absent fields.
   */
  initialize<T>(dto: BookDto): Promise<Partial<T> | null> {
    return this.booking('Initialize', dto);
  }

  exchangeInitialize<T>(dto: BookDto): Promise<Partial<T> | null> {
    return this.booking('ExchangeInitialize', dto, { LoadingMsg: '正在获取详情' });
  }

  /** Rejects with `Unanswered` when the order may have been made all the same, like the next one. */
  book(dto: BookDto): Promise<BookReply | null> {
    // Puts the name together itself, since `booking` would send it through `askedFor` instead of
    // `answerOf`.
    return answerOf(this.road, this.request(`${this.methods.booking}-Book`, dto));
  }

  exchangeBook(dto: BookDto): Promise<BookReply | null> {
    return answerOf(this.road, this.request(`${this.methods.booking}-ExchangeBook`, dto));
  }

  // The traveller's account at the railway

  boundAccount(): Promise<Account12306 | null> {
    return this.road.getPromiseData(this.accountRequest('GetBindAccountNumber'));
  }

  bindAccount(data: object): Promise<ResponseEntity> {
    // Resolves to the whole response, as `checkCode` does, where the other two account calls
    // resolve to its data.
    return this.road.getPromise(this.accountRequest('Bind', data));
  }

  checkCode(data: object): Promise<ResponseEntity> {
    return this.road.getPromise(this.accountRequest('CodeValidate', data));
  }

  unbindAccount(): Promise<unknown> {
    return this.road.getPromiseData(this.accountRequest('Unbind'));
  }

  /**
   * The caller's options are spread last and win over version 2.0; even an explicit `undefined`
   * would replace it.
   */
  private trains<T>(name: string, data: object, options: Partial<RequestEntity> = {}): Promise<T> {
    return askedFor<T>(
      this.road,
      this.request(`${this.methods.trains}-${name}`, data, { Version: '2.0', ...options }),
    );
  }

  private booking<T>(name: string, data: object, options: Partial<RequestEntity> = {}): Promise<T> {
    return askedFor<T>(this.road, this.request(`${this.methods.booking}-${name}`, data, options));
  }

  /**
   * Account methods share the booking prefix, as in `TmcApiBookUrl-Train-Bind`. They bypass
   * `request` and so do not get its timeout of 60.
   */
  private accountRequest(name: string, data: object = {}): RequestEntity {
    return requestFor(`${this.methods.booking}-${name}`, data, { IsShowLoading: true });
  }

  private request(
    method: string,
    data: object,
    options: Partial<RequestEntity> = {},
  ): RequestEntity {
    return requestFor(method, data, { IsShowLoading: true, Timeout: 60, ...options });
  }
}
