import { Component, input, output } from '@angular/core';
import type { Amount } from '~/core/helper/money';
import { BookingSheetComponent } from './booking-sheet.component';

/** One line of a price: with an amount, or a caption for the lines below it. */
export interface PriceLine {
  text: string;
  amount?: Amount;
}

/** What one traveller's part of an order costs. */
export interface PriceEntry {
  title: string;
  lines: PriceLine[];
}

/** The price of an order, traveller by traveller. */
@Component({
  selector: 'app-price-sheet',
  imports: [BookingSheetComponent],
  template: `
    <app-booking-sheet (away)="closed.emit()">
      @for (entry of entries(); track $index) {
        <h2 class="ui-title">{{ entry.title }}</h2>
        @for (line of entry.lines; track $index) {
          @if (line.amount === undefined) {
            <p class="ui-sub">{{ line.text }}</p>
          } @else {
            <p>
              <span>{{ line.text }}</span><b class="ui-num">{{ line.amount }}元</b>
            </p>
          }
        }
      }
    </app-booking-sheet>
  `,
  host: { slot: 'fixed' },
  styles: `
    :host {
      position: absolute;
      inset: 0;
    }
    p {
      display: flex;
      justify-content: space-between;
      gap: var(--app-space-12);
      margin: var(--app-space-8) 0 0;
    }
    p + h2 {
      margin-top: var(--app-space-16);
    }
  `,
})
export class PriceSheetComponent {
  readonly entries = input.required<readonly PriceEntry[]>();
  /** The user tapped beside the sheet. */
  readonly closed = output();
}
