import { LanguageHelper } from '~/core/catalogue/language-helper';
import { daysBetween, momentOf } from '~/core/helper/dates';
import type { FlightSegment } from '~/flight/model/flight-records';

/** What the rows show of a flight's times. */
export const shownTimes = ({ TakeoffTime = '', ArrivalTime = '' }: FlightSegment) => {
  const days = daysBetween(TakeoffTime, ArrivalTime);
  return {
    TakeoffTimeStamp: momentOf(TakeoffTime),
    ArrivalTimeStamp: momentOf(ArrivalTime),
    TakeoffShortTime: TakeoffTime.slice(11, 16),
    ArrivalShortTime: ArrivalTime.slice(11, 16),
    AddOneDayTip: days > 0 ? `+${days}${LanguageHelper.getDayTip()}` : '',
  };
};
