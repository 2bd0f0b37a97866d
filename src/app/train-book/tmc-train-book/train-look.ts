import type { BookLook } from '~/booking/parts/book-look';

/** In what the three looks of the booking screen differ. */
export interface TrainLook {
  readonly look: BookLook;
  readonly title: string;
  readonly failure: string;
  readonly retry: string;
  readonly total: string;
  /** The three ways to order: through the railway account, without it, as the change of a ticket. */
  readonly official: string;
  readonly direct: string;
  readonly change: string;
  /** Stands in their place when the company takes no orders. */
  readonly closed: string;
  readonly waiting: string;
  readonly payTypes: string;
  /** The price line by line, where it has other words. */
  readonly priceWords?: Readonly<Record<string, string>>;
  /** Asks once more before an order that is not issued at once. */
  readonly asksFirst?: boolean;
  /** Agents may save an order and have it issued later. */
  readonly savesForAgents?: boolean;
}

const chinese = {
  failure: '请求数据出错',
  retry: '点击重试',
  total: '总计:',
  official: '12306预订',
  direct: '提交订单',
  change: '改签预订',
  closed: '暂不能预订火车票',
  waiting: '正在预订中，请稍后...',
  payTypes: '支付方式',
};

export const plainLook: TrainLook = { ...chinese, look: 'default', title: '信息确认' };

export const qlvLook: TrainLook = {
  ...chinese,
  look: 'qlv',
  title: '确认信息',
  asksFirst: true,
  savesForAgents: true,
};

export const englishLook: TrainLook = {
  look: 'en',
  title: 'Confirmation information',
  failure: 'Error in request data',
  retry: 'Try click',
  total: 'Totel:',
  official: '12306 Book',
  direct: 'Submit',
  change: 'Exchange Book',
  closed: 'Trains can’t be ordered now',
  waiting: 'Booking in progress, please wait...',
  payTypes: 'Payment method:',
  priceWords: { 票价: 'Ticket Price', 服务费: 'Tax' },
};
