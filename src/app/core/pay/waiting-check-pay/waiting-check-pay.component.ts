import { Component, input } from '@angular/core';

/** Covers the screen while a new order's pay state is being asked; its content is the message. */
@Component({
  selector: 'app-waiting-check-pay',
  template: `
    @if (isLoading()) {
      <div class="message" role="status"><ng-content /></div>
    }
  `,
  styleUrl: './waiting-check-pay.component.css',
})
export class WaitingCheckPayComponent {
  /** Whether the message shows; the shade stays as long as the element does. */
  readonly isLoading = input(false);
}
