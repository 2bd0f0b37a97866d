import { describe, expect, it } from 'vitest';
import type { SearchedTrain } from '~/train/model/train-records';
import {
  isFiltered,
  noTrainFilter,
  shownTrains,
  type TrainFilterCondition,
  type TrainOrder,
} from './shown-trains';

/** Code, type, departure, arrival, duration, prices; all but one have tickets left. */
const trains = (
  [
    ['G1', 14, '12:00', '18:00', 360, ['553', '60.5']],
    ['K2', '4', '12:01', '00:30', 750, [70]],
    ['D3', 11, '18:00', '23:59', 359, ['100']],
    ['Z4', 7, '07:30', '11:00', 210, []],
  ] as const
).map(
  ([TrainCode, TrainType, StartShortTime, ArrivalShortTime, TravelTime, prices]) =>
    ({
      TrainCode,
      TrainType,
      StartShortTime,
      ArrivalShortTime,
      TravelTime,
      StartTimeStamp: Number(StartShortTime.replace(':', '')),
      Seats: prices.map((SalesPrice) => ({ SalesPrice })),
      isHasSeats: TrainCode !== 'K2',
    }) as unknown as SearchedTrain,
);
const codes = (filter: Partial<TrainFilterCondition>, order?: TrainOrder, list = trains) =>
  shownTrains(list, { ...noTrainFilter, ...filter }, order)
    .map(({ TrainCode }) => TrainCode)
    .join(' ');

describe('shownTrains', () => {
  it.each<[Partial<TrainFilterCondition>, string, boolean]>([
    [{}, 'G1 K2 D3 Z4', false],
    [{ groups: ['高铁/动车'] }, 'G1 D3', true],
    [{ groups: ['普通列车'] }, 'K2 Z4', true],
    [{ groups: ['高铁/动车', '普通列车'] }, 'G1 K2 D3 Z4', true],
    [{ isOnlyHasSeat: true }, 'G1 D3 Z4', true],
    [{ departureTimeSpan: { lower: 0, upper: 12 } }, 'G1 Z4', true],
    [{ departureTimeSpan: { lower: 12, upper: 18 } }, 'G1 K2 D3', true],
    [{ arrivalTimeSpan: { lower: 18, upper: 24 } }, 'G1 D3', false],
  ])('%o keeps %s', (filter, expected, filtered) => {
    expect(codes(filter)).toBe(expected);
    expect(isFiltered({ ...noTrainFilter, ...filter })).toBe(filtered);
  });

  it('keeps every train of a day without trains of the chosen group', () =>
    expect(codes({ groups: ['高铁/动车'] }, {}, [trains[1]!, trains[3]!])).toBe('K2 Z4'));

  it.each<[TrainOrder, string]>([
    [{ by: 'time', isAscending: true }, 'Z4 G1 K2 D3'],
    [{ by: 'time' }, 'D3 K2 G1 Z4'],
    [{ by: 'price', isAscending: true }, 'Z4 G1 K2 D3'],
    [{ by: 'price' }, 'D3 K2 G1 Z4'],
    [{ by: 'price', isByDuration: true }, 'Z4 D3 G1 K2'],
  ])('%o gives %s', (order, expected) => expect(codes({}, order)).toBe(expected));
});
