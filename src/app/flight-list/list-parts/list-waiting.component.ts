import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';

/** Stands in for the flights that are being loaded. */
@Component({
  selector: 'app-list-waiting',
  imports: [Ionic],
  template: `
    @for (row of rows; track $index) {
      <div class="ui-card ui-flight is-loading">
        <div class="ui-flight-legs">
          <ion-skeleton-text animated /><i></i><ion-skeleton-text animated />
          <ion-skeleton-text animated /><i></i><ion-skeleton-text animated />
        </div>
        <div class="ui-flight-price"><ion-skeleton-text animated /></div>
        <div class="ui-flight-line"><ion-skeleton-text animated /></div>
      </div>
    }
  `,
})
export class ListWaitingComponent {
  protected readonly rows = Array<undefined>(8).fill(undefined);
}
