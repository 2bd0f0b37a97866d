import { booleanAttribute, Component, input, output, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

/** Pull to refresh. Stands anywhere in a screen's content; what it holds replaces the spinner. */
@Component({
  selector: 'app-refresher',
  imports: [IonRefresher, IonRefresherContent],
  template: `
    <ion-refresher
      slot="fixed"
      [disabled]="disabled()"
      [pullMin]="pullMin()"
      (ionRefresh)="refresh($event)"
    >
      <ng-content><ion-refresher-content /></ng-content>
    </ion-refresher>
  `,
  host: { slot: 'fixed' },
  styles: `
    :host {
      z-index: -1;
      width: 100%;
    }
  `,
})
export class RefresherComponent {
  /** No pulling while true. */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** How far to pull, in pixels, before letting go refreshes. */
  readonly pullMin = input(60);
  /** The user pulled far enough and let go. */
  readonly ionRefresh = output<RefresherCustomEvent>();

  private readonly refresher = viewChild.required(IonRefresher);

  /** Ends the pull: the new data is there, or has failed. */
  complete(): Promise<void> {
    return this.refresher().complete();
  }

  protected refresh(event: RefresherCustomEvent): void {
    event.stopPropagation(); // the kit's event bubbles and would reach the screen a second time
    this.ionRefresh.emit(event);
  }
}
