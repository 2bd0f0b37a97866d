import { booleanAttribute, Component, computed, input, model } from '@angular/core';
import type { TrainSeat } from '~/core/records/trains';
import { type SeatLetter, tapLetter } from './seat-letters';
import { SeatRowComponent } from './seat-row.component';

/** A place in one of the lines that a party may choose from. */
export interface RowSeat {
  seat: SeatLetter;
  isSelected: boolean;
  /** The line: "1" or "2". */
  row: string;
}

export const newSeatRow = (row: string): RowSeat[] =>
  (['A', 'B', 'C', 'D', 'F'] as const).map((seat) => ({ seat, isSelected: false, row }));

/** Lets a party mark its seats in one line of the carriage. */
@Component({
  selector: 'app-seat-picker',
  imports: [SeatRowComponent],
  template: `<app-seat-row [seat]="selectdSeat()" [marked]="marked()" (tapped)="onTap($event)" />`,
})
export class SeatPickerComponent {
  readonly model = model<readonly RowSeat[]>([]);
  readonly selectdSeat = input<TrainSeat>();
  /** More than one letter may be marked. */
  readonly isMulti = input(false, { transform: booleanAttribute });
  /** How many then. */
  readonly count = input(5);

  protected readonly marked = computed(() =>
    this.model()
      .filter(({ isSelected }) => isSelected)
      .map(({ seat }) => seat),
  );

  protected onTap(letter: SeatLetter): void {
    const marked = tapLetter(this.marked(), letter, this.isMulti() ? this.count() : 1);
    this.model.update((all) =>
      all.map((one) => ({ ...one, isSelected: marked.includes(one.seat) })),
    );
  }
}
