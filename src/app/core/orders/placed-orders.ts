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

/** The question to who has ordered one of the wishes before, unless he has cancelled that in the app. */
export function repeatedQuestion(user: string, wishes: readonly string[]): string | undefined {
  const own = keptForms(user, wishes);
  const former = placed()
    .filter(({ wish }) => own.includes(wish))
    .at(-1);
  if (!former) return undefined;
  const time = minuteText(serverClock(former.at)).slice(-5);
  return `您在${time}已提交过该行程的订单（${former.orderId}）。仍要再次预订吗？`;
}

export function keepPlaced(user: string, wishes: readonly string[], orderId: string): void {
  const at = Date.now();
  keep([...placed(), ...keptForms(user, wishes).map((wish) => ({ wish, orderId, at }))]);
}

/** The order has been cancelled, or one ticket or room of it: then the others may still stand. */
export function forgetPlaced(cancelled: string, isPart = false): void {
  const others = placed().filter(({ orderId }) => orderId !== cancelled);
  if (!isPart || placed().length - others.length === 1) keep(others);
}
