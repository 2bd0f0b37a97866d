import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { caretUpOutline, chevronBack } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';

addIcons({ caretUpOutline, chevronBack });

/**
 * Lies over a list and changes the route that it shows: the fields placed in it edit a draft, which
 * the list takes with "搜索" alone. Every other way out leaves the list as it is.
 */
@Component({
  selector: 'app-route-panel',
  imports: [DialogDirective, Ionic],
  template: `
    <div class="ui-shade" (click)="left.emit()"></div>
    <section class="ui-sheet-body" appDialog aria-label="修改城市">
      <header>
        <button aria-label="返回" (click)="left.emit()">
          <ion-icon name="chevron-back" />
        </button>
        <h2>
          修改城市
          @if (!isLocked()) {
            <ion-icon name="caret-up-outline" aria-hidden="true" />
          }
        </h2>
      </header>
      <ng-content />
      <ion-button expand="block" (click)="searched.emit()">搜索</ion-button>
    </section>
  `,
  styles: `
    :host,
    .ui-shade {
      position: absolute;
      inset: 0;
    }
    :host {
      z-index: 20; /* above the screen's header */
    }
    section {
      position: relative;
      padding: var(--ion-safe-area-top) var(--app-space-16) var(--app-space-16);
      border-radius: 0 0 var(--app-radius-xl) var(--app-radius-xl);
    }
    header ion-icon[name='caret-up-outline'] {
      font-size: var(--app-text-xs);
    }
    ion-button {
      margin-top: var(--app-space-16);
    }
  `,
})
export class RoutePanelComponent {
  /** The places cannot be changed. */
  readonly isLocked = input(false);
  readonly searched = output();
  /** By the arrow, the shade or the phone's back key. */
  readonly left = output();

  constructor() {
    const uncover = inject(BackService).cover(() => this.left.emit());
    inject(DestroyRef).onDestroy(uncover);
  }
}
