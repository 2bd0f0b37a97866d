import { Component, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';
import { getAddDaysDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { type AccountItemEntity, AccountService } from '../account.service';

/** What came in and went out of a balance, such as the points of a shop, month by month. */
@Component({
  selector: 'app-account-items',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, RefresherComponent],
  templateUrl: './account-items.page.html',
})
export class AccountItemsPage {
  private readonly accountService = inject(AccountService);
  private readonly dates = inject(SelectDateService);

  protected readonly title = signal('余额');
  protected readonly typeName = signal('余额');
  /** Only its month counts. */
  protected readonly date = signal(getAddDaysDate(0));
  protected readonly balance = signal(0);
  private readonly kind = signal('');
  /** Where the next page begins. */
  private readonly end = signal({ LastId: '', LastTime: '' });

  protected readonly items = new PagedList<AccountItemEntity>({
    pageSize: 20,
    fetch: async (page) => {
      const from = page ? this.end() : { LastId: '', LastTime: '' };
      const Date = `${this.date().slice(0, 7)}-01`;
      const query = { ...from, Date, Type: this.kind() };
      const { Status, Message, Data } = await firstValueFrom(this.accountService.getItems(query));
      if (!Status) throw Message;
      this.end.set({ LastId: Data?.LastId ?? '', LastTime: Data?.LastTime ?? '' });
      return Data?.Datas ?? [];
    },
  });

  constructor() {
    entered((query, why) => {
      if (why === 'returned') return;
      const { title, typeName = query['typename'], MmsId = query['mmsId'] } = query;
      if (title) this.title.set(title);
      if (typeName) this.typeName.set(typeName);
      this.kind.set(`IntegralMms${MmsId ?? ''}`);
      this.doRefresh();
    });
  }

  protected pull(event: RefresherCustomEvent): void {
    this.doRefresh();
    void event.target.complete();
  }

  protected async onSelectDate(): Promise<void> {
    const date = await this.dates.chooseDate();
    if (!date) return;
    this.date.set(date);
    this.doRefresh();
  }

  private doRefresh(): void {
    void this.items.restart();
    void this.accountService.getBalance(this.kind()).then(
      (balance) => this.balance.set(balance),
      (failure) => console.error('Balance', failure), // the one shown stays
    );
  }
}

export const AccountItemsPageModule = screenRoutes(AccountItemsPage, StyleRouteGuard);
