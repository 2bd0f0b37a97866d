import { momentOf } from '~/core/helper/dates';
import type { TrainBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';
import { ticketsLeft } from './seat-texts';

type Booked = Pick<TrainBookInfo, 'trainEntity' | 'selectedSeat'>;

/** The train is the one chosen, on the same day. */
export const isOn = (train: SearchedTrain, { trainEntity: other }: Booked): boolean =>
  train.TrainCode === other.TrainCode && train.StartTime === other.StartTime;

export const hasLeft = ({ trainEntity: { StartTime = '' } }: Booked): boolean =>
  momentOf(StartTime) <= Date.now();

export const leftText = ({ trainEntity: { TrainCode = '' } }: Booked): string =>
  `${TrainCode}次列车已发车，请重新选择车次`;

/**
 * Why the trains cannot be ordered, one for each traveller: one has left, or has fewer tickets than
 * travellers. Empty when they can.
 */
export function trainFault(chosen: readonly Booked[]): string {
  const left = chosen.find(hasLeft);
  if (left) return leftText(left);
  for (const { trainEntity: train, selectedSeat: seat } of chosen) {
    const travellers = chosen.filter(
      (one) => isOn(train, one) && one.selectedSeat.SeatType === seat.SeatType,
    );
    const count = ticketsLeft(seat);
    if (travellers.length > count) {
      return `${train.TrainCode ?? ''}次列车${seat.SeatTypeName ?? ''}仅剩${count}张票，请重新选择`;
    }
  }
  return '';
}
