// The flights of a day between two cities: always the same for the same day and route.
import { at, day } from './dates.ts';
import { type Airport, domesticAirports, type Place } from './places.ts';

export interface Leg {
  Id: string;
  Number: string;
  FlightNumber: string;
  CodeShareFlightNumber: string;
  Carrier: string;
  CarrierName: string;
  Airline: string;
  AirlineName: string;
  FromAirport: string;
  FromAirportName: string;
  FromCityName: string;
  FromTerminal: string;
  ToAirport: string;
  ToAirportName: string;
  ToCityName: string;
  ToTerminal: string;
  TakeoffTime: string;
  ArrivalTime: string;
  /** "2h15m" */
  Duration: string;
  PlaneType: string;
  PlaneTypeDescribe: string;
  PlaneAge: number;
  Meal: string;
  IsStop: boolean;
  StopCity: { CityName: string } | null;
  StopCities: { CityName: string; StayTime: string }[];
  FlightDynamics: { FlightNumber: string; TakeoffOntimeRate: string; AverageDelay: number }[];
}

/** A flight as a list shows it. */
interface Row extends Leg {
  IsTransfer: boolean;
  Transfer?: { CityName: string; Duration: string; FlightNumber: string };
  IsAgreement: boolean;
}

export interface Flight {
  /** Names the flight when its fares are asked for: day, the two cities and its place in the list. */
  key: string;
  place: number;
  row: Row;
  legs: Leg[];
  /** The full economy fare. */
  fullFare: number;
  /** What the cheapest fare costs of it. */
  discount: number;
}

/** Code, name, first number, meal; the busiest first. */
const airlines = [
  ['MU', '东方航空', 5101, 'L'],
  ['CA', '中国国航', 1501, 'L'],
  ['CZ', '南方航空', 3539, 'S'],
  ['HU', '海南航空', 7601, 'H'],
  ['FM', '上海航空', 9101, 'L'],
  ['MF', '厦门航空', 8115, 'H'],
  ['ZH', '深圳航空', 9551, 'S'],
  ['3U', '四川航空', 8961, 'H'],
  ['HO', '吉祥航空', 1251, 'R'],
  ['SC', '山东航空', 4651, 'S'],
  ['9C', '春秋航空', 8801, ''],
  ['KN', '中国联航', 5977, ''],
] as const;

const planes = [
  ['32N', '空客A320neo(中)'],
  ['738', '波音737-800(中)'],
  ['321', '空客A321(中)'],
  ['333', '空客A330-300(大)'],
  ['359', '空客A350-900(大)'],
  ['919', '国产C919(中)'],
];

/** Where provinces lie, by the first two digits of their cities' codes: degrees north and east. */
const positions: Record<string, [number, number]> = Object.fromEntries(
  `11 39.9 116.4, 12 39.1 117.2, 13 38 114.5, 14 37.9 112.5, 15 40.8 111.7, 21 41.8 123.4,
  22 43.9 125.3, 23 45.8 126.5, 31 31.2 121.5, 32 32 118.8, 33 30.2 120.2, 34 31.8 117.2,
  35 25.5 118.5, 36 28.7 115.9, 37 36.4 119, 41 34.7 113.6, 42 30.6 114.3, 43 28.2 112.9,
  44 23 113.5, 45 23.8 109, 46 19.2 110, 50 29.6 106.5, 51 30.6 104, 52 26.6 106.7, 53 25 102.7,
  54 29.6 91.1, 61 34.3 108.9, 62 36.5 103, 63 36.6 101.8, 64 38.5 106.2, 65 43 86`
    .split(',')
    .map((line) => line.trim().split(' '))
    .map(([province, north, east]) => [province, [Number(north), Number(east)]]),
);

export function kilometres(from: Place, to: Place): number {
  const [north, east] = positions[from.CityCode.slice(0, 2)];
  const [north2, east2] = positions[to.CityCode.slice(0, 2)];
  return Math.max(300, Math.round(Math.hypot((north - north2) * 111, (east - east2) * 93)));
}

/**
 * Random numbers from 0 to 1 that are the same for the same text. A date in it counts from today, so that
 * tomorrow's flights are the same ones every day.
 */
export function dice(text: string): () => number {
  const seed = text.replace(/\d{4}-\d\d-\d\d/, (date) => {
    const fromToday = Date.parse(date) - Date.parse(day());
    return new Date(Date.parse('2026-12-23') + fromToday).toISOString().slice(0, 10);
  });
  let state = Array.from(seed).reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 7);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

const two = (value: number) => String(value).padStart(2, '0');
export const span = (minutes: number) => `${Math.floor(minutes / 60)}h${two(minutes % 60)}m`;

/** The time so many minutes after the midnight that the date begins with. */
export function timeOf(date: string, minutes: number): string {
  const [year, month, first] = date.split('-').map(Number);
  const then = new Date(year, month - 1, first + Math.floor(minutes / 1440));
  const later = `${then.getFullYear()}-${two(then.getMonth() + 1)}-${two(then.getDate())}`;
  return at(later, `${two(Math.floor((minutes % 1440) / 60))}:${two(minutes % 60)}`);
}

const airportsOf = (city: string) =>
  domesticAirports.filter((one) => one.Tag === 'Airport' && one.AirportCityCode === city);

const cityOf = (code: string) =>
  domesticAirports.find(({ Code }) => Code === code)?.AirportCityCode ?? code;

/** How many flights a day: most between the two largest cities, few between small ones. */
function flightCount(from: string, to: string, random: () => number): number {
  if ([from, to].sort().join() === 'BJS,SHA') return 300;
  const hot = [from, to].filter((city) =>
    domesticAirports.some((one) => one.AirportCityCode === city && one.IsHot),
  );
  if (hot.length) return hot.length * 40 + Math.floor(random() * 20);
  return Math.floor(random() * 6); // none on some days
}

/** All flights of a day between two cities, by take-off. */
function flightsBetween(date: string, from: string, to: string, hasFlown = false): Flight[] {
  const [fromAirports, toAirports] = [airportsOf(from), airportsOf(to)];
  if (!fromAirports.length || !toAirports.length || from === to) return [];
  const random = dice(`${date}${from}${to}`);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];
  const distance = kilometres(fromAirports[0], toAirports[0]);
  const flying = 40 + Math.round(distance / 13);
  const count = flightCount(from, to, random);

  const leg = (i: number, start: number, minutes: number, ends: [Airport, Airport]): Leg => {
    const [code, name, first, Meal] = airlines[Math.floor(random() ** 1.6 * airlines.length)];
    const [origin, target] = ends;
    const [PlaneType, PlaneTypeDescribe] = pick(planes);
    const Number = `${code}${first + 2 * i}`;
    return {
      Id: `${date}-${Number}-${origin.Code}`,
      Number,
      FlightNumber: Number,
      CodeShareFlightNumber: i % 9 === 4 ? `CA${4300 + i}` : '',
      Carrier: code,
      CarrierName: name,
      Airline: code,
      AirlineName: name,
      FromAirport: origin.Code,
      FromAirportName: origin.Name,
      FromCityName: origin.CityName,
      FromTerminal: pick(['T1', 'T2', 'T3']),
      ToAirport: target.Code,
      ToAirportName: target.Name,
      ToCityName: target.CityName,
      ToTerminal: pick(['T1', 'T2']),
      TakeoffTime: timeOf(date, start),
      ArrivalTime: timeOf(date, start + minutes),
      Duration: span(minutes),
      PlaneType,
      PlaneTypeDescribe,
      PlaneAge: 1 + Math.floor(random() * 14),
      Meal,
      IsStop: false,
      StopCity: null,
      StopCities: [],
      FlightDynamics: [
        {
          FlightNumber: Number,
          TakeoffOntimeRate: `${70 + Math.floor(random() * 29)}%`,
          AverageDelay: Math.floor(random() * 40),
        },
      ],
    };
  };

  const now = new Date();
  const soon = now.getHours() * 60 + now.getMinutes() + 30;
  return Array.from({ length: count }, (_, i): Flight => {
    const even = 390 + Math.round((i * (1370 - 390)) / count / 5) * 5;
    const start = i === 0 && date === day() ? soon : even; // one that leaves within the hour
    const ends: [Airport, Airport] = [pick(fromAirports), pick(toAirports)];
    const hub = airportsOf(distance > 900 ? 'WUH' : 'TNA')[0];
    const isTransfer = i % 13 === 7 && !ends.includes(hub);
    const isCheapest = i === 3 || i === 21;
    const isStop = !isTransfer && i % 17 === 5;
    const first = leg(i, start, isStop ? flying + 85 : flying, isTransfer ? [ends[0], hub] : ends);
    const row: Row = {
      ...first,
      ...(isStop && {
        IsStop: true,
        StopCity: { CityName: hub.CityName },
        StopCities: [{ CityName: hub.CityName, StayTime: '45分钟' }],
      }),
      IsTransfer: false,
      IsAgreement: ['MU', 'HO'].includes(first.Airline) && i % 3 === 0,
    };
    const flight = {
      key: [date, from, to, i].join('|'),
      place: i,
      fullFare: 10 * Math.round(30 + distance * 0.095 + (isCheapest ? 0 : random() * 20)),
      discount: isCheapest ? 0.3 : 0.35 + Math.floor(random() * 50) / 100,
    };
    if (!isTransfer) return { ...flight, row, legs: [row] };
    // The second flight may start from another terminal.
    const wait = 95;
    const second = leg(i + 400, start + flying + wait, flying, [hub, ends[1]]);
    const { ToAirport, ToAirportName, ToCityName, ToTerminal, ArrivalTime } = second;
    return {
      ...flight,
      row: {
        ...row,
        ...{ ToAirport, ToAirportName, ToCityName, ToTerminal, ArrivalTime },
        Duration: span(2 * flying + wait),
        IsTransfer: true,
        Transfer: { CityName: hub.CityName, Duration: span(wait), FlightNumber: second.Number },
      },
      legs: [first, second],
    };
  }).filter(({ row }) => hasFlown || row.TakeoffTime > timeOf(day(), soon - 30));
}

export interface FlightSearch {
  Date: string;
  FromCode: string;
  ToCode: string;
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
  /** Also what has taken off already. */
  hasFlown?: boolean;
}

/** What a search finds; a code names a city unless it is said to be an airport's. */
export const searchFlights = (search: FlightSearch): Flight[] =>
  flightsBetween(
    search.Date,
    cityOf(search.FromCode),
    cityOf(search.ToCode),
    search.hasFlown,
  ).filter(
    ({ row }) =>
      (!search.FromAsAirport || row.FromAirport === search.FromCode) &&
      (!search.ToAsAirport || row.ToAirport === search.ToCode),
  );

/** The flight behind a detail key. */
export function flightOf(key = ''): Flight | undefined {
  const [date, from, to] = key.split('|');
  return flightsBetween(date, from, to).find((flight) => flight.key === key);
}
