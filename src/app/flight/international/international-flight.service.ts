import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable } from 'rxjs';
import type { CredentialsEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import type {
  InterFlightCabin,
  InterFlightPassengerBookInfo,
  InterFlightSearchModel,
  InterFlightTrip,
} from '~/flight/model/inter-flight-search-model';
import type { DayModel } from '~/pickers/calendar/day-model';

const notYet = (...given: unknown[]): never => {
  throw new Error(`InternationalFlightService is not built yet: ${given.length}`);
};

/** The international flight booking of company users: its search and its travellers. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService {
  private readonly bookInfos = new BehaviorSubject<InterFlightPassengerBookInfo[]>([]);

  get cabins(): InterFlightCabin[] {
    return notYet();
  }

  getSearchModel(): InterFlightSearchModel {
    return notYet();
  }

  getSearchModelSource(): Observable<InterFlightSearchModel> {
    return EMPTY;
  }

  setSearchModelSource(model: InterFlightSearchModel): void {
    notYet(model);
  }

  initOneWaySearModel(): void {
    notYet();
  }

  initGoBackSearchModel(): void {
    notYet();
  }

  initMultiTripSearchModel(): void {
    notYet();
  }

  /** Says which place is missing when a leg is not complete. */
  addMoreTrip(): void {
    notYet();
  }

  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void {
    notYet(city, isFrom);
  }

  async onSelectFlyDate(isGo: boolean, trip: InterFlightTrip): Promise<void> {
    notYet(isGo, trip);
  }

  async openCalendar(
    isMulti: boolean,
    isGo: boolean,
    trip: InterFlightTrip,
  ): Promise<DayModel[] | undefined> {
    return notYet(isMulti, isGo, trip);
  }

  checkTripsDate(): void {
    notYet();
  }

  getBookInfos(): InterFlightPassengerBookInfo[] {
    return this.bookInfos.value;
  }

  getBookInfoSource(): Observable<InterFlightPassengerBookInfo[]> {
    return this.bookInfos;
  }

  setBookInfoSource(bookInfos: InterFlightPassengerBookInfo[]): void {
    this.bookInfos.next([...bookInfos]);
  }

  /** Does nothing without a passenger. */
  addPassengerBookInfo(bookInfo: Partial<InterFlightPassengerBookInfo>): void {
    notYet(bookInfo);
  }

  /** Drops the chosen flight, or with `removeWhole` the traveller. */
  removeBookInfo(bookInfo: InterFlightPassengerBookInfo, removeWhole: boolean): void {
    notYet(bookInfo, removeWhole);
  }

  removeAllBookInfos(): void {
    notYet();
  }

  isPassportHmTwPass(type?: number): boolean {
    return notYet(type);
  }

  /** Documents by account id. */
  async getPassengerCredentials(
    accountIds: string[],
    force = false,
  ): Promise<Record<string, CredentialsEntity[]>> {
    return notYet(accountIds, force);
  }

  async initSelfBookTypeBookInfos(force = false): Promise<void> {
    notYet(force);
  }
}
