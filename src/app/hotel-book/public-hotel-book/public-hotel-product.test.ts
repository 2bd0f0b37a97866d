import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { Overlays } from '~/core/overlays';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { HotelBookInfo } from '~/hotel/model/hotel-records';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { hotelBookLook, hotelBookLooks } from './book-looks';
import { PublicHotelForm } from './public-hotel-form';
import { PublicHotelProduct } from './public-hotel-product';

function productOf(roomPlan: RoomPlanEntity, answer?: string): PublicHotelProduct {
  TestBed.configureTestingModule({
    providers: [
      ...new FakeApi({}).providers,
      { provide: Overlays, useValue: { popover: async () => answer } },
      { provide: ElementRef, useValue: new ElementRef(document.body) },
      { provide: hotelBookLook, useValue: hotelBookLooks.default },
      PublicHotelForm,
      PublicHotelProduct,
    ],
  });
  const room: HotelBookInfo = { roomPlan, hotelRoom: {}, hotelEntity: {} };
  TestBed.inject(PublicHotelService).setBookInfosSource([room]);
  return TestBed.inject(PublicHotelProduct);
}

const form = { travellers: [], contact: { Name: '', Mobile: '', Email: '' }, offers: {} };

it.each([
  ['checked', true],
  [undefined, false],
])('a room whose conditions close with %s is ordered or not', async (answer, isOrdered) => {
  expect(await productOf({}, answer).isConfirmed()).toBe(isOrdered);
});

it('a late arrival is held with the card that was typed, an early one needs none', () => {
  const product = productOf({
    PaymentType: HotelPaymentType.SelfPay,
    BeginDate: '2030-05-01T14:00:00',
  });
  const { chosenArrival, guarantee } = TestBed.inject(PublicHotelForm);
  guarantee.update((typed) => ({
    ...typed,
    creditCardInfo: { ...typed.creditCardInfo, creditCardNumber: '4111' },
  }));
  const window = {
    GuaranteeStartTime: '2030-05-01 18:00:00',
    GuaranteeEndTime: '2030-05-02 06:00:00',
  };
  const cards = ['2030-05-01 20:00:00', '2030-05-01 14:00:00'].map((value) => {
    chosenArrival.set(value);
    const offers = { RoomPlans: [{ PassengerClientId: '1', ...window }] };
    return product.request({ ...form, offers }).Passengers![0]!.OrderCard;
  });
  expect(cards).toEqual([expect.objectContaining({ Number: '4111' }), undefined]);
});

it.each([
  ['stays under another name where it is seen', true, '11'],
  ['goes with its name where it is not', false, ''],
])('a typed number %s', async (_, IsNeedIdentity, CustomerIdentityNo) => {
  productOf({ IsNeedIdentity });
  const stay = TestBed.inject(PublicHotelForm);
  stay.change(0, { name: '张大海', CustomerIdentityNo: '11' });
  await stay.rename(0, '林晓彤');
  expect(stay.rooms()).toMatchObject([{ name: '林晓彤', CustomerIdentityNo }]);
});

it('rooms cost their nights and the service fee, less what the points pay, line by line', () => {
  const product = productOf({
    ...{ BeginDate: '2030-05-01T14:00:00', EndDate: '2030-05-03T12:00:00' },
    TotalAmount: '760.50',
    RoomPlanPrices: [
      { Date: '2030-05-01T00:00:00', Price: 380 },
      { Date: '2030-05-02T00:00:00', Price: '380.50' },
    ],
  });
  TestBed.inject(PublicHotelForm).setRoomCount(2);
  const priced = { ...form, offers: { ServiceFee: '20', IntegralDeduct: 10 } };
  expect(product.total(priced)).toBe(1531);
  expect(product.total({ ...form, offers: { IntegralDeduct: 2000 } })).toBe(0);
  expect(product.entries(priced)[0]!.lines).toEqual([
    { text: '2晚' },
    { text: '服务费', amount: '20' },
    { text: '积分抵扣', amount: -10 },
    { text: '2030-05-01', note: '2×￥380' },
    { text: '2030-05-02', note: '2×￥380.50' },
  ]);
});

it('a room without a price is not ordered', () => {
  expect(productOf({}).gap(form)?.text).toBe('已满房，不可预订');
});
