import { computed, Directive, effect, signal } from '@angular/core';
import { readVariables } from '~/core/helper/variables';
import { isHeld } from '~/core/orders/order-rules';
import { OrderStatusType } from '~/core/records/order-enums';
import type {
  OrderEntity,
  OrderInsuranceEntity,
  OrderTrainTicketEntity,
} from '~/core/records/orders';
import { CompanyFees } from '../base/company-fees';
import type { HeldActions } from '../base/order-detail.base';
import { isPersonPay } from '../base/ticket-facts';
import { TrainDetailBase } from '../trains/train-detail.base';
import { companyStatus } from '../trains/train-values';

/** One train order of a company user, in every look. */
@Directive()
export abstract class TmcTrainDetailBase extends TrainDetailBase {
  protected readonly fees = new CompanyFees(this.order);
  /** The order that the server still wants money for; the next one shown is asked about anew. */
  private readonly dueId = signal<string | undefined>(undefined);

  protected override readonly held = computed((): HeldActions | undefined => {
    const order = this.order();
    if (!order || !this.payHoldTime()) return undefined;
    const isWaiting = order.Status === OrderStatusType.WaitPay || isHeld(this.tabs());
    const isOwn = isPersonPay(order);
    return { canPay: isOwn && isWaiting && order.Id === this.dueId(), canIssue: !isOwn };
  });

  constructor() {
    super();
    effect(() => {
      const order = this.order();
      if (order && isPersonPay(order)) void this.askForAmount(order);
    });
  }

  protected override statusOf(ticket: OrderTrainTicketEntity): string {
    return companyStatus(ticket);
  }

  protected override hasSeat({ Detail, SeatType }: OrderTrainTicketEntity): boolean {
    return !!(Detail || SeatType);
  }

  /** Its ticket names them. */
  protected override insurancesOf({ Variables }: OrderTrainTicketEntity): OrderInsuranceEntity[] {
    const keys = String(readVariables(Variables)['insuranceKeys'] ?? '').split(',');
    return (this.order()?.OrderInsurances ?? []).filter(({ Key }) => Key && keys.includes(Key));
  }

  /** Whoever cannot be told the amount is not asked to pay. */
  private async askForAmount(order: OrderEntity): Promise<void> {
    const { TotalPayAmount } = await this.orderService
      .getTotalPayAmount({ OrderId: order.Id }, false)
      .catch(() => ({ TotalPayAmount: 0 }));
    if (order === this.order()) this.dueId.set(Number(TotalPayAmount) > 0 ? order.Id : undefined);
  }
}
