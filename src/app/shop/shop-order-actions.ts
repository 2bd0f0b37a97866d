import { inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsOrderEntity } from '~/core/records/shop';
import { payTypesOf, ShopOrderService } from './shop-order.service';

/**
 * What the user does with an order of the shop, one thing at a time. The screen shows afterwards what has
 * become of it. For the fields of screens.
 */
export class ShopOrderActions {
  private readonly service = inject(ShopOrderService);
  private readonly action = new SingleRun();

  /** True while something is under way. */
  readonly running = this.action.running;

  constructor(private readonly changed: () => unknown) {}

  async cancel({ Id }: MmsOrderEntity, question: string, ok: string): Promise<void> {
    await this.act(async () => {
      const asked = await this.service.cancelQuestion(Id, question);
      if (!(await CoreHelper.alert(asked, true, ok, '取消'))) return false;
      await this.service.cancelOrder(Id);
      await CoreHelper.alert('取消成功');
      return true;
    });
  }

  async sign({ Id }: MmsOrderEntity): Promise<void> {
    if (!(await CoreHelper.alert('确定要确认收货吗？', true, '确认', '取消'))) return;
    await this.act(async () => {
      const { Status, Message } = await this.service.confirmGoodsReceiving(Id);
      await CoreHelper.alert(Message || (Status ? '收货成功' : '操作失败'));
    });
  }

  pay({ Id, PayTypes }: MmsOrderEntity): Promise<void> {
    return this.act(async () => {
      const isPaid = await this.service.payOrders({
        orderIds: [Id],
        payTypes: payTypesOf(PayTypes),
        routePath: CoreHelper.Router.url.replace(/^\//, ''),
      });
      return isPaid !== undefined;
    });
  }

  /**
   * Cancels what nobody has paid in time. The order may have been paid elsewhere: the server knows. One
   * that a payment was begun for is left to the server, which may hear of the money late.
   */
  async expire({ Id }: MmsOrderEntity): Promise<void> {
    const { isPaying, isPaymentBegun } = this.service;
    try {
      const { Status } = await this.service.getOrderDetail(Id);
      if (Status === OrderStatusType.WaitPay && !isPaying() && !isPaymentBegun(Id))
        await this.service.cancelOrder(Id);
    } catch (failure) {
      console.error('Order out of time', failure); // the list shows how the order stands
    }
    this.changed();
  }

  /** Nothing is loaded anew when the action says false: nothing was done, or the page is being left. */
  private async act(action: () => Promise<boolean | void>): Promise<void> {
    await this.action.run(async () => {
      const isHere = await action().catch(async (failure) => {
        await CoreHelper.alert(failure);
      });
      if (isHere !== false) this.changed();
    });
  }
}
