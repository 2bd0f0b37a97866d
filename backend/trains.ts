// The trains of a day between two cities: always the same for the same day and route.
import { day } from './dates.ts';
import { dice, kilometres, span, timeOf } from './flights.ts';
import { type Place, stations } from './places.ts';

export interface Seat {
  /** 1 no seat, 2 hard seat, 4 to 6 hard berths, 7 and 8 soft ones, 9 the best, 10 second, 11 first class, 13 business. */
  SeatType: number;
  SeatTypeName: string;
  /**
   * 0 is sold out, 4 to 9 are the last places, and 99 is given when there is no shortage.
   */
  Count: number;
  /**
   * What a booking charges. It may be text, and on the last train it is 5 above TicketPrice.
   */
  SalesPrice: number | string;
  TicketPrice: number | string;
  BedInfos?: { BedTypeName: string; BedTicketPrice: number }[];
}

export interface Train {
  TrainNo: string;
  TrainCode: string;
  TrainType: number;
  TrainTypeName: string;
  FromStationCode: string;
  FromStationName: string;
  ToStationCode: string;
  ToStationName: string;
  StartTime: string;
  ArrivalTime: string;
  /**
   * Midnights passed on the way: a start at minute 1200 and a ride of 300 give 1500 / 1440, so 1.
   */
  ArriveDays: number;
  /** In minutes. */
  TravelTime: number;
  TravelTimeName: string;
  IsAccessByIdCard: boolean;
  IsForceBook: boolean;
  Seats: Seat[];
}

export interface TrainSearch {
  Date: string;
  FromStation: string;
  ToStation: string;
  TrainCode?: string;
}

interface Kind {
  letter: string;
  type: number;
  name: string;
  /** Kilometres a minute. */
  speed: number;
  /** Type, name and price for each kilometre. */
  seats: [number, string, number][];
}

/**
 * searchTrains picks from this list by index, 0 for G, 1 for D and 2 for K, so the order must
 * stay.
 */
const kinds: Kind[] = [
  {
    ...{ letter: 'G', type: 14, name: '高铁', speed: 4.4 },
    seats: [
      [10, '二等座', 0.46],
      [11, '一等座', 0.74],
      [13, '商务座', 1.45],
    ],
  },
  {
    ...{ letter: 'D', type: 15, name: '动车', speed: 2.9 },
    seats: [
      [10, '二等座', 0.34],
      [11, '一等座', 0.43],
      [1, '无座', 0.34],
    ],
  },
  {
    ...{ letter: 'K', type: 3, name: '快速', speed: 1.35 },
    seats: [
      [2, '硬座', 0.12],
      [4, '硬卧上', 0.21],
      [5, '硬卧中', 0.22],
      [6, '硬卧下', 0.23],
      [9, '高级软卧', 0.6],
      [1, '无座', 0.12],
    ],
  },
];

/**
 * Today counts as the first of these days, so day(14) is the last one on sale.
 */
const daysOnSale = 15;

/**
 * Widens a station to all stations of its city. An unknown code finds no city and gives an empty
 * list, which searchTrains answers with no trains.
 */
const stationsOf = (code: string): Place[] => {
  const city = stations.find(({ Code }) => Code === code)?.CityName;
  return stations.filter(({ CityName }) => CityName === city);
};

/**
 * Rounds to the nearest half and never goes below 1: 55.3 becomes 55.5, and 0.2 becomes 1.
 */
const price = (amount: number) => Math.max(1, Math.round(amount * 2) / 2);

/** All trains of a day between the cities of two stations, by departure. */
export function searchTrains({
  Date: date,
  FromStation,
  ToStation,
  TrainCode,
}: TrainSearch): Train[] {
  const [from, to] = [stationsOf(FromStation), stationsOf(ToStation)];
  const isOnSale = date >= day() && date < day(daysOnSale);
  // Both lists hold objects from the same array, so an equal first entry means that both stations
  // lie in one city.
  if (!from.length || !to.length || from[0] === to[0] || !isOnSale) return [];
  // The seed uses the first station of each city, not the one asked for, so any station of a city
  // leads to the same trains. Values are drawn in sequence: adding or moving a random() call
  // shifts the later ones.
  const random = dice(`${date}${from[0].Code}${to[0].Code}`);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];
  const distance = kilometres(from[0], to[0]);
  const isBusy = [...from, ...to].filter(({ IsHot }) => IsHot).length > 1;
  const count = isBusy ? 31 : 7;

  const trains = Array.from({ length: count }, (_, i): Train => {
    // Of 7 trains, number 4 is a D, number 6 a K and the others are G. The first test wins: of 31
    // trains, number 22 is a D although 22 % 8 is 6.
    const kind = kinds[i % 9 === 4 ? 1 : i % 8 === 6 || i === count - 1 ? 2 : 0];
    // Minutes after midnight, spread evenly from 06:20: of 7 trains, number 1 leaves at 380 + 130
    // = 510, which is 08:30.
    const start = 380 + Math.round((i * (1290 - 380)) / count);
    // Ten minutes plus the ride, stretched by up to a fifth: 440 kilometres on a G train take
    // between 110 and 130.
    const minutes = 10 + Math.round((distance / kind.speed) * (1 + random() / 5));
    const [origin, target] = [pick(from), pick(to)];
    // The numbers are odd and grow with i, from 1 for G and from 101 for the others: i = 4 gives
    // D109.
    const code = `${kind.letter}${(kind.letter === 'G' ? 1 : 101) + 2 * i}`;
    const isFull = i % 14 === 5;
    return {
      TrainNo: `${from[0].Code}0${code}0`,
      TrainCode: code,
      TrainType: kind.type,
      TrainTypeName: kind.name,
      FromStationCode: origin.Code,
      FromStationName: origin.Name,
      ToStationCode: target.Code,
      ToStationName: target.Name,
      StartTime: timeOf(date, start),
      ArrivalTime: timeOf(date, start + minutes),
      ArriveDays: Math.floor((start + minutes) / 1440),
      TravelTime: minutes,
      TravelTimeName: span(minutes),
      IsAccessByIdCard: kind.letter !== 'K',
      IsForceBook: false,
      Seats: kind.seats.map(([SeatType, SeatTypeName, perKilometre]) => {
        const TicketPrice = price(distance * perKilometre);
        // Drawn once for each seat class, even on a full train, which keeps the sequence in step.
        // 0.1 means sold out, 0.31 leaves 7 and 0.5 gives 99.
        const left = random();
        return {
          SeatType,
          SeatTypeName,
          Count: isFull || left < 0.2 ? 0 : left < 0.45 ? Math.ceil(left * 20) : 99,
          // The last train is sold with a surcharge; some prices come as text.
          SalesPrice: i === count - 1 ? TicketPrice + 5 : i % 3 ? TicketPrice : String(TicketPrice),
          TicketPrice,
          ...(SeatType === 9 && {
            BedInfos: ['上铺', '下铺'].map((BedTypeName, bed) => ({
              BedTypeName,
              BedTicketPrice: TicketPrice + bed * 30,
            })),
          }),
        };
      }),
    };
  });
  // The second stop must be added before the filter, because it looks for its train at index 1.
  // Today's trains drop out from the minute they leave.
  return withSecondStop(trains, from).filter(
    (train) =>
      train.StartTime > timeOf(day(), minutesNow()) &&
      (!TrainCode || train.TrainCode === TrainCode),
  );
}

/** One train stops at two stations of the first city. */
function withSecondStop(trains: Train[], from: Place[]): Train[] {
  // Index 1 exists, as at least 7 trains are made. A city with a single station has no other one,
  // and the list stays as it is.
  const other = from.find(({ Code }) => Code !== trains[1].FromStationCode);
  if (!other) return trains;
  const { StartTime, ...train } = trains[1];
  const wait = 14;
  // Reads hours and minutes out of the text: 08:30 gives 510, and the later stop 524, so 08:44.
  const later = Number(StartTime.slice(11, 13)) * 60 + Number(StartTime.slice(14, 16)) + wait;
  // The arrival does not move, so the wait comes off the ride.
  const TravelTime = train.TravelTime - wait;
  const stop = { FromStationCode: other.Code, FromStationName: other.Name };
  // Departures lie at least 29 minutes apart, so a row 14 minutes later fits in at index 2 without
  // breaking the order.
  return trains.toSpliced(2, 0, {
    ...train,
    ...stop,
    StartTime: timeOf(StartTime.slice(0, 10), later),
    TravelTime,
    TravelTimeName: span(TravelTime),
  });
}

function minutesNow(): number {
  const now = new Date();
  return now.getHours() * 60 + now.getMinutes();
}

const verdictOf = ({ SeatType, SeatTypeName }: Seat, accountId: string) => {
  const rank = Number(accountId) % 4; // 0 manages others, 3 is held to the cheapest
  const isPlain = SeatType < 7 || SeatType === 10;
  const isDearest = SeatType === 13 || SeatType === 9;
  // Plain seats are open to everyone, and rank 0 also gets the soft berths and first class without
  // a remark.
  if (isPlain || (!rank && !isDearest)) return { IsAllowBook: true, Rules: [], Descriptions: [] };
  // What is left is marked as over the limit but may still be bookable: type 11 is open to ranks 1
  // and 2 and closed to 3, type 13 is open to rank 0 alone.
  return {
    IsAllowBook: !rank || (!isDearest && rank !== 3),
    Rules: [`${SeatTypeName}超出差旅标准`],
    Descriptions: ['超标'],
  };
};

/** What an account's policy says of the seats. */
export const verdictsOnTrains = (trains: Train[], accountId: string) =>
  trains.flatMap(({ TrainNo, Seats }) =>
    Seats.map((seat) => ({
      TrainNo,
      SeatType: seat.SeatType,
      IsForceBook: false,
      ...verdictOf(seat, accountId),
    })),
  );

const halts = ['济南西', '徐州东', '南京南', '武汉', '长沙南', '郑州东', '合肥南'];

/** Where the train stops, from the first of the two stations to the second. */
export function stopsOf({ FromStationName, ToStationName, ...train }: Train) {
  const start = Number(train.StartTime.slice(11, 13)) * 60 + Number(train.StartTime.slice(14, 16));
  const time = (minutes: number) =>
    timeOf(train.StartTime.slice(0, 10), start + minutes).slice(11, 16);
  // One halt for each full hour, at most 4: a ride of 150 minutes has 2. The two end stations are
  // left out so that none appears twice.
  const between = halts
    .filter((name) => name !== FromStationName && name !== ToStationName)
    .slice(0, Math.min(4, Math.floor(train.TravelTime / 60)));
  return [
    { StationName: FromStationName, ArriveTime: '----', StartTime: time(0), StayTime: '----' },
    ...between.map((StationName, i) => {
      // Spaces the halts evenly: 2 halts in 150 minutes come after 50 and 100.
      const at = Math.round((train.TravelTime * (i + 1)) / (between.length + 1));
      return { StationName, ArriveTime: time(at), StartTime: time(at + 2), StayTime: '2分钟' };
    }),
    {
      StationName: ToStationName,
      ArriveTime: time(train.TravelTime),
      StartTime: '----',
      StayTime: '----',
    },
  ];
}
