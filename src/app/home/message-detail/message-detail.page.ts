import { Component, computed, inject, signal } from '@angular/core';
import type { AccountMessage } from '~/core/api/notify-message';
import { isOwnHost, withTicket } from '~/core/api/system-hosts';
import { readVariables } from '~/core/helper/variables';
import { Ionic } from '~/core/ionic';
import { MessageService } from '~/core/messages/message.service';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

type Message = AccountMessage & { Id?: string };

/** One message; its link opens inside the screen. */
@Component({
  selector: 'app-message-detail',
  imports: [BackButtonComponent, Ionic, WebFrameComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>{{ message()?.Title }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-plain" [scrollY]="!showDetail()">
      @if (showDetail()) {
        <app-web-frame [url]="address()" [name]="message()?.Title ?? ''" />
      } @else if (message(); as message) {
        <article class="ui-pad">
          <h2 class="ui-title">{{ message.Title }}</h2>
          <p class="ui-sub ui-num">{{ time() }}</p>
          <p class="detail">{{ message.Detail }}</p>
          @if (hasOwnPage()) {
            <ion-button expand="block" (click)="showDetail.set(true)">显示详情</ion-button>
          }
        </article>
      }
    </ion-content>
  `,
  styles: `
    .detail {
      text-indent: 2em;
      white-space: pre-line;
    }
  `,
})
export class MessageDetailPage {
  private readonly messageService = inject(MessageService);

  protected readonly message = signal<Message | undefined>(undefined);
  protected readonly showDetail = signal(false);
  protected readonly time = computed(() =>
    this.message()?.InsertTime?.slice(0, 16).replace('T', ' '),
  );
  /** The message stands in the address: anybody can invent one that leads to a page of his own. */
  protected readonly hasOwnPage = computed(() => isOwnHost(this.message()?.Url ?? ''));
  protected readonly address = computed(() => withTicket(this.message()?.Url?.trim() ?? ''));

  constructor() {
    entered(({ message }, why) => {
      if (message && why !== 'returned') this.show(readVariables(message) as Message);
    });
  }

  private show(message: Message): void {
    this.showDetail.set(false);
    this.message.set(message);
    if (!message.IsRead && message.Id) void this.messageService.Read([message.Id]);
  }
}

export const MessageDetailPageModule = screenRoutes(MessageDetailPage);
