/*
 * Draws a switch between two cabin groups and the rows of the group in force. The parent owns the
 * CabinList, which holds the chosen segment: the switch writes to it, and vmCabins gives back the
 * rows to draw. Taps on a row are passed up, so booking and showing rules stay with the parent.
 */
import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { FlightPolicy } from '~/flight/model/flight-records';
import type { CabinList } from '~/flight-cabins/cabin-list/cabin-list';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** The fares of the plain look, economy apart from the rest. */
@Component({
  selector: 'app-public-fares',
  imports: [Ionic, CabinRowComponent, OrComponent],
  template: `
    <ion-segment
      [value]="list().segmenttype()"
      (ionChange)="list().onSegmentChanged($any($event.detail.value))"
    >
      <ion-segment-button value="normal">经济/超经</ion-segment-button>
      <ion-segment-button value="others">头等/商务</ion-segment-button>
    </ion-segment>
    @for (row of list().vmCabins(); track row.Id) {
      <app-cabin-row look="person" [row]="row" (rules)="rules.emit(row)" (book)="book.emit(row)" />
    } @empty {
      <app-or-comp>暂无数据</app-or-comp>
    }
  `,
  styles: `
    ion-segment {
      width: auto;
      margin: var(--app-space-8) var(--app-space-12);
    }
  `,
})
export class PublicFaresComponent {
  readonly list = input.required<CabinList>();

  /**
   * Both outputs carry the whole row, not its Cabin, which suits handlers that take a
   * FlightPolicy.
   */
  readonly book = output<FlightPolicy>();
  readonly rules = output<FlightPolicy>();
}
