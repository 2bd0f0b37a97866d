import { Component, computed } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { approvalSections } from '../base/detail-sections';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { companyFlights } from './flight-orders';
import { TmcOrderFlightDetailPageBase } from './tmc-order-flight-detail.base';

const passengerWords = {
  name: '旅客姓名',
  document: '证件号码',
  phone: '联系电话',
  email: '联系邮箱',
  costCenter: '成本中心',
  organization: '组织架构',
  expenseType: '费用类别',
  illegalPolicy: '违规内容',
  illegalReason: '违规原因',
};
const orderWords = {
  id: '订单编号',
  status: '订单状态',
  payment: '付款方式',
  orderedAt: '下单时间',
  completedAt: '完成时间',
  amount: '订单金额',
  paid: '已付金额',
};
const approvalWords = {
  type: '审批类型:',
  approver: '审批人:',
  startedAt: '发起时间:',
  deadline: '截止时间:',
  decidedAt: '审批时间:',
};

/** The default look, and the skin's. */
@Component({
  selector: 'app-tmc-order-flight-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyFlights }],
})
export class TmcOrderFlightDetailPage extends TmcOrderFlightDetailPageBase {
  protected override readonly sections = computed((): Section[] => {
    const ticket = this.selectedTicket();
    if (!ticket) return [];
    const values = this.orderValues();
    return [
      this.flightSection(ticket, false),
      ...this.passengerSections(ticket, '旅客信息', passengerWords),
      ...this.contactSections(),
      section('订单信息', [
        ...factsOf(orderWords, {
          ...values,
          paid: Number(this.order()?.PayAmount) ? values.paid : '',
          amount: this.order()?.Type === 'Flight' ? this.amount('应付明细', '含保险') : undefined,
        }),
        ...this.fees.hotelRows('服务费:'),
        ...factsOf({ numbers: '外部编号' }, { numbers: this.facts.numbersOf(ticket) }),
      ]),
      ...approvalSections(this.approvals(), '审批记录', approvalWords),
    ];
  });
}

export const TmcOrderFlightDetailPageModule = screenRoutes(
  TmcOrderFlightDetailPage,
  StyleRouteGuard,
);
