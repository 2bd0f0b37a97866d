import { Component, computed } from '@angular/core';
import { amountText } from '~/core/helper/money';
import { OrderItemHelper } from '~/core/orders/order-item-helper';
import { OrderService } from '~/core/orders/order.service';
import type { OrderCarEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CompanyFees } from '../base/company-fees';
import { detailElements } from '../base/detail-elements';
import { approvalSections } from '../base/detail-sections';
import { ORDER_DETAIL_PROFILE, type OrderDetailProfile } from '../base/order-detail.base';
import { type CompanyRideValues, RideDetailBase } from '../rides/ride-detail.base';

const companyRides: OrderDetailProfile<OrderCarEntity> = { service: OrderService, tabs: () => [] };
const approvalWords = {
  approver: '审批人:',
  startedAt: '发起审批时间:',
  deadline: '审批截止时间:',
  decidedAt: '审批时间:',
};

/** The rides of a company user, with what his company wants to know of them. */
@Component({
  selector: 'app-tmc-order-car-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyRides }],
})
export class TmcCarOrderDetailPage extends RideDetailBase {
  private readonly fees = new CompanyFees(this.order);

  protected override readonly status = computed(() => String(this.order()?.Status ?? ''));
  protected override readonly sections = computed(() => [
    ...this.rideSections(true),
    ...this.contacts(),
    this.orderSection(this.companyValues()),
    ...approvalSections(this.approvals(), '审批记录', approvalWords),
  ]);

  private companyValues(): CompanyRideValues {
    const { TotalAmount, TotalCostAmount, OrderItems = [] } = this.order() ?? {};
    const isShown = this.fees.isShown();
    const fee = OrderItems.find(({ Tag }) => Tag === OrderItemHelper.CarOnlineFee)?.Amount;
    return {
      company: this.fees.company()?.Name,
      amount: isShown ? amountText(TotalAmount) : '',
      fare: amountText(TotalCostAmount),
      fee: isShown ? amountText(fee) : '',
    };
  }
}

export const TmcCarOrderDetailPageModule = screenRoutes(TmcCarOrderDetailPage, StyleRouteGuard);
