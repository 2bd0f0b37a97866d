import { momentOf } from '~/core/helper/dates';
import type { TrainBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';
import { ticketsLeft } from './seat-texts';

type Booked = Pick<TrainBookInfo, 'trainEntity' | 'selectedSeat'>;

/** The train is the one chosen, on the same day. */
export const isOn = (train: SearchedTrain, { trainEntity: other }: Booked): boolean =>
  train.TrainCode === other.TrainCode && train.StartTime === other.StartTime;

/**
 * Why the trains cannot be ordered, one for each traveller: one has left, or has fewer tickets than
 * travellers. Empty when they can.
 */
export function trainFault(chosen: readonly Booked[]): string {
  for (const { trainEntity: train, selectedSeat: seat } of chosen) {
    const name = train.TrainCode ?? '';
    if (momentOf(train.StartTime ?? '') <= Date.now()) {
      return `${name}次列车已发车，请重新选择车次`;
    }
    const travellers = chosen.filter(
      (one) => isOn(train, one) && one.selectedSeat.SeatType === seat.SeatType,
    );
    const count = ticketsLeft(seat);
    if (travellers.length > count) {
      return `${name}次列车${seat.SeatTypeName ?? ''}仅剩${count}张票，请重新选择`;
    }
  }
  return '';
}
