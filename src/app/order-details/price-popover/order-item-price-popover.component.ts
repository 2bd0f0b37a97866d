/*
 * Shows price slides in a slider. The Chinese class is the base, and the English one overrides
 * just the number label and the wording of the status. Both share one template, so what it reads
 * has to exist in the base class.
 */
import { Component, input, signal } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { TouchSlider } from '~/widgets/touch-slider/touch-slider.component';
import type { PriceSlide } from './price-slide';

/** What an order costs, ticket by ticket. */
@Component({
  selector: 'app-order-item-price-popover',
  imports: [AmountPipe, TouchSlider],
  templateUrl: './order-item-price-popover.component.html',
  styleUrl: './order-item-price-popover.component.css',
})
export class OrderItemPricePopoverComponent {
  readonly slides = input.required<readonly PriceSlide[]>();

  protected readonly activeIdx = signal(0);
  /**
   * The wider type is needed: without it the field would have its own text as its type and refuse
   * the English label in the subclass.
   */
  protected readonly numberLabel: string = '事务号';

  protected statusText(name: string): string {
    return name;
  }
}

/** For English users; the labels of the amounts stay Chinese. */
@Component({
  selector: 'app-order-item-price-popover_en',
  imports: [AmountPipe, TouchSlider],
  templateUrl: './order-item-price-popover.component.html',
  styleUrl: './order-item-price-popover.component.css',
})
export class OrderItemPricePopoverEnComponent extends OrderItemPricePopoverComponent {
  protected override readonly numberLabel = 'Affair No';

  /**
   * A status without 预订成功 in it passes unchanged.
   */
  protected override statusText(name: string): string {
    return name.replace('预订成功', 'Book success');
  }
}
