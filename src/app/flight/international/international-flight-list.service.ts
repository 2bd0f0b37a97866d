/*
 * Leads a company's international booking from the search to the order. getFlightList keeps the
 * last reply, and the policy checks and the fare rules read flights, fares or routes from it, so
 * they come after a list. The chosen routes lie in the trips of the booking service's search model
 * and the travellers in its entries; both are read anew on each call. A new fetch clears the kept
 * reply and the chosen routes together, which sends the user back to the first leg.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { logMissingOrder } from '~/booking/company/missing-order';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { answerOf } from '~/core/api/unanswered';
import {
  type BookReply,
  completeBookReply,
  type InitializeBookReply,
} from '~/core/company/book-reply';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { uuid } from '~/core/helper/uuid';
import { LogService } from '~/core/log/log.service';
import type { BookDto } from '~/core/records/booking';
import type { CountryEntity, TrafficlineEntity } from '~/core/records/places';
import type { FlightSegment } from '~/flight/model/flight-records';
import type {
  InterFlightFare,
  InterFlightListResult,
  InterFlightPolicy,
  InterFlightRoute,
} from '~/flight/model/inter-flight-records';
import {
  FlightVoyageType,
  InterFlightCabinType,
  type InterFlightSearchModel,
} from '~/flight/model/inter-flight-search-model';
import { filterFor, filterRoutes, type InterFlightFilterCondition } from './inter-filter';
import { missingPlaces } from './inter-flight-trips';
import { interBookRequest, interInitializeRequest, sharedFees } from './inter-order';
import { getMinPriceFlightFare, prepareRoutes, routesOfLeg } from './inter-routes';
import { judgedFare, judgedRoutes } from './inter-verdicts';
import { InternationalFlightService } from './international-flight.service';

const group = 'TmcApiInternationalFlightUrl-Home';
const maxTravellers = 9;

/** The record with these fields alone. */
const pick = <T extends object>(record: T, fields: string): Partial<T> =>
  Object.fromEntries(
    fields.split(' ').map((name) => [name, (record as Record<string, unknown>)[name]]),
  ) as Partial<T>;
/**
 * These lists travel as JSON text inside the request data. A field that a record lacks is
 * undefined and so vanishes from the text.
 */
const textOf = <T extends object>(records: readonly T[], fields: string): string =>
  JSON.stringify(records.map((record) => pick(record, fields)));

/**
 * Both fields may be missing: without a Policy the fare stays unjudged, without codes the kept
 * flights stay as they are.
 */
interface PolicyReply {
  Policy?: InterFlightPolicy;
  /** Booking classes by flight number. */
  flightCabinCodeDis?: Record<string, string>;
}

/** A reply with its routes made ready, good only for the search that it answers. */
interface KeptList extends InterFlightListResult {
  readonly search: string;
  /**
   * The routes of all legs; those for the current leg are picked out on each call.
   */
  readonly routes: InterFlightRoute[];
}

/** The codes and dates that a search asks for; a journey of many legs names them all. */
export function getSearchC({ voyageType, trips }: InterFlightSearchModel) {
  const isMulti = voyageType === FlightVoyageType.MultiCity;
  // A journey of many legs prefers AirportCityCode and falls back to Code; other searches use Code
  // alone.
  const code = (place?: TrafficlineEntity) =>
    (isMulti ? place?.AirportCityCode || place?.Code : place?.Code) ?? '';
  // A journey there and back sends both dates but only the places of its first leg: SHA to HKG
  // gives ['SHA'] and ['HKG'] with two days.
  const legs = isMulti ? trips : trips.slice(0, 1);
  const days = trips.map(({ date }) => date);
  return {
    days,
    date: days.join(),
    fromAirports: legs.map(({ fromCity }) => code(fromCity)),
    toAirports: legs.map(({ toCity }) => code(toCity)),
  };
}

/** The international flights of company users: list, fares, policies and order. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightList {
  private readonly api = inject(ApiService);
  private readonly booking = inject(InternationalFlightService);
  private readonly hrService = inject(HrService);
  private readonly tmcService = inject(TmcService);
  private readonly log = inject(LogService);
  /**
   * Starts without choices, which lets everything pass; who subscribes later gets the current
   * filter at once.
   */
  private readonly condition = new BehaviorSubject(filterFor([]));
  /**
   * Undefined while a list loads and after a failed load, so the next call fetches again.
   */
  private kept?: KeptList;
  /** The newest search: replies to older ones are dropped. */
  private asked = '';

  getFilterConditionSource(): Observable<InterFlightFilterCondition> {
    return this.condition;
  }

  setFilterConditionSource(condition: InterFlightFilterCondition): void {
    this.condition.next(condition);
  }

  /**
   * The routes for the first leg that has none yet, out of the kept list when it answers the same
   * search. Rejects with the text for the user.
   */
  async getFlightList({ forceFetch = false, keepFilterCondition = false } = {}): Promise<
    InterFlightRoute[]
  > {
    // Incomplete legs are turned down before anything is changed or fetched.
    const missing = missingPlaces(this.booking.getSearchModel().trips);
    if (missing) throw missing;
    await this.booking.initSelfBookTypeBookInfos(forceFetch);
    await this.fitOwnEntries();
    // Travellers are not part of the key, as the list request does not send them; changing them
    // alone leaves the kept list in use.
    const isFresh = forceFetch || this.kept?.search !== this.searchKey();
    if (isFresh) await this.fetch();
    const routes = this.routesOfLeg();
    // A new list always gets a new filter, because a tick on an airline that it lacks would hide
    // every route. keepFilterCondition therefore matters only when the kept list is used again.
    if (isFresh || !keepFilterCondition) this.condition.next(filterFor(routes));
    return filterRoutes(routes, this.condition.value);
  }

  /** The route with the fares that are on sale now. */
  async loadListDetail(route: InterFlightRoute): Promise<InterFlightRoute> {
    const isSelf = await this.hrService.isSelfBookType();
    // Who books only for himself counts as one, since his journey there and back holds two entries
    // for the same person. For others each entry counts, with 1 as the least.
    const ADTPtcs = isSelf ? 1 : Math.max(1, this.booking.getBookInfos().length);
    if (ADTPtcs > maxTravellers) throw `添加的乘客数量不能超过${maxTravellers}个`;
    const model = this.booking.getSearchModel();
    const { date, fromAirports, toAirports } = getSearchC(model);
    // The routes chosen for earlier legs go first, so the server gets the journey in the order of
    // its legs.
    const routes = [...this.chosenRoutes(), route];
    const reply = await this.ask<InterFlightListResult | null>('Detail', {
      ADTPtcs,
      PolicyId: this.booking.getBookInfos()[0]?.passenger.Policy?.Id ?? '',
      FlightQuery: JSON.stringify({
        Date: date,
        FromAirport: fromAirports.join(),
        ToAirport: toAirports.join(),
        VoyageType: model.voyageType,
        Cabin: InterFlightCabinType[model.cabin.value],
        FlightRoutes: JSON.stringify(routes),
        FlightSegments: JSON.stringify(routes.flatMap((one) => one.transferSegments ?? [])),
      }),
    });
    // Only an explicit false blocks a fare; one without IsAllowOrder stays open, in the neutral
    // colour of a fare not yet judged.
    const flightFares = (reply?.FlightFares ?? []).map((fare): InterFlightFare =>
      fare.IsAllowOrder === false
        ? { ...fare, color: 'danger', disabled: true }
        : { ...fare, color: 'secondary' },
    );
    const minPriceFlightFare = getMinPriceFlightFare(flightFares, [route.Id]);
    return { ...route, flightFares, minPriceFlightFare };
  }

  /** The fare with the verdict of the travellers' policy; as it is where there is nothing to ask. */
  async checkPolicy(route: InterFlightRoute, fare: InterFlightFare): Promise<InterFlightFare> {
    const chosen = this.chosenRoutes();
    // With three trips and two routes chosen, this is the last leg. The journey is then complete,
    // so the fare is judged again even if it has a verdict; on earlier legs an existing verdict is
    // kept.
    const isLast = chosen.length === this.booking.getSearchModel().trips.length - 1;
    if ((!isLast && fare.policy) || !this.judged().length) return fare;
    const routes = [...chosen, route];
    const ids = new Set(routes.flatMap(({ FlightSegmentIds = [] }) => FlightSegmentIds));
    // Only the flights of this journey are sent, found by the ids that its routes name.
    const segments = (this.kept?.FlightSegments ?? []).filter(({ Id }) => Id && ids.has(Id));
    const reply = await this.ask<PolicyReply | null>(
      'Check',
      {
        FlightRouteInfos: routes.map((one) =>
          pick(one, 'Id Cabin FlightRouteIds FlightSegmentIds Duration FirstTime Type'),
        ),
        FlightSegmentInfos: segments.map((one) => pick(one, 'Id Duration Number')),
        FlightFare: pick(fare, 'Id SalesPrice Type SettlePrice TicketPrice Discount CabinCodes'),
        PolicyIds: this.policyId(),
      },
      { LoadingMsg: '正在计算差标信息' },
    );
    const codes = reply?.flightCabinCodeDis;
    // The kept list is looked up again because a new search may have cleared it during the
    // request. The booking classes go into new flight objects there, and checkRoutePolicy sends
    // them as CabinCode from then on.
    if (codes && this.kept) {
      const coded = (one: FlightSegment) => ({ ...one, CabinCode: codes[one.Number] });
      const FlightSegments = this.kept.FlightSegments?.map((one) =>
        one.Number in codes ? coded(one) : one,
      );
      this.kept = { ...this.kept, FlightSegments };
    }
    return reply?.Policy ? judgedFare(fare, reply.Policy) : fare;
  }

  /** The routes with the policy's verdicts; whom no policy knows may order all of them. */
  async checkRoutePolicy(routes: readonly InterFlightRoute[]): Promise<InterFlightRoute[]> {
    // Without routes or travellers there is nothing to judge, and the copy carries no verdicts.
    if (!routes.length || !this.booking.getBookInfos().length) return [...routes];
    if (!this.judged().length) return routes.map((one) => ({ ...one, IsAllowOrder: true }));
    // All kept flights and fares are sent, also those that belong to none of the given routes.
    const { FlightSegments = [], FlightFares = [] } = this.kept ?? {};
    const reply = await this.ask<InterFlightListResult | null>(
      'CheckRoutePolicy',
      {
        FlightRoutes: textOf(
          routes,
          'Rules FlightRouteIds Id Type FirstTime FlightSegmentIds Paragraphs',
        ),
        FlightSegments: textOf(
          FlightSegments,
          'FromAirport FromAirportName ToAirport ToAirportName TakeoffTime Tax ArrivalTime CabinCode Cabins Carrier Distance Id Duration',
        ),
        FlightFares: textOf(
          FlightFares,
          'Id Tax SalesPrice Rules FlightNumber FlightRouteIds Type SettlePrice SettleTax SupplierType TicketPrice Code Discount FareType',
        ),
        PolicyIds: this.policyId(),
      },
      { LoadingMsg: '正在计算差标' },
    );
    // Verdicts are matched by route Id. An empty reply counts like a list without verdicts, so
    // each route is shown as within the policy.
    return judgedRoutes(routes, reply?.FlightRoutes);
  }

  /** The rules for changes and refunds, as the server has them. */
  getRuleInfo(fare: InterFlightFare): Observable<ResponseEntity<unknown>> {
    const data = {
      Flightfare: JSON.stringify(fare),
      FlightRoutes: textOf(this.kept?.routes ?? [], 'Id FirstTime Origin Destination'),
    };
    const options = { IsShowLoading: true, LoadingMsg: '正在获取' };
    // Hands on the whole response, where the other calls give its data alone.
    return this.api.getResponse(requestFor(`${group}-GetRuleInfo`, data, options));
  }

  getStopCities(segments: readonly FlightSegment[]): Promise<unknown> {
    return this.ask('GetStopCities', { FlightSegments: JSON.stringify(segments) }, { Timeout: 60 });
  }

  /** The airports abroad, each with its country. */
  async getInternationalAirports(
    force = false,
  ): Promise<(TrafficlineEntity & { Country?: CountryEntity })[]> {
    const airports = await this.tmcService.getInternationalAirports(force);
    const countries = await this.tmcService.getCountries(force);
    // The map spares a search through all countries for each airport. An airport whose country
    // code is not found gets an undefined Country.
    const byCode = new Map(countries.map((country) => [country.Code, country]));
    return airports.map((one) => ({ ...one, Country: byCode.get(one.CountryCode ?? '') }));
  }

  // The order

  async getInitializeBookDto(dto: BookDto): Promise<InitializeBookReply> {
    // The order's methods lie outside the group that `ask` puts before its actions, so their
    // requests are built here.
    const method = 'TmcApiBookUrl-InternationalFlight-Initialize';
    const options = { IsShowLoading: true, Timeout: 60 };
    const request = requestFor(method, interInitializeRequest(dto), options);
    const reply = await this.api.getPromiseData<Partial<InitializeBookReply> | null>(request);
    // An empty reply counts as a failure, since no form can be filled from it.
    if (!reply) throw LanguageHelper.getNetworkErrorTip();
    const offers = completeBookReply(reply, 'internationalflight');
    // The fees are shared out by the entries as they stand now; a fee whose id matches no entry
    // stays whole.
    return { ...offers, ServiceFees: sharedFees(offers.ServiceFees, this.booking.getBookInfos()) };
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  async bookFlight(dto: BookDto): Promise<BookReply | null> {
    const Method = 'TmcApiBookUrl-InternationalFlight-Book';
    const data = interBookRequest(dto, await this.tmcService.getChannel());
    const options = { IsShowLoading: true, Timeout: 60 };
    // A caller must not simply repeat the call after `Unanswered`, as that could place a second
    // order.
    const reply = await answerOf<BookReply | null>(this.api, requestFor(Method, data, options));
    // Reached only when an answer came; the reply is handed on after the log, even when it is
    // null.
    logMissingOrder(this.log, Method, reply, '国际机票');
    return reply;
  }

  /** Who books only for himself has one entry for each leg of a journey there and back. */
  private async fitOwnEntries(): Promise<void> {
    if (!(await this.hrService.isSelfBookType())) return;
    const { voyageType } = this.booking.getSearchModel();
    const [own, second] = this.booking.getBookInfos();
    // The copy needs an id of its own because entries are found by id. It keeps the same account,
    // so sharedFees later halves the fee of each. Going back to one way drops the second entry; a
    // journey of many legs leaves the entries as they are.
    if (own && !second && voyageType === FlightVoyageType.GoBack) {
      this.booking.setBookInfoSource([own, { ...own, id: uuid() }]);
    } else if (own && second && voyageType === FlightVoyageType.OneWay) {
      this.booking.setBookInfoSource([own]);
    }
  }

  private async fetch(): Promise<void> {
    const model = this.booking.getSearchModel();
    // Routes chosen from the old list may not occur in the new one, and left in place they would
    // make the new list open at a later leg.
    const trips = model.trips.map((trip) => ({ ...trip, bookInfo: undefined }));
    this.booking.setSearchModelSource({ ...model, trips });
    // The key is noted before the request and compared after it. Two loads of the same search
    // share a key, so both replies are accepted and the one that comes last stays.
    const search = (this.asked = this.searchKey());
    // Dropped before the request, so that a failure does not leave the old list behind.
    this.kept = undefined;
    const { date, fromAirports, toAirports } = getSearchC(model);
    const reply = await this.ask<InterFlightListResult | null>(
      'Index',
      {
        Date: date,
        FromAirport: fromAirports.join(),
        ToAirport: toAirports.join(),
        VoyageType: model.voyageType,
        travelformid: CoreHelper.getQueryParamers()['travelformid'] ?? '',
        Cabin: InterFlightCabinType[model.cabin.value],
      },
      { LoadingMsg: '正在获取航班列表...' },
    );
    if (this.asked !== search) throw ''; // another search has begun
    const FlightFares = (reply?.FlightFares ?? []).map((fare): InterFlightFare => ({
      ...fare,
      color: 'secondary',
    }));
    // An empty reply still makes a kept list, one without routes, and the same search is then not
    // fetched again unless forced.
    const list = { ...reply, FlightFares };
    this.kept = { ...list, search, routes: prepareRoutes(list) };
  }

  /**
   * Gives an empty list when nothing is kept.
   */
  private routesOfLeg(): InterFlightRoute[] {
    const { routes = [], FlightFares = [] } = this.kept ?? {};
    const chosen = this.chosenRoutes().map(({ Id }) => Id);
    return routesOfLeg(routes, FlightFares, chosen);
  }

  /**
   * Trips without a choice drop out. As long as the legs are chosen in order, the number of routes
   * is also the index of the leg to choose next.
   */
  private chosenRoutes(): InterFlightRoute[] {
    return this.booking
      .getSearchModel()
      .trips.flatMap(({ bookInfo }) => (bookInfo?.flightRoute as InterFlightRoute) ?? []);
  }

  /**
   * Text rather than an object, so that two searches compare by their content.
   */
  private searchKey(): string {
    const { voyageType, cabin } = this.booking.getSearchModel();
    return JSON.stringify([voyageType, cabin.value, getSearchC(this.booking.getSearchModel())]);
  }

  /** The travellers whom a policy knows. */
  private judged() {
    // An entry without the flag counts as known to a policy.
    return this.booking.getBookInfos().filter(({ isNotWhitelist }) => !isNotWhitelist);
  }

  /**
   * The first judged traveller who has a policy id stands for all; without one the text is empty.
   */
  private policyId(): string {
    const own = this.judged().find(({ passenger }) => passenger.Policy?.Id);
    return String(own?.passenger.Policy?.Id ?? '');
  }

  private ask<T>(action: string, data: object, options: Partial<RequestEntity> = {}): Promise<T> {
    // The caller's options come last, so they can override the loading sign.
    const request = requestFor(`${group}-${action}`, data, { IsShowLoading: true, ...options });
    return this.api.getPromiseData<T>(request);
  }
}
