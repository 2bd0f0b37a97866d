import { Directive, input } from '@angular/core';
import type { OrderView } from '../order-card-records';

/** The rides of an order. */
@Directive()
export abstract class CarItem {
  readonly order = input.required<OrderView>();
}
