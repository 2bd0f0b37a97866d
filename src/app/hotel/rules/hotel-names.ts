import type { HotelEntity } from '~/core/records/hotels';

/** What the hotel says of itself in English. */
export const englishOf = (
  { HotelSummaries = [] }: HotelEntity,
  wanted: 'name' | 'address',
): string | undefined =>
  HotelSummaries.find(({ Tag, Lang }) => Tag?.toLowerCase() === wanted && Lang === 'en')?.Content;

/** The hotel under the name and address that it has in the user's language. */
export const localHotel = (hotel: HotelEntity, isEn: boolean): HotelEntity =>
  isEn
    ? {
        ...hotel,
        Name: englishOf(hotel, 'name') || hotel.EnName || hotel.Name,
        Address: englishOf(hotel, 'address') || hotel.EnAddress || hotel.Address,
      }
    : hotel;

/** A hotel's row: under its English name and address where it has them; English users see more of them. */
export function interHotelRow(hotel: HotelEntity, isEn: boolean): { Hotel: HotelEntity } {
  const { EnName, EnAddress, Name, Address } = hotel;
  const row = { ...hotel, Name: EnName || Name, Address: EnAddress || Address };
  return { Hotel: localHotel(row, isEn) };
}

/** The name with the English one in brackets. */
export function fullNameOf(hotel: HotelEntity): string {
  const english = englishOf(hotel, 'name');
  return `${hotel.Name ?? ''}${english ? `(${english})` : ''}`;
}
