import { Component, computed } from '@angular/core';
import { OrderService } from '~/core/orders/order.service';
import type { OrderRentalCarEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { detailElements } from '../base/detail-elements';
import { orderValues, passengerValues, secondsOf } from '../base/detail-values';
import { factsOf, type Section, section } from '../base/facts';
import {
  ORDER_DETAIL_PROFILE,
  OrderDetailBase,
  type OrderDetailProfile,
} from '../base/order-detail.base';

const rentals: OrderDetailProfile<OrderRentalCarEntity> = {
  service: OrderService,
  tabs: () => [],
};
const carWords = {
  status: '车票状态',
  name: '汽车类型',
  number: '订单号',
  seat: '座位',
  from: '取车地址',
  to: '还车地址',
  takeTime: '取车时间',
  backTime: '还车时间',
};
const passengerWords = { name: '姓名', phone: '联系电话' };
const orderWords = {
  id: '订单编号:',
  status: '订单状态:',
  payment: '付款方式:',
  orderedAt: '下单时间:',
  completedAt: '完成时间:',
  amount: '订单金额:',
};

/** Rented cars: where they are taken and given back. */
@Component({
  selector: 'app-tmc-order-rentalcar-detail',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: rentals }],
})
export class TmcOrderRentalcarDetailPage extends OrderDetailBase<OrderRentalCarEntity> {
  protected override readonly status = computed(() => String(this.order()?.Status ?? ''));
  protected override readonly sections = computed((): Section[] => {
    const order = this.order() ?? {};
    const { OrderRentalCars = [], OrderPassengers = [], Status, TotalAmount: text } = order;
    const [first] = OrderPassengers;
    return [
      ...OrderRentalCars.flatMap((car) => [
        section('租车信息', factsOf(carWords, carValues(car))),
        ...(first ? [section('旅客信息', factsOf(passengerWords, passengerValues(first)))] : []),
      ]),
      section(
        '订单信息',
        factsOf(orderWords, {
          ...orderValues(this.orderDetail() ?? {}),
          status: Status,
          amount: { text, isPrice: true },
        }),
      ),
    ];
  });
}

const carValues = (car: OrderRentalCarEntity) => ({
  status: car.StatusName,
  name: car.VehicleName,
  number: car.TicketNo?.slice(0, 10),
  seat: car.VehicleSeat,
  from: car.TakeStore,
  to: car.BackStore,
  takeTime: secondsOf(car.TakeTime),
  backTime: secondsOf(car.BackTime),
});

export const TmcOrderRentalcarDetailPageModule = screenRoutes(TmcOrderRentalcarDetailPage);
