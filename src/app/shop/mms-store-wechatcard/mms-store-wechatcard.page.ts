import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { OrderPlacing } from '~/core/orders/order-placing';
import { OrderStatusType } from '~/core/records/order-enums';
import type { GoodsPoints, PurchaseEntity } from '~/core/records/shop';
import { MmsClientGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { readQuery, takeReturned } from '../read-query';
import { ShopApi, type ShopFlags } from '../shop-api.service';
import { shopChannel } from '../shop-channel';
import { payTypesOf, ShopOrderService } from '../shop-order.service';

const fields = [
  ['Name', '姓名', 'text'],
  ['Mobile', '电话', 'tel'],
  ['Company', '公司', 'text'],
  ['Title', '职位', 'text'],
  ['Telphone', '固话', 'tel'],
  ['Email', '邮箱', 'email'],
  ['Address', '地址', 'text'],
] as const;

type Card = Partial<
  Record<(typeof fields)[number][0] | 'PartnerId' | 'GoodsId' | 'OrderId', string>
>;

/** The card as a picture, as Base64. */
interface Drawn {
  readonly FileValue?: string;
  readonly Message?: string;
}

const { WaitPay, Cancel } = OrderStatusType;

/** Sells a business card as a picture, for points or money. */
@Component({
  selector: 'app-mms-store-wechatcard',
  imports: [AmountPipe, Ionic, BackButtonComponent],
  templateUrl: './mms-store-wechatcard.page.html',
  styles: `
    .ways {
      display: grid;
      gap: var(--app-space-8);
    }
    img {
      display: block;
      width: 100%;
    }
  `,
})
export class MmsStoreWechatcardPage {
  private readonly shop = inject(ShopApi);
  private readonly orderService = inject(ShopOrderService);
  private readonly placing = new OrderPlacing();

  protected readonly fields = fields;
  protected readonly card = signal<Card>({});
  /** Bought, and perhaps not paid yet: it is paid before another one is bought. Another card is not it. */
  private readonly bought = linkedSignal<string, PurchaseEntity | undefined>({
    source: computed(() => JSON.stringify(this.card())),
    computation: () => undefined,
  });
  protected readonly price = signal<GoodsPoints>({});
  protected readonly hasPrice = computed(() => !!Number(this.price().Price || 0));
  protected readonly fileValue = signal('');
  protected readonly failure = signal('');
  protected readonly action = new SingleRun();

  constructor() {
    entered((query, why) => why !== 'returned' && void this.open(query));
  }

  protected change(field: keyof Card, value?: string | null): void {
    this.card.update((card) => ({ ...card, [field]: value || undefined }));
  }

  /** Pays with points. */
  protected onUse(): Promise<void> {
    const isHere = stillHere();
    return this.act(async () => {
      this.checkName();
      if (!(await CoreHelper.ask(`确定使用${this.price().Amount}积分兑换名片吗？`))) return;
      const drawn = await this.place<Drawn>('Use', isHere);
      if (drawn && !drawn.FileValue) throw drawn.Message || '积分已使用，但未收到名片图片';
      this.show(drawn);
    });
  }

  protected onBuy(): Promise<void> {
    return this.act(async () => {
      this.checkName();
      const bought = this.bought() ?? (await this.buy());
      const id = bought?.Orders?.[0]?.Id;
      if (!id) return;
      const status = await this.statusOf(id);
      if (status === Cancel) return this.bought.set(undefined);
      if (status === WaitPay) {
        const isPaid = await this.orderService.payOrders({
          orderIds: bought.Orders!.map(({ Id }) => Id),
          payTypes: payTypesOf(bought.PayTypes),
          routePath: `mms-store-wechatcard?orderId=${id}`,
          // Who turns back there would find an empty form, and buy another card.
          leaving: () => this.orderService.openOrders(WaitPay),
        });
        if (isPaid === undefined) return;
        if (!isPaid && (await this.statusOf(id)) === WaitPay) return;
      }
      this.change('OrderId', id);
      await this.draw();
    });
  }

  /** The card of an order that is paid. */
  protected async draw(): Promise<void> {
    this.failure.set('');
    try {
      this.show(await this.shop.send<Drawn | null>(...this.request('Create')));
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  private async buy(): Promise<PurchaseEntity | undefined> {
    const reply = await this.place<PurchaseEntity>('Buy');
    if (reply?.Tip) void CoreHelper.alert(reply.Tip);
    if (reply && !(reply.PayTypes?.length && reply.Orders?.length)) {
      await CoreHelper.open('mms-order-list', { status: WaitPay });
      return undefined;
    }
    this.bought.set(reply);
    return reply;
  }

  private checkName(): void {
    if (!this.card().Name?.trim()) throw '请填写姓名';
  }

  private async statusOf(id: string): Promise<string> {
    return (await this.orderService.getOrderDetail(id)).Status;
  }

  /** Spends points or makes an order; neither is repeated unasked when no answer came. */
  private async place<T extends Drawn | PurchaseEntity>(
    action: 'Use' | 'Buy',
    isHere?: () => boolean,
  ): Promise<T | undefined> {
    const { GoodsId, Name } = this.card();
    let made: T | undefined;
    await this.placing.place<T>(
      {
        wishes: [`shop card ${GoodsId} ${Name}`],
        send: () => this.shop.order(...this.request(action)),
        isMade: () => true,
        follow: (reply) => (made = reply),
      },
      isHere,
    );
    return made;
  }

  private request(action: 'Use' | 'Buy' | 'Create'): [string, object, ShopFlags] {
    const data = { ...this.card(), Channel: shopChannel() };
    return [`MmsApiStoreUrl-WechatCard-${action}`, data, { IsShowLoading: true }];
  }

  private show(reply?: Drawn | null): void {
    if (reply?.FileValue) this.fileValue.set(`data:image/jpeg;base64,${reply.FileValue}`);
  }

  private async act(action: () => Promise<void>): Promise<void> {
    try {
      await this.action.run(action);
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private async open(query: Params): Promise<void> {
    for (const [field, name] of [
      ['PartnerId', 'partnerId'],
      ['GoodsId', 'goodsId'],
      ['OrderId', 'orderId'],
    ] as const) {
      const value = takeReturned('mms-store-wechatcard', name) || readQuery(query, name);
      if (value) this.change(field, value);
    }
    const { GoodsId, OrderId } = this.card();
    if (OrderId) await this.draw();
    else if (GoodsId) await this.act(() => this.loadPrice(GoodsId));
  }

  private async loadPrice(goodsId: string): Promise<void> {
    const goods = await this.shop.getGoodDetail(goodsId);
    if (goodsId === this.card().GoodsId) this.price.set(goods?.Integral ?? {});
  }
}

export const MmsStoreWechatcardPageModule = screenRoutes(MmsStoreWechatcardPage, MmsClientGuard);
