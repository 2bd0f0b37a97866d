import { Component, computed } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { contactSections } from '../base/detail-sections';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { contactWords, orderWords, ticketWords } from '../trains/train-words';
import { PublicTrainDetailBase } from './public-train-detail.base';
import { individualTrains } from './public-train-orders';

@Component({
  selector: 'app-public-order-train-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: individualTrains }],
})
export class PublicOrderTrainDetailPage extends PublicTrainDetailBase {
  protected readonly ticketWords: Readonly<Record<string, string>> = ticketWords;
  protected readonly passengerWords: Readonly<Record<string, string>> = {
    name: '姓名',
    documentAlone: '证件号码',
    phone: '联系电话',
  };

  protected override readonly sections = computed((): Section[] => {
    const ticket = this.selectedTicket();
    const values = { ...this.orderValues(), amount: this.amount('应付明细', '含保险') };
    return [
      ...(ticket
        ? [
            ...this.ticketSections(ticket, this.ticketWords),
            ...this.passengerSections(ticket, '旅客信息', this.passengerWords),
            ...contactSections(this.order() ?? {}, '联系人信息', contactWords),
          ]
        : []),
      section('订单信息', factsOf({ ...orderWords, paid: '已付金额:' }, values)),
    ];
  });
}

export const PublicOrderTrainDetailPageModule = screenRoutes(
  PublicOrderTrainDetailPage,
  StyleRouteGuard,
);
