import {
  booleanAttribute,
  Component,
  inject,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { OrderItemBase } from './order-item.base';

/** One kind of content of an order: its number and status above, the amount and buttons below. */
@Component({
  selector: 'app-order-block',
  imports: [AmountPipe, Ionic],
  templateUrl: './order-block.component.html',
  styleUrl: './order-block.component.css',
  encapsulation: ViewEncapsulation.None, // the styles reach what the blocks put in
  host: { class: 'ui-card ui-order' },
})
export class OrderBlockComponent {
  readonly icon = input.required<string>();
  /** Between a label and its value. */
  readonly colon = input('');
  readonly hasAmountLabel = input(false);
  /** What it holds is cancelled piece by piece. */
  readonly isKept = input(false, { transform: booleanAttribute });
  /** The user wants to cancel the order. */
  readonly abolish = output<Event>();

  protected readonly card = inject(OrderItemBase);
  protected readonly order = this.card.order;
}
