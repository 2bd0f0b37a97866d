import { CoreHelper } from '~/core/helper/core-helper';
import { journeyText, type Leg } from '~/core/orders/journey-text';
import type { TravellerBookInfo } from '~/core/records/book-info';

/** The flights or trains chosen for a traveller, and the city where they end. */
interface Journey {
  readonly legs: readonly Leg[];
  readonly end?: string;
}

/**
 * Whether the travellers' new choices may take the place of their former ones. Who goes on from `start`,
 * where one of these ends, may believe that he books both, and who has chosen a journey of his own for
 * somebody, that the others keep theirs; whoever chooses anew or changes a ticket knows.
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
  const journeys = new Set(replaced.map(({ legs }) => journeyText(legs)));
  const goesOn = replaced.some(({ end }) => end && end === start);
  if (!goesOn && journeys.size < 2) return true;
  const advice = goesOn ? '往返请先提交去程订单' : '所有出行人都将改为此行程';
  return CoreHelper.ask(`将替换已选的 ${[...journeys].join('、')}。${advice}。是否继续？`);
}
