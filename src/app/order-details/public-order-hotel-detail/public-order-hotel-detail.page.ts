import { Component, computed } from '@angular/core';
import type { OrderHotelEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { individualHotels, PublicHotelOrderBase } from './public-hotel-order.base';

const hotelWords = {
  name: '',
  room: '房型名称',
  status: '酒店状态',
  booked: '',
  actual: '实际入离',
  address: '地址',
  fare: '支付金额',
  phone: '酒店电话',
  rules: '',
};
const travellerWords = { name: '联系人', phone: '联系电话', email: '联系邮箱', guests: '入住人' };
const orderWords = {
  id: '订单编号:',
  affair: '事务号',
  status: '订单状态:',
  payment: '付款方式:',
  orderedAt: '下单时间:',
  completedAt: '完成时间:',
  amount: '应付金额:',
  paidEn: '个人支付:',
};

/** Every room of the order, one after the other, each with the order's own data. */
@Component({
  selector: 'app-public-order-hotel-detail, app-public-order-hotel-detail_df',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [
    { provide: ORDER_DETAIL_PROFILE, useValue: { ...individualHotels, isUntabbed: true } },
  ],
})
export class PublicOrderHotelDetailPage extends PublicHotelOrderBase {
  protected override readonly status = computed(() => this.orderValues().status);
  protected override readonly sections = computed(() =>
    this.tabs().flatMap((hotel) => this.sectionsOf(hotel)),
  );

  private sectionsOf(hotel: OrderHotelEntity): Section[] {
    const guests = this.tabs()
      .flatMap(({ CustomerName, ChildrenName }) => [CustomerName, ChildrenName])
      .filter(Boolean)
      .join('\n');
    const traveller = this.travellerValues(hotel);
    return [
      section('酒店信息', factsOf(hotelWords, this.stayValues(hotel))),
      ...(traveller
        ? [
            section(
              '旅客信息',
              factsOf(travellerWords, { ...traveller, guests: { people: guests } }),
            ),
          ]
        : []),
      section(
        '订单信息',
        factsOf(orderWords, {
          ...this.orderValues(),
          affair: hotel.Id,
          amount: this.amount('应付明细'),
        }),
      ),
    ];
  }
}

export const PublicOrderHotelDetailPageModule = screenRoutes(
  PublicOrderHotelDetailPage,
  StyleRouteGuard,
);
