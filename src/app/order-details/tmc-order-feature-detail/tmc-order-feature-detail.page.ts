import { Component, computed } from '@angular/core';
import { OrderService } from '~/core/orders/order.service';
import type { OrderTicket } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { orderValues } from '../base/detail-values';
import { factsOf, type Section, section } from '../base/facts';
import {
  ORDER_DETAIL_PROFILE,
  OrderDetailBase,
  type OrderDetailProfile,
} from '../base/order-detail.base';

const services: OrderDetailProfile<OrderTicket> = { service: OrderService, tabs: () => [] };
const orderWords = {
  id: '订单编号',
  status: '订单状态',
  amount: '总金额',
  payment: '付款方式',
};

/** An order for another service, whose content the server names itself. */
@Component({
  selector: 'app-tmc-order-feature-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: services }],
})
export class TmcOrderFeatureDetailPage extends OrderDetailBase<OrderTicket> {
  protected override readonly status = computed(() => String(this.order()?.Status ?? ''));
  protected override readonly sections = computed((): Section[] => {
    const { OrderDetails = [], Status, TotalAmount: text } = this.order() ?? {};
    return [
      section(
        '旅客信息',
        OrderDetails.map(({ Name: label = '', Content }) => ({ label, text: Content })),
      ),
      section(
        '基本信息',
        factsOf(orderWords, {
          ...orderValues(this.orderDetail() ?? {}),
          status: Status,
          amount: { text, isPrice: true },
        }),
      ),
    ];
  });
}

export const TmcOrderFeatureDetailPageModule = screenRoutes(
  TmcOrderFeatureDetailPage,
  StyleRouteGuard,
);
