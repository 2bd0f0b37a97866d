import { daysBetween, getAddDaysDate } from '~/core/helper/dates';
import type { TrafficlineEntity } from '~/core/records/places';

/** Whose flights are looked up: those of a route on a day. */
export interface SearchDynamicModel {
  /** YYYY-MM-DD */
  Date?: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  /** Codes of the two ends, which follow from the places. */
  FromAirport?: string;
  ToAirport?: string;
  /** The end is the airport itself, not its city. */
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
  FlightNumber?: string;
}

/** A flight of a route's list. */
export interface FlightDynamicRow {
  FlightNumber: string;
  PlanTakeoffTime?: string;
  RealTakeoffTime?: string;
  FromTerminal?: string;
  PlanArrivalTime?: string;
  RealArrivalTime?: string;
  StatusName?: string;
}

/** One leg of a flight on its day. Times are date and time with a "T" between them. */
export interface FlightDynamicDetail {
  Date?: string;
  FlightNumber?: string;
  AirlineName?: string;
  StatusName?: string;
  /** How much earlier it arrives, in minutes. */
  Minute?: number;
  FromAirport?: string;
  ToAirport?: string;
  FromAirportName?: string;
  FromTerminal?: string;
  ToAirportName?: string;
  ToTerminal?: string;
  PlanTakeoffTime?: string;
  PlanArrivalTime?: string;
  EstimateTakeoffTime?: string;
  EstimateArrivalTime?: string;
  CkiCounter?: string;
  BoardingGate?: string;
  Carousel?: string;
  /** In years. */
  PlaneAge?: number;
  PlaneType?: string;
  /** In minutes. */
  AverageDelay?: number;
  TakeoffOntimeRate?: string;
  /** What the same aircraft flies before. */
  PreviousFlightNumber?: string;
  PreviousFlightDate?: string;
  PreviousFromAirport?: string;
  PreviousToAirport?: string;
}

/** "08:35" of a date and time; with `blankMidnight` the server's way to say that there is none is empty. */
export function clock(text = '', { blankMidnight = false } = {}): string {
  const time = text.slice(11, 16);
  return blankMidnight && time === '00:00' ? '' : time;
}

/** What has become of a planned time: on another day it says so. */
export function newClock(text = '', planned = '', blankMidnight = true): string {
  const [day, plannedDay] = [text.slice(0, 10), planned.slice(0, 10)];
  const time = clock(text, { blankMidnight });
  if (!time || !plannedDay || day === plannedDay) return time;
  return `${day === getAddDaysDate(1, plannedDay) ? '次日' : day.slice(5)} ${time}`;
}

/** A flight of the list as it is shown: the server gives midnight for what has not happened yet. */
export const toRow = (flight: FlightDynamicRow) => ({
  ...flight,
  PlanTakeoffTime: clock(flight.PlanTakeoffTime),
  RealTakeoffTime: newClock(
    flight.RealTakeoffTime,
    flight.PlanTakeoffTime,
    !['起飞', '到达'].includes(flight.StatusName ?? ''),
  ),
  PlanArrivalTime: clock(flight.PlanArrivalTime),
  RealArrivalTime: newClock(
    flight.RealArrivalTime,
    flight.PlanArrivalTime,
    flight.StatusName !== '到达',
  ),
});

/** What no longer holds once a leg is cancelled: nobody should wait at its gate. */
const cancelled = {
  EstimateTakeoffTime: '--',
  EstimateArrivalTime: '--',
  CkiCounter: '--',
  BoardingGate: '--',
  Carousel: '--',
};

/** The leg as it is shown, each planned time with its own day. */
export const toCard = (leg: FlightDynamicDetail) => ({
  ...leg,
  takeoffDay: leg.PlanTakeoffTime?.slice(0, 10),
  arrivalDay: leg.PlanArrivalTime?.slice(0, 10),
  PlanTakeoffTime: clock(leg.PlanTakeoffTime, { blankMidnight: true }),
  PlanArrivalTime: clock(leg.PlanArrivalTime, { blankMidnight: true }),
  EstimateTakeoffTime: newClock(leg.EstimateTakeoffTime, leg.PlanTakeoffTime),
  EstimateArrivalTime: newClock(leg.EstimateArrivalTime, leg.PlanArrivalTime),
  laterDay: laterDay(leg),
  ...(leg.StatusName === '取消' && cancelled),
});

/** "+1天" when it is planned to land on a later day than it takes off. */
function laterDay({ PlanTakeoffTime, PlanArrivalTime }: FlightDynamicDetail): string {
  const days = PlanTakeoffTime && PlanArrivalTime && daysBetween(PlanTakeoffTime, PlanArrivalTime);
  return days && days > 0 ? `+${days}天` : '';
}

export type StatusCard = ReturnType<typeof toCard>;

/** What is asked of one flight: the leg between two cities, or the one with these planned times. */
export type StatusQuestion =
  | {
      readonly by: 'cities';
      readonly Date: string;
      readonly FlightNumber: string;
      readonly distinguish?: string;
    }
  | {
      readonly by: 'times';
      readonly Date: string;
      readonly FlightNumber: string;
      readonly startDate: string;
      readonly enDate: string;
    };

/**
 * The legs of a flight and the record that sums it up. Asked for by cities, several records end with
 * that sum, which is no leg; asked for by times, the first leg sums up.
 */
export function readStatus(records: readonly FlightDynamicDetail[], by: StatusQuestion['by']) {
  const isSummedUp = by === 'cities' && records.length > 1;
  return {
    cards: (isSummedUp ? records.slice(0, -1) : records).map(toCard),
    summary: by === 'cities' ? records.at(-1) : records[0],
    /** Tells how the flight stands. */
    latest: records.at(-1),
  };
}

/** What the query of the information screen asks for; nothing without a flight. */
export function questionOf(
  query: Record<string, string | undefined>,
  model: SearchDynamicModel,
): StatusQuestion | undefined {
  const { FlightNumber, flightNo, flightNum, flightNoN, startTime = '', endTime = '' } = query;
  const Date = query['Date'] || model.Date || '';
  const legNumber = flightNum || flightNoN;
  if (legNumber && !flightNo)
    return { by: 'times', Date, FlightNumber: legNumber, startDate: startTime, enDate: endTime };
  const number = flightNo || FlightNumber;
  if (!number) return undefined;
  const { fromCity, toCity } = model;
  const route = fromCity && toCity && `${fromCity.CityName},${toCity.CityName}`;
  return { by: 'cities', Date, FlightNumber: number, distinguish: query['distinguish'] || route };
}

/** The query that asks for the same again. */
export const queryOf = (question: StatusQuestion): Record<string, string | undefined> =>
  question.by === 'cities'
    ? {
        Date: question.Date,
        [question.distinguish ? 'FlightNumber' : 'flightNo']: question.FlightNumber,
        distinguish: question.distinguish,
      }
    : {
        Date: question.Date,
        flightNum: question.FlightNumber,
        startTime: question.startDate,
        endTime: question.enDate,
      };

/** Two letters or digits, then three or four digits. */
export const isFlightNumber = (text: string): boolean => /^[A-Za-z\d]{2}\d{3,4}$/.test(text);

/** The numbers searched so far, the newest first; one that is there keeps its place. */
export const withNumber = (numbers: readonly string[], number: string): string[] =>
  numbers.includes(number) ? [...numbers] : [number, ...numbers].slice(0, 6);

const nameOf = ({ fromCity, toCity }: SearchDynamicModel) =>
  `${fromCity?.Nickname}-${toCity?.Nickname}`;

/** The routes searched so far, the newest last, each once. */
export const withRoute = (
  routes: readonly SearchDynamicModel[],
  route: SearchDynamicModel,
): SearchDynamicModel[] =>
  routes.some((one) => nameOf(one) === nameOf(route)) ? [...routes] : [...routes, { ...route }];

/** The colours of the status words that a route's list knows. */
export const statusColors: Record<string, string> = {
  到达: 'success',
  计划: 'success',
  起飞: 'success',
  取消: 'danger',
  预警: 'warning',
  延误: 'danger',
};
