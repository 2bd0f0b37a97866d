import { Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Covers the screen while a new order's pay state is being asked; its content is the message. */
@Component({
  selector: 'app-waiting-check-pay',
  imports: [IonSpinner],
  template: `
    @if (isLoading()) {
      <div class="message" role="status">
        <ion-spinner name="bubbles" aria-hidden="true" /><span><ng-content /></span>
      </div>
    }
  `,
  styleUrl: './waiting-check-pay.component.css',
})
export class WaitingCheckPayComponent {
  /** Whether the message shows; the shade stays as long as the element does. */
  readonly isLoading = input(false);
}
