import { travellerName } from '~/booking/traveller-entry';
import type { TripType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type { FlightFare, FlightPolicy } from '~/flight/model/flight-records';
import type { FlightBookInfo, PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { rowWithoutPolicy } from '~/flight/rules/flight-verdicts';
import { entriesOfLeg } from './traveller-legs';

export interface FareWish {
  fare: FlightFare;
  leg: TripType;
  /** An agent books whatever the policies say, also when they say nothing. */
  isAgent: boolean;
  /** The fare with the traveller's own verdict on it. */
  bookInfoOf: (entry: PassengerBookInfo) => FlightBookInfo;
}

export interface FareChoice {
  entries: PassengerBookInfo[];
  /** Who is left without the flight, and why; empty when everybody has it. */
  message: string;
  /** Nobody may have the flight that is to take the place of another one: the choice goes on. */
  isOpen: boolean;
}

/** Why a traveller's policy keeps a fare from him. */
export const forbiddenText = (
  entry: PassengerBookInfo,
  { Rules = [] }: Pick<FlightPolicy, 'Rules'>,
): string => {
  const number = IdNumberHelper.hiddenNumberOf(entry.credential);
  return `${travellerName(entry)}(${number});${Rules.join(';')}，超标不可预订`;
};

/** Gives the fare to the travellers whose policies let them have it. */
export function chooseFare(entries: PassengerBookInfo[], wish: FareWish): FareChoice {
  const { fare, leg, isAgent, bookInfoOf } = wish;
  const unjudged: string[] = [];
  const forbidden: string[] = [];

  const chosenFor = (entry: PassengerBookInfo): FlightBookInfo | null => {
    const chosen = { ...bookInfoOf(entry), tripType: leg };
    const { flightPolicy, isDontAllowBook } = chosen;
    if (isAgent) return { ...chosen, flightPolicy: flightPolicy ?? rowWithoutPolicy(fare) };
    if (!flightPolicy) {
      unjudged.push(travellerName(entry));
      return null;
    }
    if (!isDontAllowBook) return chosen;
    forbidden.push(forbiddenText(entry, flightPolicy));
    return null;
  };

  const ofLeg = entriesOfLeg(entries, leg);
  // While somebody's flight is chosen anew, the others keep theirs, and he his if he may not have it.
  const isAgain = ofLeg.some(({ isReselect }) => isReselect);
  const takers = isAgain
    ? ofLeg.filter(({ bookInfo, isReselect }) => !bookInfo || isReselect)
    : ofLeg;
  const choices = new Map(takers.map((entry) => [entry, chosenFor(entry)]));
  const isOpen = isAgain && ![...choices.values()].some(Boolean);
  const chosen = entries.map((entry) => {
    if (isOpen || !choices.has(entry)) return entry;
    const kept = entry.isReselect ? entry.bookInfo : null;
    return { ...entry, bookInfo: choices.get(entry) ?? kept, isReselect: false };
  });
  const failed = unjudged.length ? [`${unjudged.join()}，差标获取失败！`] : [];
  return { entries: chosen, message: [...failed, ...forbidden].join(), isOpen };
}
