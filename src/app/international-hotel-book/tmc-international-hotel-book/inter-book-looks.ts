import { inject, type Provider, type Type } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { guestTexts, guestTextsEn } from '~/hotel-book/guests/check-in-guests.component';
import { FoundRoom } from '~/hotel-book/guests/guest-names';
import { chineseGuestAbroad, englishGuestAbroad } from '~/hotel-book/tmc-hotel-book/guest-words';
import { englishLook, type HotelLook, plainLook } from '~/hotel-book/tmc-hotel-book/hotel-look';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import type { InterHotelProduct } from '../inter-hotel-product';

/** The standard layout. */
export const standardBook: HotelLook = {
  ...plainLook,
  notes: '',
  total: '总计:',
  payFee: (label) => `前台到店付(服务费:${label})`,
  guest: chineseGuestAbroad,
  abroad: { guests: guestTexts },
};

/** The layout that hotel details lead to, whatever the user's style. */
export const dfBook: HotelLook = {
  ...plainLook,
  notes: '',
  total: '总计：',
  submit: '提交',
  payFee: (label) => `前台到店付（服务费:${label}）`,
  abroad: { guests: guestTexts },
};

export const englishBook: HotelLook = {
  ...englishLook,
  total: 'Total:',
  payThere: 'Pay at hote',
  payFee: (label) => `Pay at hote(Service fee:${label})`,
  guest: englishGuestAbroad,
  abroad: { guests: guestTextsEn, isFirstProvider: true },
};

export const interBookProviders = (product: Type<InterHotelProduct>): Provider[] => [
  ...bookingProviders(product),
  {
    provide: FoundRoom,
    useFactory: (): FoundRoom => {
      const service = inject(InternationalHotelService);
      return { party: () => service.getRoomSearch() };
    },
  },
];
