import { dayText, getDate } from '~/core/helper/dates';
import { CoreHelper } from '~/core/helper/core-helper';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CalendarOptions } from '../day-model';

/**
 * Which days may be chosen, as a test of YYYY-MM-DD. Trains are sold so many days ahead, unless an end
 * is given.
 */
export function openDays(
  options: CalendarOptions,
  trainDaysAhead: number,
): (date: string) => boolean {
  const { forType, tripType, goArrivalTime, endDate } = options;
  if (options.isEnableSelectAllDate) return () => true;

  const isTrain = forType === FlightHotelTrainType.Train;
  const follows =
    tripType === TripType.returnTrip ||
    (tripType === TripType.checkOut && !options.isMulti) || // else the whole stay is chosen anew
    forType === FlightHotelTrainType.InternationalFlight;
  if (follows) {
    const from = goArrivalTime ? dayText(getDate(goArrivalTime)) : CoreHelper.getAddDaysDate(0);
    const to = isTrain ? CoreHelper.getAddDaysDate(30) : '9999';
    return (date) => date >= from && date <= to;
  }

  const yesterday = options.isCanSelectYesterday && forType === FlightHotelTrainType.Hotel;
  const from = CoreHelper.getAddDaysDate(yesterday ? -1 : 0);
  const to = isTrain ? endDate?.slice(0, 10) || CoreHelper.getAddDaysDate(trainDaysAhead) : '9999';
  return (date) => date >= from && date <= to;
}
