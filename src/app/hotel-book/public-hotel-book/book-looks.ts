import { InjectionToken } from '@angular/core';
import { add, type Amount, multiply } from '~/core/helper/money';
import type { RoomPlanEntity } from '~/core/records/hotels';
import type { PublicHotelReply } from '~/hotel/model/hotel-records';
import { variablesOf } from '~/hotel/rules/room-plan';

/** What a stay costs: a room plan for so many rooms and nights, and what the server adds. */
export interface StayPrice {
  readonly plan: RoomPlanEntity;
  readonly rooms: number;
  readonly nights: number;
  readonly offers: PublicHotelReply;
}

/** Where the looks of the booking screen differ. */
export interface HotelBookLook {
  readonly isSkin: boolean;
  /** The first hour of arrival on offer, and which entry is chosen at first. */
  readonly firstHour: number;
  readonly preset: number;
  readonly arrivalNote: string;
  /** The user's points lower the price. */
  readonly takesPoints: boolean;
  total(price: StayPrice): number;
}

/** What one room costs. Nights at their average price, which is rounded, may miss that by cents. */
const roomPrice = ({ plan, nights }: StayPrice): Amount =>
  Number(plan.TotalAmount) ? plan.TotalAmount : multiply(variablesOf(plan).AvgPrice, nights);

/** Points take money off. */
export const deductionOf = ({ IntegralDeduct }: PublicHotelReply): number =>
  multiply(-1, IntegralDeduct as Amount);

export const hotelBookLooks: Record<'default' | 'qlv', HotelBookLook> = {
  default: {
    isSkin: false,
    firstHour: 12,
    preset: 2,
    arrivalNote: '房间整晚保留，12点前到店可能需要等房',
    takesPoints: true,
    total: (price) =>
      add(
        multiply(roomPrice(price), price.rooms),
        price.offers.ServiceFee,
        deductionOf(price.offers),
      ),
  },
  qlv: {
    isSkin: true,
    firstHour: 14,
    preset: 0,
    arrivalNote: '房间整晚保留，14点前到店可能需要等房',
    takesPoints: false,
    total: ({ plan, rooms }) => multiply(plan.TotalAmount, rooms),
  },
};

export const hotelBookLook = new InjectionToken<HotelBookLook>('the look of the booking screen');
