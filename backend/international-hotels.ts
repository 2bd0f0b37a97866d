// Hotels abroad: always the same ones, made from their number.

import { foreignAirports } from './places.ts';

export interface Destination {
  /** The first six characters are the city's, the rest its area's. */
  code: string;
  name: string;
  english: string;
  country: string;
  area: number;
}

const cities = foreignAirports.filter(
  ({ CityName }, i) => foreignAirports.findIndex((one) => one.CityName === CityName) === i,
);

export const destinations: Destination[] = [
  { code: 'US15760001', name: '奥兰多', english: 'Orlando', country: 'US', area: 7 },
  ...cities.map((city) => ({
    code: `${city.CountryCode}${city.Id}0001`,
    name: city.CityName,
    english: city.EnglishName,
    country: city.CountryCode,
    area: city.DestinationAreaType!,
  })),
];

export interface ForeignHotel {
  Id: string;
  Name: string;
  english: string;
  Address: string;
  Phone: string;
  Category: string;
  Grade: string;
  Lat: number;
  Lng: number;
  /** The cheapest night. */
  price: number;
}

const names = [
  ['湖畔', 'Lakeside'],
  ['棕榈', 'Palm Court'],
  ['大使', 'Ambassador'],
  ['花园', 'Garden'],
  ['中央', 'Central'],
  ['海湾', 'Bayview'],
  ['皇冠', 'Crown'],
];
const kinds = [
  ['酒店', 'Hotel'],
  ['度假村', 'Resort'],
  ['公寓', 'Residence'],
];

const hotelOf = ({ code, name, english }: Destination, place: number): ForeignHotel => {
  const [own, ownEnglish] = names[place % names.length];
  const [kind, kindEnglish] = kinds[place % kinds.length];
  const number = 100 + place * 13;
  return {
    Id: `${code.slice(0, 6)}${String(place + 1).padStart(3, '0')}`,
    Name: `${name}${own}${kind}${place >= 21 ? place : ''}`,
    english: `${ownEnglish} ${kindEnglish} ${english}${place >= 21 ? ` ${place}` : ''}`,
    Address: `${number} International Drive, ${english}`,
    Phone: `+1 407 555 ${1000 + place}`,
    Category: ['5', '4.5', '4', '3.5', '3', ''][place % 6],
    Grade: place % 5 === 3 ? '' : (4.9 - (place % 9) / 5).toFixed(1),
    Lat: 28.5383 + ((place * 37) % 41) / 1000,
    Lng: -81.3792 + ((place * 53) % 47) / 1000,
    price: 380 + ((place * 137) % 1500),
  };
};

/** The first destination has more than two pages of them. */
export function hotelsAt(code: string): ForeignHotel[] {
  const at = destinations.find((one) => one.code.slice(0, 6) === code.slice(0, 6));
  if (!at) return [];
  const count = at === destinations[0] ? 57 : 12;
  return Array.from({ length: count }, (_, place) => hotelOf(at, place));
}
