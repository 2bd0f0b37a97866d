import { computed, Directive } from '@angular/core';
import { add, amountText } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import { OrderItemHelper } from '~/core/orders/order-item-helper';
import { OrderStatusType } from '~/core/records/order-enums';
import type { OrderCarEntity } from '~/core/records/orders';
import { orderValues, secondsOf } from '../base/detail-values';
import { contactSections } from '../base/detail-sections';
import { type Fact, factsOf, joined, type Section, section } from '../base/facts';
import { OrderDetailBase } from '../base/order-detail.base';

const rideWords = { way: '', from: '实际出发时间', to: '实际到达时间' };
const contactWords = { kind: '类型', name: '姓名', email: '邮箱', phone: '电话' };
const travelWords = {
  illegalPolicy: '违规',
  illegalReason: '违规原因',
  costCenter: '成本中心',
  numbers: '外部编号',
  exception: '异常消息',
};
const orderWords = {
  id: '订单编号',
  affair: '事务号',
  company: '集团名称',
  amount: '应付金额',
  fare: '车费金额',
  fee: '服务费',
  others: '其他费用',
  ownAmount: '个人支付金额',
  paid: '已付金额',
  status: '订单状态',
  channel: '订单来源',
  payment: '付款方式',
};

/** What only a company's order of rides tells. */
export interface CompanyRideValues {
  readonly company?: string;
  readonly amount?: string;
  readonly fare?: string;
  readonly fee?: string;
}

/** One order of rides, each with its own way and its own traveller. */
@Directive()
export abstract class RideDetailBase extends OrderDetailBase<OrderCarEntity> {
  /** The rows of one ride that its traveller's company wants to know. */
  protected travelRows(car: OrderCarEntity): Fact[] {
    return factsOf(travelWords, {
      ...this.facts.costsOf(car),
      numbers: orderValues(this.orderDetail() ?? {}).numbers,
      exception: String(readVariables(car.Variables)['ExceptionMessage'] ?? ''),
    });
  }

  protected rideSections(isCompany: boolean): Section[] {
    const { OrderCars: cars = [], OrderPassengers: people = [] } = this.order() ?? {};
    return cars.flatMap((car) => [
      section(
        isCompany && car.StatusName ? `用车信息(${car.StatusName})` : '用车信息',
        factsOf(rideWords, {
          way: { text: joined(car.ActualFromAddress, ' — ', car.ActualToAddress), isStrong: true },
          from: secondsOf(car.FromTime),
          to: secondsOf(car.ArriveTime),
        }),
      ),
      section(
        '乘客信息',
        ...people.map(({ Name }) => [
          ...factsOf({ name: '姓名' }, { name: { people: Name } }),
          ...(isCompany ? this.travelRows(car) : []),
        ]),
      ),
    ]);
  }

  protected readonly contacts = computed(() =>
    contactSections(this.order() ?? {}, '联系信息', contactWords),
  );

  protected orderSection(company: CompanyRideValues = {}): Section {
    const detail = this.orderDetail() ?? {};
    const { Order: order = {}, TravelType = '', TravelPayType = '' } = detail;
    const { id, status } = orderValues(detail);
    const [first] = order.OrderCars ?? [];
    const isDue = order.Status === OrderStatusType.WaitPay;
    const others = (order.OrderItems ?? []).filter(
      ({ Key, Tag }) => Key === first?.Key && Tag === OrderItemHelper.CarItem,
    );
    return section(
      '订单信息',
      factsOf(orderWords, {
        ...company,
        id,
        affair: first?.Id,
        others: first && amountText(add(...others.map(({ Amount }) => Amount))),
        ownAmount: amountText(first?.PersonPayAmount),
        paid: amountText(order.PayAmount),
        status: {
          text: status,
          button: isDue ? { text: '现在去支付', act: () => void this.onPay() } : undefined,
        },
        channel: order.Channel,
        payment: `${TravelType}-${TravelPayType}`,
      }),
    );
  }
}
