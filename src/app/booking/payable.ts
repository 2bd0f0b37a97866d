import { DestroyRef, inject, signal } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { type Polling, pollUntil } from '~/core/time/poll';
import { within } from '~/core/time/within';

/** Who has ordered is not held up by lost answers: he can pay from his orders. */
const patience = 60_000;

export interface PaymentWay extends Omit<Polling, 'screen'> {
  /** Missing where the next screen has the order paid. */
  readonly pay?: () => Promise<boolean>;
  /** Whether the user hears why there is nothing to pay yet. */
  readonly isTold: boolean;
}

/** The payment of an order just made, which the server has to release first. For the fields of services. */
export class Payable {
  private readonly screen = inject(DestroyRef);

  /** Whether the order can be paid is being asked. */
  readonly isChecking = signal(false);

  /** Has the order paid, if that is due now. */
  async settle({ HasTasks }: BookReply, { pay, isTold, ...polling }: PaymentWay): Promise<boolean> {
    const { getBookTicketWaitingTip, getBookTicketWaitingApprovToPayTip } = LanguageHelper.Order;
    if (!(await this.isReleased(polling))) {
      if (isTold) await CoreHelper.alert(getBookTicketWaitingTip(true), true);
      return false;
    }
    if (isTold && HasTasks) {
      await CoreHelper.alert(getBookTicketWaitingApprovToPayTip(), true);
      return false;
    }
    try {
      return !!(await pay?.());
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }

  private async isReleased(polling: Omit<Polling, 'screen'>): Promise<boolean> {
    this.isChecking.set(true);
    try {
      const released = pollUntil({ ...polling, screen: this.screen });
      return await within(patience, released, () => false);
    } finally {
      this.isChecking.set(false);
    }
  }
}
