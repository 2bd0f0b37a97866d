/*
 * Draws a backdrop that ignores taps and a card with a spinner from the state handed in, leaving
 * out the text when it is empty.
 */
import { Component, input } from '@angular/core';
import { IonBackdrop } from '@ionic/angular/ion-backdrop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LoadingState } from './loading-registry';

/** Covers the whole screen while something must be waited for. */
@Component({
  selector: 'app-loading-comp',
  imports: [IonBackdrop, IonSpinner],
  template: `
    @if (loading()?.isLoading) {
      <ion-backdrop [tappable]="false" />
      <div class="card" role="status">
        <ion-spinner name="bubbles" />
        @if (loading()?.msg; as msg) {
          <span>{{ msg }}</span>
        }
      </div>
    }
  `,
  styleUrl: './loading.component.css',
  host: { '[class.loading]': '!!loading()', '[class.hidden]': '!loading()?.isLoading' },
})
export class LoadingComponent {
  /**
   * Without a state the host has only the class `hidden`; an idle state gives it `loading` and
   * `hidden`, a busy one `loading` alone.
   */
  readonly loading = input<LoadingState>();
}
