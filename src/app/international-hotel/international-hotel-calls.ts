import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { askedFor } from '~/core/api/asked-for';
import { initializeRequest } from '~/booking/company/initialize-request';
import { requestFor } from '~/core/api/request';
import { answerOf } from '~/core/api/unanswered';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type { RequestEntity } from '~/core/api/request-entity';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import type { HotelTextItem } from '~/hotel/model/hotel-records';
import type { FoundCity, InterHotelCountry } from './model/inter-hotel-search-condition';
import type { InterHotelRequest } from './rules/inter-hotel-request';

/** A page of the list: here the hotels themselves are its rows. */
export interface InterHotelListReply {
  HotelDayPrices?: HotelEntity[];
  DataCount?: number;
  HotelDefaultImg?: string;
  RoomDefaultImg?: string;
}

/** What hotels abroad ask the backend. */
@Injectable({ providedIn: 'root' })
export class InternationalHotelCalls {
  private readonly api = inject(ApiService);

  list(data: InterHotelRequest): Promise<InterHotelListReply | null> {
    return this.send('Home-List', data);
  }

  detail(data: InterHotelRequest): Promise<{ Hotel?: HotelEntity } | null> {
    return this.send('Home-Detail', data);
  }

  hotelsNamed(data: object): Promise<HotelTextItem[] | null> {
    return this.send('Home-SearchHotel', data);
  }

  cities(data: object): Promise<FoundCity[] | null> {
    return this.send('Trafficline-Search', data);
  }

  countries(): Promise<InterHotelCountry[] | null> {
    return this.send('Country-GetCoutries');
  }

  verdicts(data: object): Promise<PassengerHotelPolicy[] | null> {
    return this.send('Home-Policy', data, { Version: '1.0' });
  }

  initialize(dto: BookDto): Promise<Partial<InitializeBookReply> | null> {
    const method = 'TmcApiBookUrl-InternationalHotel-Initialize';
    const options = { IsShowLoading: true, Timeout: 60 };
    return askedFor(this.api, requestFor(method, initializeRequest(dto), options));
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  book(dto: BookDto): Promise<BookReply | null> {
    const options = { IsShowLoading: true, LoadingMsg: '正在预订，请稍候', Timeout: 60 };
    return answerOf(this.api, requestFor('TmcApiBookUrl-InternationalHotel-Book', dto, options));
  }

  private send<T>(action: string, data?: object, options?: Partial<RequestEntity>): Promise<T> {
    const method = `TmcApiInternationalHotelUrl-${action}`;
    return askedFor<T>(this.api, requestFor(method, data, options));
  }
}
