import {
  booleanAttribute,
  computed,
  Directive,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { painted } from '~/core/helper/idle';
import type { SearchedTrain, SeatOffer } from '~/train/model/train-records';
import { seatsByPrice } from '~/train/rules/shown-trains';
import { ticketsLeft } from '~/train/rules/seat-texts';

/**
 * A train of a list, which opens its classes at a tap; or, given a seat, the train that a traveller has
 * chosen. The list decides on what may be booked.
 */
@Directive({
  host: { '[class.ui-card]': '!seat()', '[class.is-gone]': '!seat() && !train().isHasSeats' },
})
export abstract class TrainRowBase {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly train = input.required<SearchedTrain>();
  /** The chosen class. */
  readonly seat = input<SeatOffer>();
  readonly showBookBtn = input(true, { transform: booleanAttribute });

  /** The class that the user wants. */
  readonly bookTicket = output<SeatOffer>();

  /** For who hears the row's button. */
  protected readonly name = computed(() => {
    const train = this.train();
    const from = [train.StartShortTime, train.FromStationName];
    return [train.TrainCode, ...from, train.ArrivalShortTime, train.ToStationName].join(' ');
  });
  protected readonly isShowSeats = signal(false);
  protected readonly seats = computed(() => seatsByPrice(this.train()));
  /** Nothing for a train without prices. */
  protected readonly lowestPrice = computed(() => this.seats()[0]?.SalesPrice);
  protected readonly offered = computed(() => this.seats().filter((seat) => ticketsLeft(seat) > 0));

  protected onShowSeats(): void {
    if (!this.offered().length) return;
    this.isShowSeats.update((isOpen) => !isOpen);
    // Below the edge of the screen nobody would see them open.
    if (this.isShowSeats()) void painted().then(() => this.showWhole());
  }

  protected async onBookTicket(seat: SeatOffer, event: Event): Promise<void> {
    event.stopPropagation();
    if (ticketsLeft(seat) > 0) this.bookTicket.emit(seat);
    else await CoreHelper.alert('余票不足!');
  }

  private showWhole(): void {
    this.element.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}
