import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { TmcService } from '~/core/company/tmc.service';
import {
  BookedRoomsBase,
  type BookedRoomsOptions,
} from '~/hotel-book/booked-rooms/booked-rooms.base';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { bookable } from '~/international-hotel/rules/guest-verdicts';

/** The rooms abroad that are chosen, before the form for their order. */
@Directive()
export abstract class InterHotelBookinfosPageBase extends BookedRoomsBase {
  protected readonly hotelService = inject(InternationalHotelService);

  override canGoToNext(): boolean {
    return this.bookInfos().length > 0;
  }

  protected async goOn(): Promise<void> {
    await CoreHelper.open('tmc-international-hotel-book');
  }

  protected injectOptions(): BookedRoomsOptions {
    const hotels = inject(InternationalHotelService);
    const { isAgent } = inject(TmcService);
    return {
      entries: hotels.getBookInfoSource(),
      replace: (entry) =>
        hotels.setBookInfos(
          hotels.getBookInfos().map((one) => (one.id === entry.id ? entry : one)),
        ),
      get stay() {
        return hotels.getSearchCondition();
      },
      search: ({ checkInDate, checkOutDate }) =>
        hotels.setSearchConditionSource({
          ...hotels.getSearchCondition(),
          ...{ checkInDate, checkOutDate },
        }),
      openCalendar: () => hotels.openCalendar(),
      offer: async ({ id, bookInfo }) => {
        const search = hotels.getRoomSearch();
        const hotel = await hotels.getHotelDetail(bookInfo!.hotelEntity.Id ?? '', search);
        const verdicts = hotel ? bookable(await hotels.getHotelPolicy(hotel, search), hotel) : [];
        return { hotel, verdicts, isAgent, guest: id };
      },
      showRoom: (info) => {
        hotels.showRoomDetailInfo = info;
        return CoreHelper.open('tmc-international-hotel-room-detail');
      },
      next: () => this.goOn(),
    };
  }
}
