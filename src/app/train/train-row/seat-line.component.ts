/*
 * Draws one seat class with its price, and takes the texts around it from the parent. An empty
 * verdict or action leaves out its element. The seat's `color` steers the look of the price, the
 * verdict and the button.
 */
import { Component, computed, input, output } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { SeatOffer } from '~/train/model/train-records';

/** One class of an opened train, in the colour of the traveller's policy. */
@Component({
  selector: 'app-seat-line',
  imports: [AmountPipe, Ionic],
  template: `
    <b>{{ name() }}</b>
    <span class="ui-price" [class.is-calm]="isJudged()"
      ><small>￥</small>{{ seat().SalesPrice | amount }}</span
    >
    <span class="ui-sub">{{ count() }}</span>
    @if (verdict()) {
      <p [class]="'ion-color-' + seat().color">{{ verdict() }}</p>
    }
    @if (action()) {
      <ion-button
        size="small"
        [color]="isOff() ? undefined : seat().color"
        [fill]="seat().color === 'warning' ? 'outline' : 'solid'"
        [class.is-off]="isOff()"
        (click)="book.emit($event)"
        >{{ action() }}</ion-button
      >
    }
    <ng-content />
  `,
  styleUrl: './seat-line.component.css',
})
export class SeatLineComponent {
  readonly seat = input.required<SeatOffer>();
  readonly name = input('');
  readonly count = input('');
  /** What the policy has to say. */
  readonly verdict = input('');
  /** Without it the line has no button. */
  readonly action = input('');
  /**
   * Carries the click itself, so that the parent can stop it from reaching the row around the
   * line.
   */
  readonly book = output<Event>();

  /**
   * Takes the colour from the button and adds a class, but sets no `disabled`.
   */
  protected readonly isOff = computed(() => this.seat().color === 'danger');
  /**
   * A missing colour counts as `secondary`, which is not judged; `warning` and `danger` are.
   */
  protected readonly isJudged = computed(() => (this.seat().color ?? 'secondary') !== 'secondary');
}
