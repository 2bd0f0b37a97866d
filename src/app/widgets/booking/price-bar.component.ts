import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { Amount } from '~/core/helper/money';

addIcons({ chevronDown, chevronUp });

/** The foot of a booking screen: the total, which opens its details, and the buttons placed in it. */
@Component({
  selector: 'app-price-bar',
  imports: [AmountPipe, Ionic],
  template: `
    <button
      type="button"
      [disabled]="!hasDetails()"
      [attr.aria-expanded]="isOpen()"
      (click)="toggled.emit()"
    >
      <span>
        {{ label() }}<span class="ui-price is-big"><small>￥</small>{{ total() | amount }}</span>
      </span>
      @if (hasDetails()) {
        <span class="ui-more">
          明细<ion-icon [name]="isOpen() ? 'chevron-down' : 'chevron-up'" aria-hidden="true" />
        </span>
      }
    </button>
    <ng-content />
  `,
  host: { class: 'ui-bar' },
  styles: `
    :host {
      flex-wrap: wrap;
      justify-content: flex-end;
    }
    :host(:not(:first-child)) {
      padding-top: 0;
    }
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-width: max-content;
      min-height: var(--app-tap);
      padding: 0;
      color: inherit;
      font-size: var(--app-text-m);
      text-align: left;
    }
    .ui-more {
      white-space: nowrap;
    }
  `,
})
export class PriceBarComponent {
  readonly total = input.required<Amount>();
  /** Stands before the total. */
  readonly label = input('');
  /** The details are shown. */
  readonly isOpen = input(false);
  /** There is something to add up. */
  readonly hasDetails = input(true);
  readonly toggled = output();
}
