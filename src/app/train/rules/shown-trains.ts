import type { SearchedTrain, SeatOffer } from '~/train/model/train-records';

/** Whole hours. */
export interface TimeSpan {
  lower: number;
  upper: number;
}

export type TrainGroup = '高铁/动车' | '普通列车';
export const trainGroups: readonly TrainGroup[] = ['高铁/动车', '普通列车'];

/** What a list keeps of its trains. */
export interface TrainFilterCondition {
  /** Without one, trains of all types. */
  readonly groups: readonly TrainGroup[];
  readonly isOnlyHasSeat: boolean;
  readonly departureTimeSpan?: TimeSpan;
  readonly arrivalTimeSpan?: TimeSpan;
}

export const noTrainFilter: TrainFilterCondition = { groups: [], isOnlyHasSeat: false };

export interface TrainOrder {
  /** Without it, the server's order. */
  readonly by?: 'time' | 'price';
  readonly isAscending?: boolean;
  /** The shortest journeys first; switched off, the order beneath shows again. */
  readonly isByDuration?: boolean;
}

/** The types of fast trains; every other one is an ordinary train. */
const fastTypes = new Set(['14', '15', '11']);

const groupOf = ({ TrainType }: Pick<SearchedTrain, 'TrainType'>): TrainGroup =>
  fastTypes.has(String(TrainType)) ? '高铁/动车' : '普通列车';

/** The filter narrows the list. The time of arrival does not count. */
export const isFiltered = (filter: TrainFilterCondition): boolean =>
  filter.isOnlyHasSeat || filter.groups.length > 0 || !!filter.departureTimeSpan;

/** The trains that pass, in order. A group without trains on this day keeps all of them. */
export function shownTrains(
  trains: readonly SearchedTrain[],
  filter: TrainFilterCondition,
  order: TrainOrder = {},
): SearchedTrain[] {
  const ofGroups = trains.filter((train) => filter.groups.includes(groupOf(train)));
  return inOrder((ofGroups.length ? ofGroups : trains).filter(passes(filter)), order);
}

const passes =
  ({ isOnlyHasSeat, departureTimeSpan, arrivalTimeSpan }: TrainFilterCondition) =>
  (train: SearchedTrain): boolean =>
    isWithin(train.StartShortTime, departureTimeSpan) &&
    isWithin(train.ArrivalShortTime, arrivalTimeSpan) &&
    (!isOnlyHasSeat || train.isHasSeats);

/** The last full hour belongs to two spans. */
function isWithin(time: string, span: TimeSpan | undefined): boolean {
  if (!span) return true;
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour >= span.lower && hour + minute / 60 <= span.upper;
}

function inOrder(trains: readonly SearchedTrain[], order: TrainOrder): SearchedTrain[] {
  const { by, isAscending, isByDuration } = order;
  const keyOf = by === 'price' ? lowestPrice : (train: SearchedTrain) => train.StartTimeStamp;
  const ordered = [...trains];
  if (by) ordered.sort((a, b) => (keyOf(a) - keyOf(b)) * (isAscending ? 1 : -1));
  if (isByDuration) ordered.sort((a, b) => Number(a.TravelTime) - Number(b.TravelTime));
  return ordered;
}

/** The cheapest class first; those without a price last. */
export const seatsByPrice = ({ Seats }: Pick<SearchedTrain, 'Seats'>): SeatOffer[] =>
  [...(Seats ?? [])].sort((a, b) => priceOf(a) - priceOf(b));

const priceOf = ({ SalesPrice }: SeatOffer): number => Number(SalesPrice) || Number.MAX_VALUE;

/** Sold-out classes count; 0 without any. */
const lowestPrice = (train: Pick<SearchedTrain, 'Seats'>): number =>
  Number(seatsByPrice(train)[0]?.SalesPrice ?? 0);
