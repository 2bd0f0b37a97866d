import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { BackService } from '~/core/back';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';

/**
 * A panel at the foot of a booking screen, over its shade. Placed in the content it leaves the footer
 * free, placed after the footer it covers that too; of several the later one lies on top.
 */
@Component({
  selector: 'app-booking-sheet',
  imports: [DialogDirective],
  template: `
    <div class="ui-shade" (click)="away.emit()"></div>
    <div class="ui-drawer" appDialog [attr.aria-label]="label() || null"><ng-content /></div>
  `,
  host: { slot: 'fixed' },
  styles: `
    :host {
      position: absolute;
      z-index: 11; /* the footer has 10 */
      inset: 0;
    }
    :host > * {
      position: absolute;
    }
    .ui-drawer {
      max-height: 75%;
      overflow-y: auto;
    }
  `,
})
export class BookingSheetComponent {
  /** What is read out when it opens. */
  readonly label = input('');
  /** The user tapped beside the panel, or went back. */
  readonly away = output();

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.away.emit()));
  }
}
