import { Component, inject, signal, viewChild } from '@angular/core';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonList } from '@ionic/angular/ion-list';
import type { AccountMessage } from '~/core/api/notify-message';
import { CoreHelper } from '~/core/helper/core-helper';
import { serverTime } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { MessageService } from '~/core/messages/message.service';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';

type Message = AccountMessage & { Id: string };

const pageSize = 25;

/** The messages that the server keeps for the user. */
@Component({
  selector: 'app-message-list',
  imports: [
    BackButtonComponent,
    Ionic,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    LoadMoreComponent,
  ],
  templateUrl: './message-list.page.html',
  styles: `
    p {
      white-space: normal;
    }
    /* The English buttons reach the middle. */
    :host-context(:lang(en)) ion-title {
      position: relative;
      width: auto;
      padding-inline: 4px;
    }
  `,
})
export class MessageListPage {
  private readonly messageService = inject(MessageService);
  private readonly list = viewChild.required(IonList);
  /** The server's mark; a reload sends it as well. */
  private readonly lastId = signal<string | undefined>(undefined);

  protected readonly messages = new PagedList<Message>({
    firstPage: 1,
    pageSize,
    fetch: async (page) => {
      const reply = await this.messageService.loadMoreMessages<Message>(
        page,
        pageSize,
        this.lastId(),
      );
      this.lastId.set(reply?.LastId);
      return reply?.Infos ?? [];
    },
  });
  protected readonly serverTime = serverTime;
  protected readonly waiting = Array.from({ length: 8 }, (_, row) => row);

  constructor() {
    void this.messages.restart();
  }

  protected async open({ Id, Url }: Message): Promise<void> {
    this.showRead([Id]);
    if (Url) {
      CoreHelper.jump(CoreHelper.Router, Url.trim(), { isUseDotBack: false }).catch((failure) =>
        CoreHelper.alert(failure),
      );
    }
    await this.read(Id);
  }

  protected async read(...ids: string[]): Promise<boolean> {
    const isDone = await this.messageService.Read(ids);
    if (isDone) {
      this.showRead(ids);
      await this.list().closeSlidingItems();
    }
    return isDone;
  }

  protected async remove(id: string): Promise<void> {
    const isDone = await this.messageService.Remove([id]);
    await this.list().closeSlidingItems();
    if (isDone) await this.messages.remove(({ Id }) => Id === id);
  }

  protected async readAll(): Promise<void> {
    const unread = this.messages.items().filter(({ IsRead }) => !IsRead);
    if (unread.length && (await this.read(...unread.map(({ Id }) => Id)))) {
      await this.messages.restart();
    }
  }

  /** Those that are loaded; the server may hold more. */
  protected async removeAll(): Promise<void> {
    if (!(await this.messageService.Remove(this.messages.items().map(({ Id }) => Id)))) return;
    await this.list().closeSlidingItems();
    await this.messages.restart();
  }

  private showRead(ids: string[]): void {
    this.messages.items.update((list) =>
      list.map((message) => (ids.includes(message.Id) ? { ...message, IsRead: true } : message)),
    );
  }
}

export const MessageListPageModule = screenRoutes(MessageListPage);
