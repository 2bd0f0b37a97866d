/*
 * Lays places out in rows and marks the one chosen before. The parent supplies both the list and
 * the function that names a place, and gets the tapped place back through an output, so nothing is
 * chosen or closed here. A gap in a row, or a place without a name, becomes an empty element
 * instead of a button.
 */
import { Component, computed, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { PlacePage } from '../place-page';
import { toRows, type Place } from '../places';

/** Places as cells, three in a row. */
@Component({
  selector: 'app-place-cells',
  imports: [Ionic],
  template: `
    @for (row of rows(); track $index) {
      <div>
        @for (place of row; track $index) {
          @let name = place ? text()(place) : '';
          @if (place && name) {
            <button [active]="page().isChosen(place)" (click)="chosen.emit(place)">
              {{ name }}
            </button>
          } @else {
            <i></i>
          }
        }
      </div>
    }
  `,
  styleUrl: './place-cells.component.css',
})
export class PlaceCellsComponent {
  readonly page = input.required<PlacePage>();
  readonly places = input.required<readonly Place[]>();
  /**
   * An undefined or empty text leaves the place's cell blank and not tappable.
   */
  readonly text = input.required<(place: Place) => string | undefined>();
  /** The length from which a name needs more room. */
  readonly longName = input(12);
  readonly chosen = output<Place>();

  protected readonly rows = computed(() => toRows(this.places(), this.longName()));
}
