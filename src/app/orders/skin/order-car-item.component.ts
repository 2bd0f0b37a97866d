import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CarItem } from '~/orders/list/order-item/car-item.directive';

@Component({
  selector: 'app-order-car-item',
  imports: [AmountPipe],
  templateUrl: '../list/order-item/car-rows.html',
  styleUrl: '../list/order-item/car-rows.css',
})
export class OrderCarItemComponent extends CarItem {
  protected readonly texts = {
    number: '编号',
    amount: '金额',
    orderStatus: '订单状态：',
    passenger: '旅客',
    carStatus: '用车状态：',
    trip: '行程',
  };
}
