import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingTravellers } from '~/booking/booking-travellers';
import { leadsAbroad } from '~/core/member/credential-checks';
import { BookingRegistry } from '~/core/booking-registry';
import { SelfTraveller } from '~/core/company/self-traveller';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { MemberService } from '~/core/member/member.service';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { HotelBookInfo, HotelEntry } from '~/hotel/model/hotel-records';
import { stayFrom } from '~/hotel/rules/stay';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DayModel } from '~/pickers/calendar/day-model';
import {
  type InterHotelSearchCondition,
  newInterHotelSearch,
} from './model/inter-hotel-search-condition';

/** Hotels abroad, for company users: the search, which lasts as long as the app runs, and its guest. */
@Injectable({ providedIn: 'root' })
export class InternationalHotelService {
  private readonly calendarService = inject(CalendarService);
  private readonly selfTraveller = inject(SelfTraveller);
  private readonly travellers = new BookingTravellers<HotelBookInfo>((credentials) =>
    credentials.find(leadsAbroad),
  );
  private readonly condition = new BehaviorSubject(newInterHotelSearch());

  constructor() {
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.removeAllBookInfos());
    inject(MemberService)
      .getCredentialsChangeSource()
      .subscribe(() => void this.initPassengerCredential());
  }

  // The search

  getSearchCondition(): InterHotelSearchCondition {
    return this.condition.value;
  }

  getSearchConditionSource(): Observable<InterHotelSearchCondition> {
    return this.condition;
  }

  /** A hotel chosen by name belongs to its city; a typed keyword goes along to a new one. */
  setSearchConditionSource(condition: InterHotelSearchCondition): void {
    const isMoved = condition.destinationCity.Code !== this.condition.value.destinationCity.Code;
    const isHotel = !!condition.searchText?.Value;
    this.condition.next(isMoved && isHotel ? { ...condition, searchText: null } : condition);
  }

  /** A stay whose first day has passed begins today. Call it when the search is entered. */
  renewStay(): void {
    const condition = this.getSearchCondition();
    const today = getAddDaysDate(0);
    if (condition.checkInDate >= today) return;
    this.setSearchConditionSource({ ...condition, ...stayFrom(today, condition) });
  }

  /** Lets the user choose a whole stay; only two days change the search. */
  async openCalendar(
    tripType = TripType.checkIn,
    title = '请选择入离店日期',
  ): Promise<DayModel[] | undefined> {
    const { checkInDate, checkOutDate } = this.getSearchCondition();
    const days = await this.calendarService.openCalendar({
      goArrivalTime: '',
      tripType,
      title,
      isMulti: true,
      forType: FlightHotelTrainType.HotelInternational,
      beginDate: checkInDate,
      endDate: checkOutDate,
    });
    const [first, last] = days ?? [];
    if (first && last) {
      this.setSearchConditionSource({
        ...this.getSearchCondition(),
        checkInDate: first.date,
        checkOutDate: last.date,
      });
    }
    return days;
  }

  // The guests

  getBookInfos(): HotelEntry[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<HotelEntry[]> {
    return this.travellers.changes;
  }

  setBookInfos(bookInfos: HotelEntry[]): void {
    this.travellers.set(bookInfos);
  }

  addBookInfo(bookInfo: Parameters<typeof this.travellers.add>[0]): void {
    this.travellers.add(bookInfo);
  }

  /** Drops the chosen room, or with `removePassenger` the guest. */
  removeBookInfo({ id }: Pick<HotelEntry, 'id'>, removePassenger: boolean): void {
    if (removePassenger) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  removeAllBookInfos(): void {
    this.travellers.set([]);
  }

  /** Gives who books only for himself his own entry, with a document that leads abroad. */
  initSelfBookTypeBookInfos(isShowLoading = false): Promise<void> {
    return this.travellers.addSelf({ isShowLoading });
  }

  /** The user's documents have changed: his entry follows. */
  async initPassengerCredential(): Promise<void> {
    if (!this.getBookInfos().length) return;
    const self = await this.selfTraveller.get({ force: true });
    const credential = self?.credentials.find(leadsAbroad);
    if (credential) this.setBookInfos(this.getBookInfos().map((one) => ({ ...one, credential })));
  }
}
