import { CoreHelper } from '~/core/helper/core-helper';
import { type Leg, routeText } from '~/core/orders/journey-text';
import type { TravellerBookInfo } from '~/core/records/book-info';

/** The flights or trains chosen for a traveller, and the city where they end. */
interface Journey {
  readonly legs: readonly Leg[];
  readonly end?: string;
}

/**
 * Whether the travellers' new choices may take the place of their former ones. Who goes on from `start`,
 * where one of these ends, may believe that he books both; whoever chooses anew or changes a ticket knows.
 */
export async function mayReplace<Chosen>(
  former: readonly TravellerBookInfo<Chosen, unknown>[],
  chosen: readonly TravellerBookInfo<Chosen, unknown>[],
  start: string | undefined,
  journeyOf: (choice: Chosen) => Journey,
): Promise<boolean> {
  const kept = new Set(chosen.map(({ bookInfo }) => bookInfo));
  const replaced = former.flatMap(({ bookInfo, isReselect, exchangeInfo }) =>
    !bookInfo || kept.has(bookInfo) || isReselect || exchangeInfo ? [] : journeyOf(bookInfo),
  );
  const names = new Set(
    replaced.filter(({ end }) => end && end === start).map(({ legs }) => routeText(legs)),
  );
  if (!names.size) return true;
  return CoreHelper.ask(`将替换已选的 ${[...names].join('、')}。往返请先提交去程订单。是否继续？`);
}
