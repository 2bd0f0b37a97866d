import { Component, inject, input, OnInit, signal } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { OrderEntity, OrderPassengerEntity } from '~/core/records/orders';
import { OrderService } from '~/core/orders/order.service';
import type { RepushItem, RepushLinkman } from '~/core/orders/order-actions';
import { RepushLinkmanModalComponent } from './repush-linkman-modal.component';

type PassengerId = string | undefined;

/**
 * Sends an order's notices to the customer's own system again: for the ticked travellers, each to the
 * booker or to a colleague.
 */
@Component({
  selector: 'app-train-order-repush-popover',
  imports: [Ionic],
  templateUrl: './train-order-repush-popover.component.html',
  styleUrl: './train-order-repush-popover.component.css',
})
export class TrainOrderRepushPopover implements OnInit {
  private readonly orderService = inject(OrderService);
  private readonly popovers = inject(PopoverController);
  private readonly overlays = inject(Overlays);

  readonly order = input.required<OrderEntity>();

  protected readonly orderPassengers = signal<readonly OrderPassengerEntity[]>([]);
  protected readonly linkmans = signal<ReadonlyMap<PassengerId, RepushLinkman>>(new Map());
  protected readonly sending = new SingleRun();
  /** Whose notices go out. */
  private readonly chosen = new Set<PassengerId>();

  async ngOnInit(): Promise<void> {
    const { OrderPassengers = [] } = await this.orderService
      .getOrderPassengersInfo(this.order().Id ?? '')
      .catch(() => ({ OrderPassengers: [] }));
    this.orderPassengers.set(OrderPassengers);
  }

  protected handleCheck({ Id }: OrderPassengerEntity, isChecked: boolean): void {
    if (isChecked) this.chosen.add(Id);
    else this.chosen.delete(Id);
  }

  /** Whoever gets a contact is sent as well, ticked or not. */
  protected async handleSelectChange({ Id }: OrderPassengerEntity): Promise<void> {
    const linkman = await this.overlays.modal<RepushLinkmanModalComponent, RepushLinkman>(
      RepushLinkmanModalComponent,
      {},
      { cssClass: 'ui-sheet' },
    );
    if (!linkman) return;
    this.linkmans.update((held) => new Map(held).set(Id, linkman));
    this.chosen.add(Id);
  }

  protected async handleConfirmRepush(): Promise<void> {
    await this.sending.run(async () => {
      if (!this.chosen.size) return void CoreHelper.alert('请选择旅客');
      try {
        const { Message } = await this.orderService.confirmRepushSubmit(this.items());
        await this.popovers.dismiss();
        void CoreHelper.alert(Message);
      } catch (failure) {
        void CoreHelper.alert(failure);
      }
    });
  }

  private items(): RepushItem[] {
    return [...this.chosen].map((PassengerId) => {
      const { Name = '', Account } = this.linkmans().get(PassengerId) ?? {};
      return {
        OrderId: this.order().Id ?? '',
        PassengerId,
        LinkmanId: Account?.Id ?? '',
        LinkmanName: Name,
        LinkmanMobile: Account?.Mobile ?? '',
      };
    });
  }
}
