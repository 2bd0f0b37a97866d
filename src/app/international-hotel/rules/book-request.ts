/*
 * Fills what an order lacks: its own travel form and payment type win, then come those of the
 * entry from `firstOnForm` and of the first passenger who has one. Passengers end with type 0, so
 * only the order carries it.
 */
import { firstOnForm } from '~/booking/travel-forms';
import type { BookDto } from '~/core/records/booking';
import type { HotelEntry } from '~/hotel/model/hotel-records';

/** The order with what the whole booking tells: its travel form, and who pays. */
export function interBookRequest(
  dto: BookDto,
  guests: readonly HotelEntry[],
  Channel: string,
): BookDto {
  const { Passengers = [], TravelFormId, TravelPayType } = dto;
  const onForm = firstOnForm(guests);
  return {
    ...dto,
    Channel,
    TravelFormId: TravelFormId || onForm?.travelFormId,
    TravelPayType: TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: Passengers.map((one) => ({
      ...one,
      travelNumber: one.travelNumber || onForm?.travelNumber,
      TravelPayType: 0,
    })),
  };
}
