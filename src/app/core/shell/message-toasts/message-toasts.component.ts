/*
 * Collects unread messages from `MessageService` in a signal, which the host's `show` class
 * follows. A message leaves the list when `read` marks it and filters out what is marked, or when
 * the user changes, which empties the whole list. A tap either puts one message away or clears
 * them all and opens the address of the one tapped.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import type { AccountMessage } from '~/core/api/notify-message';
import { webAddress, withTicket } from '~/core/api/system-hosts';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { MessageService } from '~/core/messages/message.service';
import { MessageToastComponent } from './message-toast.component';

/** The unread messages that came during this run, at the top of every screen. */
@Component({
  selector: 'app-messages',
  imports: [IonItem, IonItemOption, IonItemOptions, IonItemSliding, MessageToastComponent],
  templateUrl: './message-toasts.component.html',
  styleUrl: './message-toasts.component.css',
  host: { class: 'msg-container', '[class.show]': 'hasmsg()' },
})
export class MessageToastsComponent {
  private readonly identityService = inject(IdentityService);
  private readonly backService = inject(BackService);
  protected readonly messages = signal<AccountMessage[]>([]);
  protected readonly hasmsg = computed(() => this.messages().length > 0);

  constructor() {
    // The next user must not see the messages of the one before. `takeUntilDestroyed` without an
    // argument needs an injection context, hence the constructor.
    this.identityService
      .getUserChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.messages.set([]));
    inject(MessageService)
      .getMessage()
      .pipe(takeUntilDestroyed())
      .subscribe((message) => {
        // The source may also give nothing, and a message read elsewhere isn't shown. The new
        // array makes the signal notice the change.
        if (message && !message.IsRead) this.messages.update((held) => [...held, message]);
      });
  }

  /**
   * Marks the message object itself, then drops all that are marked, so calling it twice for one
   * message does no harm.
   */
  protected read(message: AccountMessage): void {
    message.IsRead = true;
    this.messages.update((held) => held.filter((other) => !other.IsRead));
  }

  /**
   * With `clear` only this message goes and nothing opens.
   */
  protected async onTap(message: AccountMessage, clear = false): Promise<void> {
    if (!(await this.identityService.getIdentityAsync())) return;
    if (clear) {
      this.read(message);
      return;
    }
    // `read` puts a new array in the signal each time, so the loop still goes through the one it
    // started with.
    this.messages().forEach((other) => this.read(other));
    const { Url } = message;
    if (!Url) return;
    // An address that already contains the ticket's name gets no second one.
    const hasTicket = Url.includes(CoreHelper.getTicketName());
    // Anything that is no web address goes to the app's router instead, by way of `BackService`.
    if (webAddress(Url)) await CoreHelper.openUrlPage(hasTicket ? Url : withTicket(Url));
    else await this.backService.follow(() => CoreHelper.jump(CoreHelper.Router, Url));
  }
}
