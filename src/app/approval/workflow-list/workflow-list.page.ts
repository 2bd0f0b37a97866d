import { Component, computed, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { checkmarkDoneOutline, createOutline, mailOutline } from 'ionicons/icons';
import { givenPage } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { isNoDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { WorkflowApiService, type WorkflowItem } from './workflow-api.service';

addIcons({ checkmarkDoneOutline, createOutline, mailOutline });

const tabs = [
  { label: '待我审批', value: 'task', icon: 'create-outline' },
  { label: '抄送我的', value: 'notify', icon: 'mail-outline' },
  { label: '我审批的', value: 'history', icon: 'checkmark-done-outline' },
] as const;
type TabValue = (typeof tabs)[number]['value'];

/** The company's own workflows: what waits for the user, what he is told of and what he decided. */
@Component({
  selector: 'app-workflow-list',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, OrComponent, RefresherComponent],
  templateUrl: './workflow-list.page.html',
  styles: `
    .number {
      user-select: text;
    }
    ion-segment-button ion-icon {
      font-size: var(--app-text-xl);
    }
  `,
})
export class WorkflowListPage {
  private readonly workflowApiService = inject(WorkflowApiService);
  private readonly content = viewChild(IonContent);

  protected readonly tabs = tabs;
  protected readonly placeholders = Array.from({ length: 13 }, (_, row) => row);
  protected readonly list = new FilteredList<WorkflowItem, { tab: TabValue }>({
    filter: { tab: 'task' },
    pageSize: 20,
    fetch: ({ tab }, pageIndex) => {
      const { getTaskList, getNotifyList, getHistoryList } = this.workflowApiService;
      const load = { task: getTaskList, notify: getNotifyList, history: getHistoryList }[tab];
      return load({ pageIndex });
    },
  });
  protected readonly title = computed(
    () => tabs.find(({ value }) => value === this.list.filter().tab)!.label,
  );

  constructor() {
    // Whoever comes back may have decided on the item's page.
    entered((_, why) => void (why === 'returned' ? this.list.reload() : this.list.restart()));
  }

  protected onSegmentChanged(tab: unknown): void {
    if (tab === this.list.filter().tab) return;
    void this.list.set({ tab: tab as TabValue });
    void this.content()?.scrollToTop(100);
  }

  /** Nothing for the server's empty date. */
  protected readonly expiry = ({ ExpiredTime = '' }: WorkflowItem): string =>
    isNoDate(ExpiredTime) ? '' : ExpiredTime.slice(0, 19);

  protected onOpenUrl({ Url: url, Name, Title, Level }: WorkflowItem): void {
    if (!url) return;
    const { tab } = this.list.filter();
    const title = { task: Name, notify: Title, history: `${Name ?? ''}${Level ?? ''}` }[tab];
    void CoreHelper.open('open-url', { title, url: givenPage(url) });
  }
}

export const WorkflowListPageModule = screenRoutes(WorkflowListPage);
