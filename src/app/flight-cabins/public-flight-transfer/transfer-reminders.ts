import type { FlightSegment } from '~/flight/model/flight-records';
import { TransferChange, transferChange } from '~/flight/rules/transfer-change';

const texts = {
  [TransferChange.Airport]: '转机机场不同，请保留充足中转时间。',
  [TransferChange.Terminal]: '转机机场起降航站楼不同\n请保留充足中转时间。',
};

/** What to mind before each leg of a journey: another airport, another terminal, or nothing. */
export const transferReminders = (legs: readonly FlightSegment[]): string[] =>
  legs.map((leg, i) => {
    const change = transferChange(legs[i - 1], leg);
    return change ? texts[change] : '';
  });
