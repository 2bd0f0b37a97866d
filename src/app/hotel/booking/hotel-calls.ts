import type { BackendCalls } from '~/core/api/api.service';
import { askedFor } from '~/core/api/asked-for';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import type { TrafficlineEntity } from '~/core/records/places';
import type { MapPoint } from '~/platform/map/map-provider';
import type { HotelConditionModel } from '../model/hotel-conditions';
import type { HotelListReply, HotelTextItem } from '../model/hotel-records';
import type { HotelRequest } from '../rules/hotel-request';

/** What hotels ask the backend, for one kind of user. */
export class HotelCalls {
  constructor(
    private readonly calls: BackendCalls,
    private readonly group: 'TmcApiHotelUrl' | 'TmcTouristHotelUrl',
  ) {}

  cityAt({ lat, lng }: MapPoint): Promise<TrafficlineEntity | null> {
    return this.send('City-GetCityByMap', { position: { lat, lng } });
  }

  /** A failure leads to no other screen: the list does without. */
  conditions(cityCode: string): Promise<HotelConditionModel | null> {
    const stays = { IsRedirctNoAuthorize: false, IsRedirctLogin: false };
    return this.send('Condition-Gets', { cityCode }, stays);
  }

  /** Who looks around a place has its id counted, too. */
  list(data: HotelRequest): Promise<HotelListReply | null> {
    const { searchGeoId } = data;
    return this.send('Home-List', data, searchGeoId ? { searchGeoId } : {});
  }

  found(data: object): Promise<HotelTextItem[] | null> {
    return this.send('Home-SearchHotel', data);
  }

  detail(data: HotelRequest): Promise<{ Hotel?: HotelEntity } | null> {
    return this.send('Home-Detail', data);
  }

  verdicts(data: object, IsShowLoading = false): Promise<PassengerHotelPolicy[] | null> {
    return this.send('Home-Policy', data, { Version: '1.0', IsShowLoading });
  }

  private send<T>(action: string, data: object, options?: Partial<RequestEntity>): Promise<T> {
    return askedFor<T>(this.calls, requestFor(`${this.group}-${action}`, data, options));
  }
}
