import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { BookedRoomsBase, type BookedRoomsOptions } from '../booked-rooms/booked-rooms.base';

/** The chosen rooms of a company's domestic booking. */
@Directive()
export abstract class TmcHotelRoomBookedinfosBase extends BookedRoomsBase {
  protected injectOptions(): BookedRoomsOptions {
    const hotels = inject(TmcHotelService);
    return {
      entries: hotels.getBookInfoSource(),
      replace: (entry) => hotels.replaceBookInfo(entry),
      get stay() {
        return hotels.getSearchHotelModel();
      },
      search: ({ checkInDate, checkOutDate }) =>
        hotels.setSearchHotelModelSource({
          ...hotels.getSearchHotelModel(),
          ...{ checkInDate, checkOutDate },
        }),
      openCalendar: async () => {
        const days = await hotels.openCalendar();
        return days?.length === 2 ? hotels.getSearchHotelModel() : undefined;
      },
      offer: async ({ bookInfo }: HotelEntry) => {
        const hotel = await hotels.getHotelDetail(bookInfo!.hotelEntity.Id ?? '');
        const verdicts = hotel ? await hotels.getPolicy(hotel) : [];
        return { hotel, verdicts, isAgent: hotels.isAgent, asksPermission: true };
      },
      showRoom: (info) => {
        hotels.showRoomDetailInfo = info;
        return CoreHelper.open('tmc-hotel-room-detail');
      },
      next: () => CoreHelper.open('tmc-hotel-book'),
    };
  }
}
