import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { logMissingOrder } from '~/booking/company/missing-order';
import { askedFor } from '~/core/api/asked-for';
import { requestFor } from '~/core/api/request';
import { answerOf } from '~/core/api/unanswered';
import { BookingRegistry } from '~/core/booking-registry';
import type { BookReply } from '~/core/company/book-reply';
import { LogService } from '~/core/log/log.service';
import { PublicResourceService } from '~/core/public/public-resources';
import { PublicService } from '~/core/public/public.service';
import type { BookDto } from '~/core/records/booking';
import type { HotelEntity } from '~/core/records/hotels';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import { PublicHotelCityService } from '~/pickers/places/city-services';
import type { MapPoint } from '~/platform/map/map-provider';
import { HotelSearchBase, type LocatedCity } from './booking/hotel-search.base';
import type { HotelBookInfo, HotelListReply, PublicHotelReply } from './model/hotel-records';
import {
  EnumHotelType,
  newSearchHotelModel,
  type SearchHotelModel,
} from './model/search-hotel-model';
import { shanghai } from './rules/company-look';
import { type HotelPage, type HotelRequest, publicListRequest } from './rules/hotel-request';

export interface HotelsAround {
  p: MapPoint;
  /** In kilometres. */
  distance?: number;
  pageSize?: number;
}

/** The domestic hotels of individual users: their search and the one room that they book. */
@Injectable({ providedIn: 'root' })
export class PublicHotelService extends HotelSearchBase {
  private readonly publicService: PublicService;
  private readonly resources = inject(PublicResourceService);
  private readonly log = inject(LogService);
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

  /** The hotels around a point of the map, under the conditions of the list. */
  getCenterPointHotels({ p, distance, pageSize = 20 }: HotelsAround): Promise<HotelListReply> {
    const around = { Lat: p.lat, Lng: p.lng, ...(distance && { Distance: String(distance) }) };
    return this.getHotelList({
      panels: this.getPanels(),
      PageIndex: 0,
      PageSize: pageSize,
      around,
    });
  }

  getHotelDetail(hotelId: string): Promise<HotelEntity | undefined> {
    return this.loadHotel(hotelId);
  }

  /** Where the device is; the search stays as it is, for the user may have left meanwhile. */
  getMyPosition(withAddress = false): Promise<LocatedCity | undefined> {
    return this.locate(withAddress);
  }

  // Order

  getInitializeBookDto(bookDto: BookDto): Promise<PublicHotelReply | null> {
    return askedFor(
      this.publicService,
      requestFor('TmcTouristBookUrl-Hotel-Initialize', bookDto, {
        IsShowLoading: true,
        Timeout: 60,
      }),
    );
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  async hotelBook(bookDto: BookDto): Promise<BookReply | null> {
    const data = { ...bookDto, Channel: await this.publicService.getChannel() };
    const options = { IsShowLoading: true, LoadingMsg: '正在预订，请稍候', Timeout: 60 };
    const request = requestFor('TmcTouristBookUrl-Hotel-Book', data, options);
    const reply = await answerOf<BookReply | null>(this.publicService, request);
    logMissingOrder(this.log, request.Method, reply, '酒店');
    return reply;
  }

  /** Whether a new order can be paid; never rejects. */
  checkPay(orderId: string, isShowLoading = true): Promise<boolean> {
    return this.resources.checkPay(orderId, 'Hotel', isShowLoading);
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
