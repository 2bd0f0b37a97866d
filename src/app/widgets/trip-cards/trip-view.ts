import { isNoDate } from '~/core/helper/dates';
import { readVariables } from '~/core/helper/variables';
import { OrderInsuranceStatusType, OrderTravelPayType } from '~/core/records/order-enums';
import type { OrderInsuranceEntity } from '~/core/records/orders';
import type { TripEntity } from '~/core/records/trip';

/** "HH:mm" of a date text with "T" or a blank before its time. */
export const timeOfDay = (text?: string | null): string => text?.slice(11, 16) ?? '';

/** Such as "2024年03月09日 明天"; the calendar gives the last word. */
export function dateWithWord(text: string | undefined, wordFor: (date: string) => string): string {
  if (!text || isNoDate(text)) return '';
  const date = text.slice(0, 10);
  const [year, month, day] = date.split('-');
  return `${year}年${month}月${day}日 ${wordFor(date)}`;
}

/** Takes "airport" out of an airport's name: altogether, or only where a terminal follows. */
export type AirportNames = 'remove' | 'blank';

export const airportName = (name?: string | null, names: AirportNames = 'blank'): string =>
  (names === 'remove'
    ? name?.replace('国际机场', '').replace('机场', '')
    : name?.replace('国际机场 ', ' ').replace('机场 ', ' ')) ?? '';

/** The insurance that the traveller has booked for himself and not paid yet. */
export const unpaidInsurance = ({
  OrderInsurances,
}: TripEntity): OrderInsuranceEntity | undefined =>
  OrderInsurances?.find(
    ({ Status, TravelPayType }) =>
      Status === OrderInsuranceStatusType.Booking && TravelPayType === OrderTravelPayType.Person,
  );

/** Cars have no card, and a flight that the customer refunds by himself shows no more. */
export const hasCard = ({ Type, Variables }: TripEntity): boolean =>
  Type === 'Flight'
    ? !readVariables(Variables)['IsCustomApplyRefund']
    : Type === 'Train' || Type === 'Hotel';

/** A trip in a few words, such as "MU5101 上海 北京", for who hears its card's button. */
export const tripName = ({ Name, FromName, ToName }: TripEntity): string =>
  [Name, FromName, ToName].filter(Boolean).join(' ');
