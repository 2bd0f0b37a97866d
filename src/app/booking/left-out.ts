import { CoreHelper } from '~/core/helper/core-helper';
import { isSameTraveller, travellerName, type TravellerEntry } from './traveller-entry';

/**
 * Whether the booking goes on without those for whom nothing is chosen, who are named to the user: a
 * policy may have refused them, or they have been added since. `what` they lack: "航班".
 */
export async function mayGoWithout(all: readonly TravellerEntry[], what: string): Promise<boolean> {
  const travelling = all.filter(({ bookInfo }) => bookInfo);
  const left = all.filter((one) => !travelling.some((other) => isSameTraveller(one, other)));
  const names = new Set(left.map(travellerName).filter(Boolean));
  if (!names.size) return true;
  return CoreHelper.ask(`${[...names].join('、')}尚未选择${what}，本次不会为其预订。是否继续？`);
}
