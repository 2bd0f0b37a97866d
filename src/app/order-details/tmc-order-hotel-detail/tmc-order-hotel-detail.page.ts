import { Component, computed } from '@angular/core';
import { amountText } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { approvalSections } from '../base/detail-sections';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { companyHotels } from './hotel-orders';
import { TmcHotelOrderBase } from './tmc-hotel-order.base';

const hotelWords = {
  name: '',
  room: '房型名称',
  status: '酒店状态',
  booked: '',
  actual: '实际入离',
  address: '地址',
  payment: '支付方式',
  fare: '支付金额',
  invoice: '发票类型',
  phone: '酒店电话',
  rules: '',
};
const travellerWords = {
  name: '姓名',
  document: '证件号码',
  phone: '联系电话',
  email: '联系邮箱',
  expenseType: '费用类别',
  costCenter: '成本中心',
  organization: '组织架构',
  illegalPolicy: '违规',
  illegalReason: '违规原因',
  others: '其他入住人',
  numbers: '外部编号',
};
const orderWords = {
  id: '订单编号',
  affair: '事务号',
  status: '订单状态',
  payment: '付款方式',
  orderedAt: '下单时间',
  completedAt: '完成时间',
  amount: '应付金额',
  ownAmount: '个人支付',
};
const approvalWords = {
  type: '审批类型:',
  approver: '审批人',
  startedAt: '发起审批时间',
  deadline: '审批截止时间',
};

/** The default look, and the skin's. */
@Component({
  selector: 'app-tmc-order-hotel-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyHotels }],
})
export class TmcOrderHotelDetailPage extends TmcHotelOrderBase {
  protected override readonly sections = computed((): Section[] => {
    const hotel = this.selectedTicket();
    if (!hotel) return [];
    const ownAmount = Number(readVariables(this.order()?.Variables)['SelfPayAmount'] ?? 0);
    const costs = this.facts.costsOf(hotel);
    const traveller = this.travellerValues(hotel);
    return [
      section('酒店信息', factsOf(hotelWords, this.stayValues(hotel))),
      ...(traveller
        ? [
            {
              ...section(
                '旅客信息',
                factsOf(travellerWords, {
                  ...traveller,
                  ...costs,
                  // Whoever pays the rest himself has broken no rule.
                  ...(ownAmount && { illegalPolicy: '', illegalReason: '' }),
                  others: { people: hotel.CustomerName?.split('|')[1] },
                  numbers: this.facts.numbersOf({ Passenger: this.travellerOf(hotel) }),
                }),
              ),
              actions: this.noticeActions(hotel, { sms: '发送短信', email: '发送邮件' }),
            },
          ]
        : []),
      section(
        '订单信息',
        factsOf(orderWords, {
          ...this.orderValues(),
          affair: hotel.Id,
          amount: this.amount('应付明细'),
          ownAmount: `￥${amountText(ownAmount)}`,
        }),
      ),
      ...approvalSections(this.approvals(), '审批记录', approvalWords),
    ];
  });
}

export const TmcOrderHotelDetailPageModule = screenRoutes(TmcOrderHotelDetailPage, StyleRouteGuard);
