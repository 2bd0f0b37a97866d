import { Component, computed } from '@angular/core';
import type { OrderInsuranceEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { insuranceSections } from '../base/detail-sections';
import { factsOf, joined, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { FlightDetailBase } from '../flights/flight-detail.base';
import { priceSlides } from '../price-popover/price-slide';
import { individualFlights } from './public-flight-orders';

const insuranceWords = {
  trip: '行程',
  id: '保单号',
  status: '保单状态',
  premium: '保费',
  detail: '保险说明',
};
const passengerWords = {
  name: '旅客姓名',
  document: '证件号码',
  phone: '联系电话',
  email: '联系邮箱',
};
const orderWords = {
  id: '订单编号',
  status: '订单状态',
  payment: '付款方式',
  orderedAt: '下单时间',
  completedAt: '完成时间',
  amount: '订单金额',
  paid: '已付金额:',
};

/** One flight order of an individual user. */
@Component({
  selector: 'app-public-order-flight-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: individualFlights }],
})
export class PublicOrderFlightDetailPage extends FlightDetailBase {
  protected override readonly sections = computed((): Section[] => {
    const ticket = this.selectedTicket();
    if (!ticket) return [];
    const tripOf = ({ AdditionKey }: OrderInsuranceEntity) => {
      const trip = ticket.OrderFlightTrips?.find(({ Key }) => Key === AdditionKey);
      const { TakeoffTime, FromCityName, ToCityName } = trip ?? {};
      return joined(TakeoffTime?.slice(0, 10), ' ', joined(FromCityName, '—', ToCityName));
    };
    return [
      this.flightSection(ticket, true),
      ...insuranceSections(this.facts.insurancesOf(ticket), '保险信息', insuranceWords, tripOf),
      ...this.passengerSections(ticket, '旅客信息', passengerWords),
      ...this.contactSections(),
      section(
        '订单信息',
        factsOf(orderWords, { ...this.orderValues(), amount: this.amount('应付明细', '含保险') }),
      ),
    ];
  });

  protected override async showPricePopover(): Promise<void> {
    const order = this.order();
    if (order)
      await this.showPrices(priceSlides(order, this.selectedFirst(order.OrderFlightTickets)));
  }
}

export const PublicOrderFlightDetailPageModule = screenRoutes(
  PublicOrderFlightDetailPage,
  StyleRouteGuard,
);
