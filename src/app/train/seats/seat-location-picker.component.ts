import { Component, input, linkedSignal, output } from '@angular/core';
import type { TrainSeat } from '~/core/records/trains';
import { type SeatLetter, tapLetter } from './seat-letters';
import { SeatRowComponent } from './seat-row.component';

/** Lets one traveller wish for a seat; a second tap withdraws the wish. */
@Component({
  selector: 'app-seat-picker',
  imports: [SeatRowComponent],
  template: `<app-seat-row [seat]="selectedSeat()" [marked]="marked()" (tapped)="onTap($event)" />`,
})
export class SeatLocationPickerComponent {
  readonly selectedSeat = input<TrainSeat>();
  /** The letter chosen earlier. */
  readonly selectSeatLocation = input<string>();
  /** Empty when the wish is withdrawn. */
  readonly seatPicker = output<SeatLetter | ''>();

  protected readonly marked = linkedSignal<SeatLetter[]>(() => {
    const letter = this.selectSeatLocation();
    return letter ? [letter as SeatLetter] : [];
  });

  protected onTap(letter: SeatLetter): void {
    this.marked.update((marked) => tapLetter(marked, letter));
    this.seatPicker.emit(this.marked()[0] ?? '');
  }
}
