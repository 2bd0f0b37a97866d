import { Component, computed, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';
import { getAddDaysDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { type AccountItemEntity, AccountService } from '../account.service';

interface ItemsFilter {
  /** Only its month counts. */
  readonly date: string;
  /** Of the balance. */
  readonly kind: string;
}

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
  protected readonly balance = signal(0);
  /** Where the next page begins. */
  private readonly end = signal({ LastId: '', LastTime: '' });

  protected readonly items = new FilteredList<AccountItemEntity, ItemsFilter>({
    filter: { date: getAddDaysDate(0), kind: '' },
    pageSize: 20,
    isByRow: true,
    fetch: async ({ date, kind: Type }, page) => {
      const { filter } = this.items;
      const asked = filter();
      const from = page ? this.end() : { LastId: '', LastTime: '' };
      const query = { ...from, Date: `${date.slice(0, 7)}-01`, Type };
      const { Status, Message, Data } = await firstValueFrom(this.accountService.getItems(query));
      if (!Status) throw Message;
      // A reply that comes late must not move the list of another month.
      if (asked === filter())
        this.end.set({ LastId: Data?.LastId ?? '', LastTime: Data?.LastTime ?? '' });
      return Data?.Datas ?? [];
    },
  });
  protected readonly date = computed(() => this.items.filter().date);

  constructor() {
    entered((query, why) => {
      if (why === 'returned') return;
      const { title, typeName = query['typename'], MmsId = query['mmsId'] } = query;
      if (title) this.title.set(title);
      if (typeName) this.typeName.set(typeName);
      this.show({ kind: `IntegralMms${MmsId ?? ''}` });
    });
  }

  protected pull(event: RefresherCustomEvent): void {
    this.show({});
    void event.target.complete();
  }

  protected async onSelectDate(): Promise<void> {
    const date = await this.dates.chooseDate();
    if (date) this.show({ date });
  }

  private show(change: Partial<ItemsFilter>): void {
    void this.items.set(change);
    void this.accountService.getBalance(this.items.filter().kind).then(
      (balance) => this.balance.set(balance),
      (failure) => console.error('Balance', failure), // the one shown stays
    );
  }
}

export const AccountItemsPageModule = screenRoutes(AccountItemsPage, StyleRouteGuard);
