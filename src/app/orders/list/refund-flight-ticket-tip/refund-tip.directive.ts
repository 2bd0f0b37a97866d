import { Directive, inject, input } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import type { RefundInfo } from '~/core/orders/order-actions';
import type { FlightTicketView } from '../order-card-records';

export interface RefundChoice {
  IsVoluntary: boolean;
}

/** Asks twice before a flight ticket is refunded; dismissed with the answer, or with nothing. */
@Directive()
export abstract class RefundTip {
  readonly ticket = input.required<FlightTicketView>();
  /** What the refund costs, where that is known. */
  readonly fees = input<RefundInfo>();

  private readonly popovers = inject(PopoverController);
  private readonly asking = new SingleRun();

  /** The traveller's own wish, or what happened to the flight. */
  protected abstract isVoluntary(): boolean;

  /** Tapped twice, it asks once: a second question would answer the first with no. */
  protected async onVolunteer(): Promise<void> {
    await this.asking.run(() => this.confirm());
  }

  protected onCancel(): void {
    void this.popovers.dismiss();
  }

  private async confirm(): Promise<void> {
    const IsVoluntary = this.isVoluntary();
    const { CanAutoRefund, IsOffline } = this.fees() ?? {};
    const hint = IsVoluntary && !CanAutoRefund && !IsOffline ? '\n航司可能收取退票费' : '';
    const question = `请再次确认是否${IsVoluntary ? '' : '非'}自愿退票${hint}`;
    const isSure = await CoreHelper.alert(question, true, '确定', '取消');
    const choice: RefundChoice | undefined = isSure ? { IsVoluntary } : undefined;
    void this.popovers.dismiss(choice);
  }
}
