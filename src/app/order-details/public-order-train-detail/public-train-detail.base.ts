import { computed, Directive } from '@angular/core';
import { isHeld } from '~/core/orders/order-rules';
import type { HeldActions } from '../base/order-detail.base';
import { isPersonPay } from '../base/ticket-facts';
import { TrainDetailBase } from '../trains/train-detail.base';

/** One train order of an individual user, in every look. */
@Directive()
export abstract class PublicTrainDetailBase extends TrainDetailBase {
  protected override readonly held = computed((): HeldActions | undefined => {
    const order = this.order();
    if (!order || !this.payHoldTime() || !isHeld(this.tabs())) return undefined;
    const canPay = isPersonPay(order);
    return { canPay, canIssue: !canPay };
  });
}
