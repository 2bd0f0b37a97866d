import { booleanAttribute, Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { type Amount, amountText } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import { BookingSheetComponent } from './booking-sheet.component';

addIcons({ closeOutline });

/** One line of a price: with an amount, or a caption for the lines below it. */
export interface PriceLine {
  text: string;
  amount?: Amount;
  /** What a line without an amount says at its end: a sum that another line holds, or that is paid elsewhere. */
  note?: string;
}

/** What one traveller's part of an order costs. */
export interface PriceEntry {
  title: string;
  /** The title names a person: page translation leaves it alone. */
  isName?: boolean;
  lines: PriceLine[];
}

/** The price of an order, traveller by traveller. */
@Component({
  selector: 'app-price-sheet',
  imports: [BookingSheetComponent, Ionic],
  template: `
    <app-booking-sheet label="价格明细" (away)="closed.emit()">
      <button type="button" class="ui-icon" aria-label="关闭" (click)="closed.emit()">
        <ion-icon name="close-outline" />
      </button>
      <div [class.is-row]="isRow()">
        @for (entry of entries(); track $index) {
          <section>
            <h2 class="ui-title" [class.notranslate]="entry.isName">{{ entry.title }}</h2>
            @for (line of entry.lines; track $index) {
              @if (line.amount === undefined) {
                <p class="ui-sub">
                  {{ line.text }}
                  @if (line.note) {
                    <span class="ui-num">{{ line.note }}</span>
                  }
                </p>
              } @else {
                <p>
                  <span>{{ line.text }}</span><b class="ui-num">{{ money(line.amount) }}</b>
                </p>
              }
            }
          </section>
        }
      </div>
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
    .ui-icon {
      position: sticky;
      z-index: 1;
      top: 0;
      float: right;
      margin: -12px -12px -12px 8px; /* no line but the title gives way */
    }
    section + section {
      margin-top: var(--app-space-16);
    }
    .is-row {
      display: flex;
      gap: var(--app-space-16);
      overflow-x: auto;
      scroll-snap-type: x mandatory;
    }
    .is-row > section {
      flex: 0 0 100%;
      margin: 0;
      scroll-snap-align: start;
    }
    .is-row > section:not(:only-child) {
      flex-basis: 90%;
    }
  `,
})
export class PriceSheetComponent {
  readonly entries = input.required<readonly PriceEntry[]>();
  /** The travellers stand side by side, not one below the other. */
  readonly isRow = input(false, { transform: booleanAttribute });
  /** Follows an amount; the sign "￥" stands before it. */
  readonly currency = input('元');
  /** The user tapped beside the sheet. */
  readonly closed = output();

  protected money(amount: Amount): string {
    const currency = this.currency();
    const text = amountText(amount);
    return currency === '￥' ? `${currency}${text}` : `${text}${currency}`;
  }
}
