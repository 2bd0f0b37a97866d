import { momentOf } from '~/core/helper/dates';
import type { TrainEntity, TrainSeat } from '~/core/records/trains';
import type { SearchedTrain } from '~/train/model/train-records';

/**
 * How the words for upper, middle and lower berths are treated: companies read them and book without
 * the first of each, individual users neither read nor book them.
 */
export type BerthWords = 'kept' | 'dropped';

/** The trains of a search reply, ready to be shown and booked. */
export const readTrains = (
  reply: readonly TrainEntity[] | null | undefined,
  berthWords: BerthWords,
): SearchedTrain[] => (reply ?? []).map((train) => readTrain(train, berthWords));

function readTrain(train: TrainEntity, berthWords: BerthWords): SearchedTrain {
  const all = (train.Seats ?? []).filter((seat) => seat.SeatTypeName).map(unpricedAsSoldOut);
  const Seats = berthWords === 'kept' ? all : all.map(withoutBerthWords);
  const days = Number(train.ArriveDays ?? 0);
  return {
    ...train,
    Seats,
    OriginalSearchResultSeats: berthWords === 'kept' ? all.map(withoutFirstBerthWords) : Seats,
    StartTimeStamp: seconds(train.StartTime),
    ArrivalTimeStamp: seconds(train.ArrivalTime),
    StartShortTime: shortTime(train.StartTime),
    ArrivalShortTime: shortTime(train.ArrivalTime),
    AddOneDayTip: days > 0 ? `+${days}天` : '',
    isHasSeats: all.some(({ Count }) => Number(Count) > 0),
  };
}

/** Nobody orders a ticket without knowing what it costs. */
const unpricedAsSoldOut = (seat: TrainSeat): TrainSeat =>
  Number(seat.SalesPrice) > 0 ? seat : { ...seat, Count: 0 };

const withoutBerthWords = (seat: TrainSeat): TrainSeat => ({
  ...seat,
  SeatTypeName: seat.SeatTypeName?.replace(/[上中下]/g, ''),
});

const withoutFirstBerthWords = (seat: TrainSeat): TrainSeat => ({
  ...seat,
  SeatTypeName: seat.SeatTypeName?.replace('上', '').replace('中', '').replace('下', ''),
});

const seconds = (time = ''): number => Math.floor(momentOf(time) / 1000);

const shortTime = (time = ''): string => /[T ](\d\d:\d\d)/.exec(time)?.[1] ?? '';
