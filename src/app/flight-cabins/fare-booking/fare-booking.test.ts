import { describe, expect, it } from 'vitest';
import { TripType } from '~/core/records/enums';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { FlightBookInfo, PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { exchangeBookInfo } from './exchange-book-info';
import { chooseFare, FareWish } from './fare-choice';
import { journeyTime } from './journey-time';
import { isReturnTooEarly } from './return-too-early';
import { withAllLegs } from './traveller-legs';

const { departureTrip, returnTrip } = TripType;

const flight = (TakeoffTime: string, ArrivalTime: string, more: Partial<FlightSegment> = {}) => ({
  Number: 'MU1',
  FromAirport: 'SHA',
  ToAirport: 'PEK',
  TakeoffTime,
  ArrivalTime,
  ...more,
});
const chosen = (tripType: TripType, ...flightSegments: FlightSegment[]): FlightBookInfo => ({
  id: '',
  tripType,
  flightSegments,
});
const entry = (id: string, Name: string, bookInfo: FlightBookInfo | null = null) =>
  ({
    id,
    passenger: { Name },
    credential: { Number: Name, HideCredentialsNumber: `${Name}*` },
    bookInfo,
  }) satisfies PassengerBookInfo;

const ids = (entries: PassengerBookInfo[]) => entries.map(({ id }) => id);
const fare = { Id: 'f', Code: 'Y' };

describe('withAllLegs', () => {
  const entries = [entry('a', '李'), entry('b', '陈', chosen(departureTrip)), entry('c', '李')];

  it('gives each traveller two entries on a round trip, new ones last', () => {
    const all = withAllLegs(entries, true);
    expect(ids(all).slice(0, 3)).toEqual(['a', 'b', 'c']);
    expect(all[3]).toMatchObject({ passenger: { Name: '陈' }, bookInfo: null });
    expect(all[3]!.id).not.toBe('b');
    expect(withAllLegs(all, true)).toEqual(all);
  });

  it('knows who flies back on another document, which he keeps', () => {
    const passenger = { AccountId: '1', Name: '李' };
    const [out, back] = ['N1', 'E1'].map((Number) => ({
      ...entry(Number, '李', chosen(departureTrip)),
      ...{ passenger, credential: { Number } },
    }));
    expect(withAllLegs([out!, back!], true)).toEqual([out, back]);
  });

  it('books nobody twice on one way', () =>
    expect(ids(withAllLegs(entries, false))).toEqual(['a', 'b']));
});

describe('chooseFare', () => {
  const verdicts: Record<string, Partial<FlightBookInfo>> = {
    李: { flightPolicy: { Id: 'f', Cabin: fare, Rules: [] } },
    陈: { flightPolicy: { Id: 'f', Cabin: fare, Rules: ['一', '二'] }, isDontAllowBook: true },
    王: {},
  };
  const choose = (entries: PassengerBookInfo[], change: Partial<FareWish> = {}) =>
    chooseFare(entries, {
      fare,
      leg: departureTrip,
      isAgent: false,
      bookInfoOf: ({ passenger }) => ({ ...chosen(returnTrip), ...verdicts[passenger.Name!] }),
      ...change,
    });
  const flying = (entries: PassengerBookInfo[]) =>
    ids(entries.filter(({ bookInfo }) => bookInfo?.flightPolicy?.Cabin));
  const three = [entry('a', '李'), entry('b', '陈', chosen(departureTrip)), entry('c', '王')];

  it('leaves out whom the policy stops and whose policy is unknown, and says so', () => {
    const { entries, message } = choose(three);
    expect(flying(entries)).toEqual(['a']);
    expect(entries[1]!.bookInfo).toBeNull(); // the flight that he had is given up
    expect(message).toBe('王，差标获取失败！,陈(陈*);一;二，超标不可预订');
  });

  it('leaves the others their flights while one is chosen anew', () => {
    const flight = chosen(departureTrip);
    const again = { ...entry('b', '李'), isReselect: true };
    const { entries } = choose([entry('a', '陈', flight), again, entry('c', '王', flight)]);
    expect(entries.map(({ bookInfo }) => bookInfo === flight)).toEqual([true, false, true]);
    expect(flying(entries)).toEqual(['b']);
    const refused = choose([{ ...entry('b', '陈', flight), isReselect: true }, entry('c', '李')]);
    expect(refused.entries[0]).toMatchObject({ bookInfo: flight, isReselect: false });
    expect(flying(refused.entries)).toEqual(['c']); // who had none takes it, too
    expect(refused.isOpen).toBe(false);
    const alone = choose([
      { ...entry('b', '陈', flight), isReselect: true },
      entry('c', '李', flight),
    ]);
    expect(alone).toMatchObject({
      isOpen: true,
      entries: [{ bookInfo: flight, isReselect: true }, {}],
    });
  });

  it('stops no agent', () => {
    const { entries, message } = choose(three, { isAgent: true });
    expect(flying(entries)).toEqual(['a', 'b', 'c']);
    expect(message).toBe('');
  });

  it('fills the second entry of each traveller on the way back', () => {
    const outbound = entry('a', '李', chosen(departureTrip));
    const { entries } = choose([outbound, entry('d', '李')], { leg: returnTrip });
    expect(entries[0]).toBe(outbound);
    expect(entries[1]!.bookInfo).toMatchObject({ tripType: returnTrip, flightPolicy: { Id: 'f' } });
  });
});

describe('exchangeBookInfo', () => {
  const legs = ['mu1', 'CA2'].map((Number) => flight('', '', { Number }));
  const numbers = (change: Partial<FlightSegment>) =>
    exchangeBookInfo(fare, flight('', '', change)).flightSegments.map((leg) => leg.Number);

  it('takes the flights flown', () => {
    expect(numbers({ transferSegments: legs })).toEqual(['mu1']);
    expect(numbers({ transferSegments: legs, IsTransfer: true })).toEqual(['mu1', 'CA2']);
    expect(numbers({})).toEqual(['MU1']);
  });
});

describe('isReturnTooEarly', () => {
  const out = flight('2030-05-01T08:00:00', '2030-05-01T10:00:00');
  const onward = flight('2030-05-01T11:00:00', '2030-05-01T13:00:00');
  const isEarly = (TakeoffTime: string, ...outbound: FlightSegment[]) =>
    isReturnTooEarly([
      entry('a', '李', chosen(departureTrip, ...outbound)),
      entry('b', '陈', chosen(departureTrip, ...outbound)),
      entry('c', '李', chosen(returnTrip, flight(TakeoffTime, ''))),
    ]);

  it.each([
    ['2030-05-01T10:00:00', [out], true],
    ['2030-05-01T10:01:00', [out], false],
    ['2030/05/01 12:00:00', [out, onward], true],
    ['', [out], false],
  ])('way back at "%s"', (time, outbound, early) => expect(isEarly(time, ...outbound)).toBe(early));
});

it('journeyTime counts the waiting between flights', () => {
  const first = flight('2030-05-01T22:00:00', '2030-05-01T23:30:00', { FlyTimeName: '1h30m' });
  const second = flight('2030-05-02T01:00:00', '2030-05-02T03:05:00');
  expect(journeyTime([first])).toBe('1h30m');
  expect(journeyTime([first, second])).toBe('5h05m');
});
