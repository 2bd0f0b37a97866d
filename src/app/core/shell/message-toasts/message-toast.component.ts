/*
 * Shows one message and emits `read` once it has stood for 5.2 seconds. It doesn't remove itself:
 * that is up to whoever listens.
 */
import { Component, DestroyRef, effect, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { notifications } from 'ionicons/icons';
import type { AccountMessage } from '~/core/api/notify-message';

// Registers the icon under the name that the template uses.
addIcons({ notifications });

/** One message of the account, for a few seconds. */
@Component({
  selector: 'app-message',
  imports: [IonIcon],
  template: `
    <h3>
      <ion-icon name="notifications" color="secondary" aria-hidden="true" />
      {{ message().Title }}
      <small>{{ time }}</small>
      <small>{{ message().InsertTime }}</small>
    </h3>
    <p>{{ message().Detail }}</p>
  `,
  styleUrl: './message-toast.component.css',
})
export class MessageToastComponent {
  readonly message = input.required<AccountMessage>();
  /** The message has been shown long enough. */
  readonly read = output<void>();

  /**
   * Taken once, when the toast is created.
   */
  protected readonly time = new Date().toLocaleTimeString();

  constructor() {
    let timer: ReturnType<typeof setTimeout>;
    effect(() => {
      // Read only so that the effect runs again, and the time starts anew, when another message is
      // passed in.
      this.message();
      clearTimeout(timer);
      timer = setTimeout(() => this.read.emit(), 5200);
    });
    // A timer left running would emit from a destroyed component, which Angular answers with an
    // error.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
