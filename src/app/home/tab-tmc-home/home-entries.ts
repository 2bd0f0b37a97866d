import { inject, Injectable, injectAsync } from '@angular/core';
import type { Params } from '@angular/router';
import type { BookRight } from '~/core/company/company-rules';
import type { RecommendedHotels, WorkbenchItem } from '~/core/company/company.records';
import type { MmsGoodsEntity } from '~/core/records/shop';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicService } from '~/core/public/public.service';
import { today } from '~/core/time/today';

export type BookingKind = 'flight' | 'hotel' | 'train' | 'rentalCar' | 'flightGp';

/** A product's search, and the rights of which one will do. */
const bookings: Record<BookingKind, [path: string, ...rights: BookRight[]]> = {
  flight: ['tmc-flight-search', 'flight', 'international-flight'],
  hotel: ['tmc-hotel-search', 'hotel', 'international-hotel'],
  train: ['tmc-train-search', 'train'],
  rentalCar: ['tmc-car-rental', 'rentalCar'],
  flightGp: ['tmc-flight-gp-search', 'flightGp'],
};

/** What an item's link tells about the right that it needs; the last that fits counts. */
const itemRights: [text: string, right: BookRight][] = [
  ['tmc-flight-search', 'flight'],
  ['gp', 'flightGp'],
  ['tmc-international-flight-search', 'international-flight'],
  ['tmc-hotel-search', 'hotel'],
  ['tmc-car-rental', 'rentalCar'],
  ['train', 'train'],
];

const go = (path: string, queryParams?: Params) => CoreHelper.open(path, queryParams);

/** Ways into the products that a look of the home can offer beside its menu. */
@Injectable({ providedIn: 'root' })
export class HomeEntries {
  private readonly tmcService = inject(TmcService);
  private readonly hrService = inject(HrService);
  private readonly publicService = inject(PublicService);
  private readonly hotels = injectAsync(() =>
    import('~/hotel/tmc-hotel.service').then(({ TmcHotelService }) => TmcHotelService),
  );

  /** Opens a product's search, when the company may book it. */
  async goToPage(kind: BookingKind, query?: Params): Promise<void> {
    const [path] = bookings[kind];
    if (await this.isBookable(kind)) await go(path, query);
  }

  /** Whether the company may book a product; the user is told when it may not. */
  isBookable(kind: BookingKind): Promise<boolean> {
    const [, ...rights] = bookings[kind];
    return this.hasOneOf(rights);
  }

  /** Leaves for the home of individual users. */
  async goToPublicHome(): Promise<void> {
    this.hrService.setRoleSource('public');
    if (await this.publicService.checkTouristTmcIdMmsId('touristTmcId')) {
      await CoreHelper.go('tabs/tab-public-home');
    } else {
      await CoreHelper.alert('初始化信息失败,请联系管理员完善相应的信息配置！');
    }
  }

  /** Opens a recommended hotel. */
  async goToDetail(hotelId: string, { HotelDefaultImg = '' }: RecommendedHotels): Promise<void> {
    if (!(await this.hasOneOf(['hotel']))) return;
    (await this.hotels()).RoomDefaultImg = HotelDefaultImg;
    await go('tmc-hotel-detail', { hotelId });
  }

  /** Hotels for tonight; without a city those of Shanghai. */
  getRecommendHotel(CityCode = '3101'): Promise<RecommendedHotels | null> {
    const page = { PageIndex: 0, PageSize: 20, CityCode, SearchDate: today() };
    return this.tmcService.getRecommendHotel(page);
  }

  /** The best-selling goods, where the travel company has a shop. */
  async integral(): Promise<MmsGoodsEntity[]> {
    const hasShop = (await this.tmcService.getAgent())?.HasShop;
    if (!hasShop || !this.tmcService.checkShouldAndHasSelectTmc()) return [];
    return this.tmcService.getIntegral({ Tag: '热卖', PageSize: 20 });
  }

  /** Whether the company may book what an item of the menu leads to. */
  async isShow({ Url }: WorkbenchItem): Promise<boolean> {
    const link = JSON.stringify(Url ?? '').toLowerCase();
    const right = itemRights.filter(([text]) => link.includes(text)).at(-1)?.[1];
    return !right || this.tmcService.hasBookRight(right);
  }

  private async hasOneOf(rights: BookRight[]): Promise<boolean> {
    for (const right of rights) if (await this.tmcService.hasBookRight(right)) return true;
    await CoreHelper.alert('您没有预订权限');
    return false;
  }
}
