import { LanguageHelper } from '~/core/catalogue/language-helper';
import { daysBetween } from '~/core/helper/dates';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CalendarOptions, DayModel } from '../day-model';

/** What a choice changes in how a day looks. */
export type DayMarks = Partial<
  Pick<
    DayModel,
    | 'selected'
    | 'firstSelected'
    | 'lastSelected'
    | 'isBetweenDays'
    | 'topDesc'
    | 'hasToolTip'
    | 'toolTipMsg'
  >
>;

const { Flight, InternationalFlight, Train, Hotel, HotelInternational } = FlightHotelTrainType;

/** Whether a product is a stay, with a check-in and a check-out. */
export const isStay = (forType?: FlightHotelTrainType): boolean =>
  forType === Hotel || forType === HotelInternational;

/** The current dates, as a calendar shows them before anything is chosen. */
export function currentMarks(date: string, options: CalendarOptions): DayMarks {
  const { forType, isMulti } = options;
  const begin = options.beginDate?.slice(0, 10);
  const end = isMulti ? options.endDate?.slice(0, 10) : undefined;
  const [first, last] = [date === begin, date === end];
  const isBetweenDays = !!begin && !!end && date > begin && date < end;
  const stay = isStay(forType);
  const trip = forType === Flight || forType === InternationalFlight;
  let topDesc = '';
  if (first && (stay || trip || forType === Train)) topDesc = stay ? '入住' : '去程';
  if (begin && last && (stay || trip)) topDesc = stay ? '离店' : '返程';
  return {
    selected: first || last || isBetweenDays,
    firstSelected: first,
    lastSelected: begin && end ? last : first,
    isBetweenDays,
    topDesc,
  };
}

const isStayRole = (role?: TripType) => role === TripType.checkIn || role === TripType.checkOut;

/** The label of the only day of a choice. */
const labels: Partial<Record<TripType, string>> = {
  [TripType.returnTrip]: '返程',
  [TripType.checkOut]: '离店',
  [TripType.checkIn]: '入住',
};

const endsOf = (picked: readonly string[]) => [picked[0] ?? '', picked.at(-1) ?? ''] as const;

function rangeMarks(date: string, picked: readonly string[]): DayMarks {
  const [begin, end] = endsOf(picked);
  const [first, last] = [date === begin, date === end];
  const isBetweenDays = date > begin && date < end;
  return {
    selected: first || last || isBetweenDays,
    firstSelected: first,
    lastSelected: last,
    isBetweenDays,
  };
}

/** The days chosen so far, in date order: one or two. */
export function chosenMarks(
  date: string,
  { isMulti, tripType }: CalendarOptions,
  picked: readonly string[],
): DayMarks {
  const [begin, end] = endsOf(picked);
  const marks = rangeMarks(date, picked);
  const { firstSelected: first, lastSelected: last } = marks;
  if (!first && !last) return marks;
  if (!isMulti) return { ...marks, topDesc: (tripType && labels[tripType]) ?? '去程' };

  const stay = isStayRole(tripType);
  const next = stay
    ? LanguageHelper.getSelectCheckOutDate()
    : LanguageHelper.getSelectFlyBackDate();
  if (begin === end) {
    const both = stay ? '入住离店' : '往返';
    const one = stay ? '入住' : '去程';
    const topDesc = picked.length > 1 ? both : one;
    return { ...marks, topDesc, hasToolTip: true, toolTipMsg: next };
  }
  if (first) return { ...marks, topDesc: stay ? '入住' : '去程' };
  const days = daysBetween(begin, end);
  return {
    ...marks,
    topDesc: stay ? '离店' : '返程',
    hasToolTip: true,
    toolTipMsg: stay
      ? LanguageHelper.getCheckInOutTotalDaysTip(days)
      : LanguageHelper.getRoundTripTotalDaysTip(days),
  };
}

/** The same for a rental car; how long it is rented shows once the user has tapped a day. */
export function rentalMarks(date: string, picked: readonly string[], isTapped: boolean): DayMarks {
  const [begin, end] = endsOf(picked);
  const marks = rangeMarks(date, picked);
  const { firstSelected: first, lastSelected: last } = marks;
  if (!first && !last) return marks;
  const tip = (toolTipMsg: string) => ({ hasToolTip: isTapped, toolTipMsg });
  const pickUp = { ...marks, topDesc: LanguageHelper.getPickUpRentalCar() };
  if (picked.length < 2) return { ...pickUp, ...tip(LanguageHelper.getSelectReCarDate()) };
  if (first && last) {
    return { ...marks, topDesc: LanguageHelper.getPickReturnRentalCar(), ...tip('共1天') };
  }
  if (first) return pickUp;
  const total = LanguageHelper.getRoundTripTotalDaysTip(daysBetween(begin, end));
  return { ...marks, topDesc: LanguageHelper.getReturnRentalCar(), ...tip(total) };
}
