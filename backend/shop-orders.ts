// The orders of the shop, as the buyer's list shows them.
import { at, day } from './dates.ts';
import type { Call } from './methods.ts';

interface Row {
  Id: string;
  Name: string;
  Count: number;
  ImageUrl: string;
  SettleAmount: number;
}

export interface ShopOrder {
  Id: string;
  Status: string;
  StatusName: string;
  HoldTime?: number;
  TotalAmount: number;
  PayAmount: number;
  ProductAmount: number;
  FreightAmount: number;
  Remark?: string;
  InsertTime: string;
  IsShowPay: boolean;
  PayTypes: { Text: string; Name: string }[];
  OrderProducts: {
    Id: string;
    Name: string;
    Price: number;
    Count: number;
    ImageUrl: string;
    GoodsNumber?: string;
    ProductNumber?: string;
  }[];
}

export const shopOrdersOf = ({ session, account }: Call): ShopOrder[] =>
  session.state(`shop orders of ${account.Id}`, () => []);

interface Bought {
  Goods: Row[];
  Products: Row[];
}

/** Adds what has just been bought; without anything due it is paid. */
export function addShopOrder(
  call: Call,
  { Goods, Products }: Bought,
  { due, freight, remark }: { due: number; freight: number; remark?: string },
): ShopOrder {
  const orders = shopOrdersOf(call);
  const rows = [...Goods, ...Products];
  const status = due ? '等待支付' : '等待发货';
  const order: ShopOrder = {
    Id: `M${Date.now()}${orders.length}`,
    Status: status,
    StatusName: status,
    HoldTime: due ? 1800 : undefined,
    TotalAmount: due,
    PayAmount: 0,
    ProductAmount: rows.reduce((sum, { SettleAmount }) => sum + SettleAmount, 0),
    FreightAmount: freight,
    Remark: remark,
    InsertTime: at(day(0), new Date().toTimeString().slice(0, 5)),
    IsShowPay: due > 0,
    PayTypes: [
      { Text: '支付宝', Name: 'Alipay' },
      { Text: '微信支付', Name: 'Wechatpay' },
    ],
    OrderProducts: rows.map(({ Id, Name, Count, ImageUrl, SettleAmount }, i) => ({
      Id: String(i + 1),
      Name,
      Price: SettleAmount / Count,
      Count,
      ImageUrl,
      ...(i < Goods.length
        ? { GoodsNumber: Id }
        : { GoodsNumber: Id.slice(0, -2), ProductNumber: Id }),
    })),
  };
  orders.unshift(order);
  return order;
}
