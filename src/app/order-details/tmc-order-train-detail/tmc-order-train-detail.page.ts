import { Component, computed } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { approvalSections, contactSections } from '../base/detail-sections';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { contactWords, orderWords, ticketWords } from '../trains/train-words';
import { TmcTrainDetailBase } from './tmc-train-detail.base';
import { companyTrains } from './train-orders';

const passengerWords = {
  name: '姓名',
  document: '证件号码',
  expenseType: '费用类别',
  phone: '联系电话',
  email: '邮箱',
  costCenter: '成本中心',
  organization: '组织架构',
  illegalPolicy: '违规内容',
  illegalReason: '违规原因',
};
const approvalWords = {
  approver: '审批人:',
  startedAt: '发起审批时间:',
  deadline: '审批截止时间:',
};

/** The default look, and the skin's. */
@Component({
  selector: 'app-tmc-order-train-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyTrains }],
})
export class TmcOrderTrainDetailPage extends TmcTrainDetailBase {
  protected override readonly sections = computed((): Section[] => {
    const ticket = this.selectedTicket();
    const values = { ...this.orderValues(), amount: this.amount('应付明细', '含保险') };
    return [
      ...(ticket
        ? [
            ...this.ticketSections(ticket, ticketWords),
            ...this.passengerSections(ticket, '旅客信息', passengerWords),
            ...contactSections(this.order() ?? {}, '联系人信息', contactWords),
          ]
        : []),
      section('订单信息', [
        ...factsOf(orderWords, values),
        ...this.fees.hotelRows('服务费:'),
        ...factsOf({ numbers: '外部编号' }, { numbers: ticket && this.facts.numbersOf(ticket) }),
      ]),
      ...approvalSections(this.approvals(), '审批记录', approvalWords),
    ];
  });
}

export const OrderTrainDetailPageModule = screenRoutes(TmcOrderTrainDetailPage, StyleRouteGuard);
