import { add, isAmount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import type { OrderEntity, OrderItemEntity } from '~/core/records/orders';
import { isOwnMoney } from './order-rules';

/** One line of what the server itself says that a ticket costs. */
export interface TicketFee {
  Name?: string;
  Value?: number | string;
}

const isFee = ({ Tag }: OrderItemEntity): boolean => !!Tag?.endsWith('Fee');

/** Whether the order holds service fees that its company may keep from its staff: who pays himself sees all. */
export function hasCompanyFees({ TravelPayType, OrderItems, Variables }: OrderEntity): boolean {
  const payer = TravelPayType ?? readVariables(Variables)['TravelPayType'];
  return !isOwnMoney(Number(payer)) && !!OrderItems?.some(isFee);
}

/** The order as if it had no service fees: every screen then adds up to the same amounts. */
export function withoutFees(order: OrderEntity): OrderEntity {
  const { OrderItems = [], TotalAmount, PayAmount = 0 } = order;
  const fees = OrderItems.filter(isFee);
  const sum = add(...fees.map(({ Amount }) => Amount));
  const variables = order.VariablesObj ?? readVariables(order.Variables);
  const ofTickets = (variables['orderFees'] ?? {}) as Record<string, TicketFee[]>;
  const isHidden = ({ Name, Value }: TicketFee) =>
    fees.some((fee) => fee.Name === Name && Number(fee.Amount) === Number(Value));
  const orderFees = Object.entries(ofTickets).map(([id, lines]) => [
    id,
    lines.filter((line) => !isHidden(line)),
  ]);
  return {
    ...order,
    TotalAmount: isAmount(TotalAmount) ? add(TotalAmount, -sum) : undefined,
    PayAmount: Math.max(0, add(PayAmount, -sum)),
    OrderItems: OrderItems.filter((item) => !isFee(item)),
    VariablesObj: { ...variables, orderFees: Object.fromEntries(orderFees) },
  };
}
