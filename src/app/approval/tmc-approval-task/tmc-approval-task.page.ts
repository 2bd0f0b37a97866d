import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { givenPage } from '~/core/api/system-hosts';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { SingleRun } from '~/core/load/single-run';
import type { OrderTaskEntity } from '~/core/orders/order-records';
import { OrderService } from '~/core/orders/order.service';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { taskAddress, taskTitle } from './task-page';

const pageSize = 20;
const waitingTab = 1;
const reviewedTab = 2;
const reviewedName = '已审任务';

const stamps: Record<string, { text: string; color: string }> = {
  Pass: { text: '已通过', color: 'success' },
  Refuse: { text: '已拒绝', color: 'danger' },
  Close: { text: '已关闭', color: 'medium' },
  Overdue: { text: '已过期', color: 'warning' },
};

/** Bookings and travel forms that wait for the user's decision, or have had it. */
@Component({
  selector: 'app-tmc-approval-tack',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, RefresherComponent],
  templateUrl: './tmc-approval-task.page.html',
  styleUrl: './tmc-approval-task.page.css',
})
export class TmcApprovalTaskPage {
  private readonly orderService = inject(OrderService);
  private readonly tmcService = inject(TmcService);
  private readonly router = inject(Router);
  private readonly deciding = new SingleRun();

  protected readonly tabs = [
    { type: waitingTab, name: '待我审批' },
    { type: reviewedTab, name: reviewedName },
  ] as const;
  protected readonly waitingCount = signal(0);
  protected readonly placeholders = Array.from({ length: 6 }, (_, row) => row);
  protected readonly tasks = new FilteredList<OrderTaskEntity, { type: 1 | 2 }>({
    filter: { type: waitingTab },
    pageSize,
    fetch: async ({ type: Type }, PageIndex) => {
      const query = { PageSize: pageSize, PageIndex, Type };
      const tasks = await firstValueFrom(this.orderService.getOrderTasks(query));
      void this.getAccountWaitingTasksCount();
      return tasks;
    },
  });

  constructor() {
    entered(({ goPathQueryParams }, why) => {
      if (why === 'returned') void this.tasks.reload();
      else void this.tasks.set({ type: tabOf(goPathQueryParams) });
    });
    // The page of a task tells when the user has decided.
    CoreHelper.getWindowMsgSource()
      .pipe(
        filter(({ data }) => data?.type === 'back'),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.tasks.reload());
  }

  protected readonly stampOf = ({ StatusPicName }: OrderTaskEntity) => stamps[StatusPicName ?? ''];

  /** The kind of task leads its row. */
  protected partsOf({ Name = '' }: OrderTaskEntity): { title: string; text: string } {
    const title = taskTitle(Name);
    return { title, text: title ? Name.replace(`【${title}】`, '') : Name };
  }

  protected async onTaskDetail(task: OrderTaskEntity): Promise<void> {
    const title = taskTitle(task.Name);
    const browserOpts = {
      show_header_bar_color: CoreHelper.CONFIG.themeColor,
      show_header_bar_back_arrow: 'yes',
      header_bar_title: title,
      clearcache: 'yes',
      onBrowserClose: () => void this.tasks.reload(),
    } as const;
    const isBlank = CoreHelper.isApp();
    const options = { isBlank, title, browserOpts };
    await this.deciding.run(() =>
      CoreHelper.jump(this.router, givenPage(taskAddress(task)), options),
    );
    // In a frame the page has been closed by now.
    if (!isBlank) void this.tasks.reload();
  }

  private async getAccountWaitingTasksCount(): Promise<void> {
    const reply = await this.tmcService.getAccountWaitingTasks().catch(() => undefined);
    if (!reply) return; // the one shown stays
    const count = Number(reply.DataCount) || 0;
    this.waitingCount.set(count);
    // Some may have been decided elsewhere: those that moved up would never be shown.
    if (this.tasks.filter().type === waitingTab) await this.tasks.setTotal(count);
  }
}

/** The tab that a link asks for. */
function tabOf(params: string | undefined): 1 | 2 {
  try {
    const { tab } = (JSON.parse(params || '{}') ?? {}) as { tab?: string };
    return tab === reviewedName ? reviewedTab : waitingTab;
  } catch {
    return waitingTab;
  }
}

export const TmcApprovalTaskPageModule = screenRoutes(TmcApprovalTaskPage, StyleRouteGuard);
