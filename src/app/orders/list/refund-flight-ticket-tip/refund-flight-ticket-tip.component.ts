import { Component, computed, inject, input, signal } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { isAmount } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { RefundInfo } from '~/core/orders/order-actions';

export interface RefundChoice {
  IsVoluntary: boolean;
}

/** Asks why a flight ticket is refunded, twice; dismissed with the answer, or with nothing. */
@Component({
  selector: 'app-refund-flight-ticket-tip',
  imports: [Ionic],
  templateUrl: './refund-flight-ticket-tip.component.html',
  styleUrl: './refund-flight-ticket-tip.component.css',
})
export class RefundFlightTicketTipComponent {
  /** What the refund costs, where that is known. */
  readonly fees = input<RefundInfo>();

  private readonly popovers = inject(PopoverController);
  private readonly asking = new SingleRun();

  protected readonly voluntary = signal(true);
  /** A group ticket may come without an amount. */
  protected readonly hasFee = computed(
    () => !!this.fees()?.CanAutoRefund && isAmount(this.fees()?.RefundFee),
  );

  /** Tapped twice, it asks once: a second question would answer the first with no. */
  protected async onVolunteer(): Promise<void> {
    await this.asking.run(() => this.confirm());
  }

  protected onCancel(): void {
    void this.popovers.dismiss();
  }

  private async confirm(): Promise<void> {
    const IsVoluntary = this.voluntary();
    const question = `请再次确认是否${IsVoluntary ? '' : '非'}自愿退票`;
    const isSure = await CoreHelper.alert(question, true, '确定', '取消');
    const choice: RefundChoice | undefined = isSure ? { IsVoluntary } : undefined;
    void this.popovers.dismiss(choice);
  }
}
