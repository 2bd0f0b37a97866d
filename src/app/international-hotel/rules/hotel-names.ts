import type { HotelEntity } from '~/core/records/hotels';

/** What the hotel says of itself in English. */
export const englishOf = (
  { HotelSummaries = [] }: HotelEntity,
  wanted: 'name' | 'address',
): string | undefined =>
  HotelSummaries.find(({ Tag, Lang }) => Tag?.toLowerCase() === wanted && Lang === 'en')?.Content;

/** A hotel's row: under its English name and address where it has them; English users see more of them. */
export function interHotelRow(hotel: HotelEntity, isEn: boolean): { Hotel: HotelEntity } {
  const Name = (isEn && englishOf(hotel, 'name')) || hotel.EnName || hotel.Name;
  const Address = (isEn && englishOf(hotel, 'address')) || hotel.EnAddress || hotel.Address;
  return { Hotel: { ...hotel, Name, Address } };
}

/** The name with the English one in brackets. */
export function fullNameOf(hotel: HotelEntity): string {
  const english = englishOf(hotel, 'name');
  return `${hotel.Name ?? ''}${english ? `(${english})` : ''}`;
}
