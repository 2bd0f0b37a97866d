import { Component, computed, input, output } from '@angular/core';
import type { TrainSeat } from '~/core/records/trains';
import { places, type SeatLetter, seatLine } from './seat-letters';

/** One line of a carriage; nothing for classes without a choice of seats. */
@Component({
  selector: 'app-seat-row',
  template: `
    @if (line(); as line) {
      <span>窗户</span>
      @for (side of line.sides; track $index) {
        @for (letter of side; track letter) {
          <button
            type="button"
            [class.active]="marked().includes(letter)"
            [attr.aria-pressed]="marked().includes(letter)"
            [attr.aria-label]="letter + ' ' + places[letter]"
            (click)="tapped.emit(letter)"
          >
            {{ letter }}
          </button>
        }
        <span [class.aisle]="$first">{{ $first ? '过道' : '窗户' }}</span>
      }
    }
  `,
  styleUrl: './seat-row.component.css',
  host: { role: 'group', '[attr.aria-label]': 'line()?.name ?? seat()?.SeatTypeName' },
})
export class SeatRowComponent {
  /** The class whose carriage is drawn. */
  readonly seat = input<TrainSeat>();
  readonly marked = input<readonly SeatLetter[]>([]);
  readonly tapped = output<SeatLetter>();

  protected readonly line = computed(() => seatLine(this.seat()));
  protected readonly places = places;
}
