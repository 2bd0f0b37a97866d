import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CarItem } from '~/orders/list/order-item/car-item.directive';

@Component({
  selector: 'app-car-item-en',
  imports: [AmountPipe],
  templateUrl: '../list/order-item/car-rows.html',
  styleUrl: '../list/order-item/car-rows.css',
})
export class CarItemEnComponent extends CarItem {
  protected readonly texts = {
    number: 'Odd No.',
    amount: 'Amount',
    orderStatus: '',
    passenger: 'Passenger',
    carStatus: '',
    trip: 'Trip',
  };
}
