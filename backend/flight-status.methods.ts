/*
 * Tells how flights stand: all between two airports on a day, or one flight number in detail. Both
 * calls take legs from the generated schedule through legsOf, and standing works out delay,
 * estimated times and status from seeded dice and the clock, so no status is stored.
 */
import { at, day } from './dates.ts';
import { dice, type Flight, type Leg, searchFlights } from './flights.ts';
import type { Methods } from './methods.ts';
import { domesticAirports } from './places.ts';

/**
 * The added Z makes the zoneless time count as UTC, so the server's own zone cannot shift it.
 * Dates roll over: 23:50 plus 20 minutes becomes 00:10 of the next day.
 */
const later = (time: string, minutes: number) => {
  const moved = new Date(`${time}Z`);
  moved.setUTCMinutes(moved.getUTCMinutes() + minutes);
  return moved.toISOString().slice(0, 19);
};

/** How a leg stands now: the same for the same leg and day. */
function standing(leg: Leg) {
  const roll = dice(leg.Number + leg.TakeoffTime);
  // About seven in ten get no delay, the rest 0 to 89 minutes. The first case skips the second
  // roll, so the order of calls decides which number the cancellation below gets.
  const delay = roll() < 0.7 ? 0 : Math.floor(roll() * 90);
  // The clock at UTC+8, in the same 19-character form as the times below, so that comparing
  // strings compares moments.
  const now = later(new Date().toISOString().slice(0, 19), 8 * 60);
  // Nine minutes are made up on the way: a delay of 40 lands 31 late.
  const [takeoff, arrival] = [later(leg.TakeoffTime, delay), later(leg.ArrivalTime, delay - 9)];
  const isCancelled = roll() < 0.03;
  // A landed leg is past its take-off too, so arrival must be tested first. Before take-off, a
  // delay over 30 gives 延误 and one of 1 to 30 gives 预警.
  const StatusName = isCancelled
    ? '取消'
    : now > arrival
      ? '到达'
      : now > takeoff
        ? '起飞'
        : delay > 30
          ? '延误'
          : delay
            ? '预警'
            : '计划';
  const none = `${leg.TakeoffTime.slice(0, 10)}T00:00:00`;
  return { delay, takeoff, arrival, StatusName, none, now };
}

const legsOf = (Date: string, FromCode: string, ToCode: string, byAirport = false): Leg[] =>
  searchFlights({
    Date,
    FromCode,
    ToCode,
    FromAsAirport: byAirport,
    ToAsAirport: byAirport,
    hasFlown: true,
  })
    .filter(({ row }: Flight) => !row.IsTransfer)
    .flatMap(({ legs }) => legs);

const detailOf = (leg: Leg, previous?: Leg) => {
  const { delay, takeoff, arrival, StatusName } = standing(leg);
  // Seeded by the number alone, so gate and counters are the same every day. A roll added in
  // between changes the values after it.
  const roll = dice(leg.Number);
  return {
    ...leg,
    FlightNumber: leg.Number,
    Date: at(leg.TakeoffTime.slice(0, 10), '00:00'),
    StatusName,
    Minute: delay ? 0 : 9,
    PlanTakeoffTime: leg.TakeoffTime,
    PlanArrivalTime: leg.ArrivalTime,
    EstimateTakeoffTime: takeoff,
    EstimateArrivalTime: arrival,
    CkiCounter: `C${Math.floor(1 + roll() * 12)}-C${Math.floor(13 + roll() * 12)}`,
    BoardingGate: String(Math.floor(201 + roll() * 60)),
    Carousel: String(Math.floor(1 + roll() * 20)),
    PlaneType: leg.PlaneTypeDescribe,
    AverageDelay: Math.floor(roll() * 20),
    TakeoffOntimeRate: `${Math.floor(80 + roll() * 20)}%`,
    PreviousFlightNumber: previous?.Number ?? '',
    PreviousFlightDate: previous && at(previous.TakeoffTime.slice(0, 10), '00:00'),
    PreviousFromAirport: previous?.FromCityName,
    PreviousToAirport: previous?.ToCityName,
    FromAirport: leg.FromCityName,
    ToAirport: leg.ToCityName,
  };
};

/** The busiest routes, on which a number is looked for when nothing tells its cities. */
const routes = [
  ['BJS', 'SHA'],
  ['SHA', 'BJS'],
  ['SHA', 'CAN'],
  ['CAN', 'SHA'],
  ['BJS', 'CAN'],
] as const;

const cityCode = (name: string) =>
  domesticAirports.find(
    ({ CityName, Nickname }) => name && (CityName === name || Nickname === name),
  )?.AirportCityCode;

interface Asked {
  date: string;
  flightNumber: string;
  /** "北京,上海" */
  distinguish?: string;
  /**
   * Holds a time such as "08:30": it is compared with the planned take-off's hours and minutes.
   */
  startDate?: string;
  enDate?: string;
}

export const methods: Methods = {
  'TmcApiFlightDynamicUrl-Home-Search': (data: {
    Date: string;
    FromAirport: string;
    ToAirport: string;
  }) =>
    legsOf(data.Date, data.FromAirport, data.ToAirport, true).map((leg) => {
      const { takeoff, arrival, StatusName, none, now } = standing(leg);
      return {
        FlightNumber: leg.Number,
        PlanTakeoffTime: leg.TakeoffTime,
        RealTakeoffTime: now > takeoff ? takeoff : none,
        FromTerminal: leg.FromTerminal,
        PlanArrivalTime: leg.ArrivalTime,
        RealArrivalTime: now > arrival ? arrival : none,
        StatusName,
      };
    }),

  'TmcApiFlightDynamicUrl-Home-Detail': (data: Asked) => {
    const date = data.date || day(1);
    const [from, to] = (data.distinguish ?? '').split(',').map(cityCode);
    // Unless both names resolve to cities, the routes above are tried in turn and the first match
    // wins.
    const asked = from && to ? [[from, to] as const] : routes;
    const number = data.flightNumber.toUpperCase();
    for (const [FromCode, ToCode] of asked) {
      const leg = legsOf(date, FromCode, ToCode).find((one) => one.Number === number);
      const isAsked = !data.startDate || leg?.TakeoffTime.slice(11, 16) === data.startDate;
      if (!leg || !isAsked) continue;
      // The same aircraft has come from where this flight goes.
      const before = legsOf(date, ToCode, FromCode).findLast(
        (one) => one.ArrivalTime < leg.TakeoffTime && one.Carrier === leg.Carrier,
      );
      return [detailOf(leg, before)];
    }
    return [];
  },
};
