import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { minuteText, serverClock } from '~/core/helper/dates';
import { digestOf } from './unanswered-orders';

/** An order that has been made, under one of its wishes and its user: others on the phone hear nothing of it. */
interface PlacedOrder {
  readonly wish: string;
  readonly orderId: string;
  readonly at: number;
}

/** Whoever orders the same later on has a reason. */
const lifetime = 6 * 3_600_000;

const keptForms = (user: string, wishes: readonly string[]): string[] =>
  wishes.map((wish) => digestOf(JSON.stringify([user, wish])));

const placed = (): PlacedOrder[] =>
  CoreHelper.getStorage<PlacedOrder[]>(SmallKeys.placedOrders, []).filter(
    ({ at }) => Date.now() - at < lifetime,
  );

const keep = (orders: readonly PlacedOrder[]): void =>
  CoreHelper.setStorage(SmallKeys.placedOrders, orders.length ? orders.slice(-100) : null);

/** The question to who has ordered one of the wishes before, about the last order that still holds. */
export async function repeatedQuestion(
  user: string,
  wishes: readonly string[],
  holds: (orderId: string) => Promise<boolean>,
): Promise<string | undefined> {
  const own = keptForms(user, wishes);
  const former = placed().filter(({ wish }) => own.includes(wish));
  const times = new Map(former.map(({ orderId, at }) => [orderId, at]));
  for (const [orderId, at] of [...times].reverse()) {
    if (!(await holds(orderId))) continue;
    const time = minuteText(serverClock(at)).slice(-5);
    return `您在${time}已提交过该行程的订单（${orderId}）。仍要再次预订吗？`;
  }
  return undefined;
}

export function keepPlaced(user: string, wishes: readonly string[], orderId: string): void {
  const at = Date.now();
  keep([...placed(), ...keptForms(user, wishes).map((wish) => ({ wish, orderId, at }))]);
}
