import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CarItem } from '~/orders/list/order-item/car-item.directive';

@Component({
  selector: 'app-car-item',
  imports: [AmountPipe],
  templateUrl: '../list/order-item/car-rows.html',
  styleUrl: '../list/order-item/car-rows.css',
})
export class PublicCarItemComponent extends CarItem {
  protected readonly texts = {
    number: '编号',
    amount: '金额',
    orderStatus: '',
    passenger: '旅客',
    carStatus: '',
    trip: '行程',
  };
}
