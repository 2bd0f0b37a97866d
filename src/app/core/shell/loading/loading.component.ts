/*
 * Draws a backdrop, a spinner and the message of the state passed in, as long as its `isLoading`
 * is set. The backdrop takes no taps and passes none on.
 */
import { Component, input } from '@angular/core';
import { IonBackdrop } from '@ionic/angular/ion-backdrop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { LoadingState } from '~/core/loading/loading-registry';

/** Covers the whole screen while a call that blocks it runs. */
@Component({
  selector: 'app-loading-comp',
  imports: [IonBackdrop, IonSpinner],
  template: `
    @if (loading()?.isLoading) {
      <ion-backdrop [tappable]="false" [visible]="true" [stopPropagation]="true" />
      <div class="card">
        <ion-spinner name="bubbles" aria-hidden="true" />
        {{ loading()?.msg }}
      </div>
    }
  `,
  styleUrl: './loading.component.css',
  host: { '[class.loading]': '!!loading()' },
})
export class LoadingComponent {
  /**
   * The host's `loading` class depends on there being a state at all, even one whose `isLoading`
   * is false.
   */
  readonly loading = input<LoadingState>();
}
