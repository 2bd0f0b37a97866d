import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { Overlays } from '~/core/overlays';
import type { HotelBookInfo } from '~/hotel/model/hotel-records';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { hotelBookLook, hotelBookLooks } from './book-looks';
import { PublicHotelForm } from './public-hotel-form';
import { PublicHotelProduct } from './public-hotel-product';

it.each([
  ['checked', true],
  [undefined, false],
])('a room whose conditions close with %s is ordered or not', async (answer, isOrdered) => {
  TestBed.configureTestingModule({
    providers: [
      ...new FakeApi({}).providers,
      { provide: Overlays, useValue: { popover: async () => answer } },
      { provide: hotelBookLook, useValue: hotelBookLooks.default },
      PublicHotelForm,
      PublicHotelProduct,
    ],
  });
  const room = { roomPlan: {}, hotelEntity: {} } as HotelBookInfo;
  TestBed.inject(PublicHotelService).setBookInfosSource([room]);
  expect(await TestBed.inject(PublicHotelProduct).isConfirmed()).toBe(isOrdered);
});
