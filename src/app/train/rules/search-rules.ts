import type { TravellerBookInfo } from '~/core/records/book-info';
import type { TrainExchangeInfo } from '~/core/records/trains';
import type { SearchTrainModel } from '~/train/model/search-train-model';

/** What the user may change of a search. */
export interface ChangeRules {
  readonly from: boolean;
  readonly to: boolean;
  readonly swap: boolean;
  readonly day: boolean;
  /** The last day on offer, YYYY-MM-DD; empty without such a limit. */
  readonly lastDay: string;
  /** Told while a ticket is being changed. */
  readonly tip: string;
}

/** The day of the ticket that an entry changes, YYYY-MM-DD. */
export const ticketDay = (
  entry: Pick<TravellerBookInfo<unknown, TrainExchangeInfo>, 'exchangeInfo'> | undefined,
): string => entry?.exchangeInfo?.ticket?.OrderTrainTrips?.[0]?.StartTime?.slice(0, 10) ?? '';

/**
 * A ticket's change keeps its departure station. Where it is limited to a range, it keeps both, and
 * the ticket's own day is the last one; on that day nothing but another train can be chosen.
 */
export function changeRules(
  model: Pick<SearchTrainModel, 'isExchange' | 'IsRangeExchange' | 'isLocked'>,
  entry: Parameters<typeof ticketDay>[0],
  today: string,
  { isDayFixedOnLastDay = true } = {},
): ChangeRules {
  const { isExchange, IsRangeExchange, isLocked } = model;
  const lastDay = IsRangeExchange ? ticketDay(entry) : '';
  const isFree = !isExchange && !isLocked;
  return {
    from: isFree,
    to: !IsRangeExchange && (!!isExchange || !isLocked),
    swap: isFree,
    day: !isDayFixedOnLastDay || !lastDay || lastDay > today,
    lastDay,
    tip: !isExchange
      ? ''
      : IsRangeExchange
        ? (entry?.exchangeInfo?.rangeExchangeDateTip ?? '')
        : '正在改签',
  };
}

/** The day that a search begins with: the ticket's in a change, else the remembered one; none of the past. */
export function firstDay({
  stored = '',
  ticketDay: day = '',
  today,
}: {
  stored?: string;
  ticketDay?: string;
  today: string;
}): string {
  const wanted = day || stored;
  return wanted > today ? wanted : today;
}
