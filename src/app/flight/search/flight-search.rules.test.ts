import { getAddDaysDate } from '~/core/helper/dates';
import { TripType } from '~/core/records/enums';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import {
  isOutdated,
  isReturnDateTooEarly,
  movedReturn,
  onDay,
  onRoute,
  SearchRules,
} from './flight-search.rules';

const { departureTrip, returnTrip } = TripType;

it('a departure date grows old, unless it is locked', () => {
  const isOld = (days: number, isLocked = false) =>
    isOutdated({ tripType: departureTrip, Date: getAddDaysDate(days), isLocked });
  expect([isOld(0), isOld(-1), isOld(-1, true)]).toEqual([false, true, false]);
});

it('another day is the return date, too, while the return flight is chosen', () => {
  const days = [departureTrip, returnTrip].map(
    (tripType) => onDay({ tripType, BackDate: '2030-05-04' }, '2030-05-06').BackDate,
  );
  expect(days).toEqual(['2030-05-04', '2030-05-06']);
});

it('a flight chosen anew is looked for at all airports of its cities', () => {
  const place = (Code: string, AirportCityCode: string, Tag = 'Airport') => ({
    Id: Code + Tag,
    Name: Code,
    Code,
    AirportCityCode,
    Tag,
  });
  const shanghai = place('SHA', 'SHA', 'AirportCity');
  const beijing = place('BJS', 'BJS', 'AirportCity');
  const guangzhou = place('CAN', 'CAN');
  const airports = [place('SHA', 'SHA'), place('PEK', 'BJS'), guangzhou, shanghai, beijing];
  const route = (FromAirport: string, ToAirport: string) => {
    const search = { tripType: departureTrip, fromCity: shanghai, toCity: beijing };
    const flights = [{ FromAirport, ToAirport } as FlightSegment];
    const { fromCity, toCity } = onRoute(search, flights, airports);
    return [fromCity, toCity];
  };
  expect(route('PEK', 'SHA')).toEqual([beijing, shanghai]);
  expect(route('CAN', 'PEK')).toEqual([guangzhou, beijing]);
});

it('the return date follows the departure, except in a ticket change', () => {
  const moved = (Date: string, BackDate: string, isExchange = false) =>
    movedReturn({ tripType: departureTrip, Date, BackDate, isExchange });
  expect(moved('2030-02-28', '2030-02-27')).toBe('2030-03-01');
  expect(moved('2030-02-28', '')).toBe('2030-03-01');
  expect(moved('2030-02-28', '2030-02-28')).toBeUndefined();
  expect(moved('2030-02-28', '', true)).toBeUndefined();
});

it('a return flight leaves no earlier than the day on which the outbound one lands', () => {
  const flight = (id: string, tripType: TripType): PassengerBookInfo => {
    const landing = (ArrivalTime: string) => ({ ArrivalTime }) as FlightSegment;
    const flightSegments = [landing('2030-05-01T23:00:00'), landing('2030-05-02T01:00:00')];
    return { id, passenger: {}, credential: {}, bookInfo: { id, tripType, flightSegments } };
  };
  const [there, back] = [flight('1', departureTrip), flight('2', returnTrip)];
  const cases: [BackDate: string, isRoundTrip: boolean, PassengerBookInfo[], strict: boolean][] = [
    ['2030-05-01', true, [there, back], true],
    ['2030-05-01', true, [there], true],
    ['2030-05-02', true, [there], true],
    ['2030-05-01', false, [there], true],
    ['2030-05-01', true, [there, back], false],
    ['2030-05-01', true, [there], false],
  ];
  const answers = cases.map(([BackDate, isRoundTrip, bookInfos, strict]) => {
    const rules = { checksChosenReturn: !strict } as SearchRules;
    return isReturnDateTooEarly(
      { tripType: departureTrip, BackDate, isRoundTrip },
      bookInfos,
      rules,
    );
  });
  expect(answers).toEqual([true, true, false, false, true, false]);
});
