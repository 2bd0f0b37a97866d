import { Component, inject, input, signal } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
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

  protected readonly voluntary = signal(true);

  protected async onVolunteer(): Promise<void> {
    const IsVoluntary = this.voluntary();
    const question = `请再次确认是否${IsVoluntary ? '' : '非'}自愿退票`;
    const isSure = await CoreHelper.alert(question, true, '确定', '取消');
    const choice: RefundChoice | undefined = isSure ? { IsVoluntary } : undefined;
    void this.popovers.dismiss(choice);
  }

  protected onCancel(): void {
    void this.popovers.dismiss();
  }
}
