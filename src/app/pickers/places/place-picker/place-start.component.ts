/*
 * Stacks the ways to a place without typing: the history, if there is any, then the hot places,
 * then the list by letter. A tap on a cell goes straight to the page object, which closes itself
 * and answers the waiting request. Clearing the history is only announced to the parent, which
 * decides what happens.
 */
import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { PlacePage } from '../place-page';
import type { Place } from '../places';
import { PlaceCellsComponent } from './place-cells.component';
import { PlaceLettersComponent } from './place-letters.component';

addIcons({ trashOutline });

/** What a user chooses from before he types: the last places, the hot ones, and all by letter. */
@Component({
  selector: 'app-place-start',
  imports: [Ionic, PlaceCellsComponent, PlaceLettersComponent],
  template: `
    @if (page().histories().length) {
      <header>
        <h2>{{ historyTitle() }}</h2>
        <button aria-label="清空" (click)="forget.emit()"><ion-icon name="trash-outline" /></button>
      </header>
      <app-place-cells
        [page]="page()"
        [places]="page().histories()"
        [text]="text()"
        (chosen)="page().choose($event)"
      />
    }
    <header>
      <h2>{{ hotTitle() }}</h2>
    </header>
    <app-place-cells
      [page]="page()"
      [places]="page().hot()"
      [text]="text()"
      (chosen)="page().choose($event)"
    />
    <app-place-letters [page]="page()" [text]="text()" />
  `,
  styleUrl: './place-head.css',
})
export class PlaceStartComponent {
  readonly page = input.required<PlacePage>();
  /**
   * The same function names a place in all three lists, so it reads alike in each.
   */
  readonly text = input.required<(place: Place) => string | undefined>();
  /**
   * Both headings are defaults that a parent can replace, for example when airports are shown in
   * place of cities.
   */
  readonly historyTitle = input('历史记录');
  readonly hotTitle = input('热门城市');
  /** The user wants the last places forgotten. */
  readonly forget = output<void>();
}
