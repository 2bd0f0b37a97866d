import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { requestFor } from '~/core/api/request';
import { BookingRegistry } from '~/core/booking-registry';
import { PublicService } from '~/core/public/public.service';
import type { BookDto } from '~/core/records/booking';
import type { HotelEntity } from '~/core/records/hotels';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import { PublicHotelCityService } from '~/pickers/places/city-services';
import { HotelSearchBase, type LocatedCity } from './booking/hotel-search.base';
import type { HotelBookInfo, PublicHotelReply } from './model/hotel-records';
import {
  EnumHotelType,
  newSearchHotelModel,
  type SearchHotelModel,
} from './model/search-hotel-model';
import { shanghai } from './rules/company-look';
import { type HotelPage, type HotelRequest, publicListRequest } from './rules/hotel-request';

/** The domestic hotels of individual users: their search and the one room that they book. */
@Injectable({ providedIn: 'root' })
export class PublicHotelService extends HotelSearchBase {
  private readonly publicService: PublicService;
  private readonly bookInfos = new BehaviorSubject<HotelBookInfo[]>([]);

  constructor() {
    const publicService = inject(PublicService);
    super({
      calls: publicService,
      group: 'TmcTouristHotelUrl',
      cities: ['TmcTouristHotelUrl-City-Gets', 'HotelCities'],
      cityPicker: inject(PublicHotelCityService),
      cityPage: 'public-hotel-city-page-container',
      anyTag: 'Agent',
    });
    this.publicService = publicService;
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
  }

  // The chosen room

  getBookInfos(): HotelBookInfo[] {
    return this.bookInfos.value;
  }

  getBookInfosSource(): Observable<HotelBookInfo[]> {
    return this.bookInfos;
  }

  setBookInfosSource(bookInfos: HotelBookInfo[]): void {
    this.bookInfos.next(bookInfos);
  }

  removeAllBookInfos(): void {
    this.setBookInfosSource([]);
  }

  // Hotels

  getHotelDetail(hotelId: string): Promise<HotelEntity | undefined> {
    return this.loadHotel(hotelId);
  }

  /** Where the device is; the search stays as it is, for the user may have left meanwhile. */
  getMyPosition(withAddress = false): Promise<LocatedCity | undefined> {
    return this.locate(withAddress);
  }

  // Order

  getInitializeBookDto(bookDto: BookDto): Promise<PublicHotelReply | null> {
    return this.publicService.getPromiseData(
      requestFor('TmcTouristBookUrl-Hotel-Initialize', bookDto, {
        IsShowLoading: true,
        Timeout: 60,
      }),
    );
  }

  protected override firstSearch(): SearchHotelModel {
    return newSearchHotelModel(shanghai, EnumHotelType.Normal);
  }

  protected override forgetSearch(): void {
    super.forgetSearch();
    this.removeAllBookInfos();
  }

  protected override listRequest(page: HotelPage): HotelRequest {
    return publicListRequest(this.getSearchHotelModel(), page);
  }

  protected override openCalendarOf(options: CalendarOptions): Promise<DayModel[] | undefined> {
    return this.calendarService.openCalendarQlv(options);
  }
}
