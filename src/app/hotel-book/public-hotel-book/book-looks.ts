import { InjectionToken } from '@angular/core';

/** Where the looks of the booking screen differ. */
export interface HotelBookLook {
  readonly isSkin: boolean;
  /** The first hour of arrival on offer, and which entry is chosen at first. */
  readonly firstHour: number;
  readonly preset: number;
  readonly arrivalNote: string;
}

export const hotelBookLooks: Record<'default' | 'qlv', HotelBookLook> = {
  default: {
    isSkin: false,
    firstHour: 12,
    preset: 2,
    arrivalNote: '房间整晚保留，12点前到店可能需要等房',
  },
  qlv: {
    isSkin: true,
    firstHour: 14,
    preset: 0,
    arrivalNote: '房间整晚保留，14点前到店可能需要等房',
  },
};

export const hotelBookLook = new InjectionToken<HotelBookLook>('the look of the booking screen');
