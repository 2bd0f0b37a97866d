/*
 * Loads one order by its id and shows it as rows of label and value. The id is kept in a signal,
 * so the retry button can load the same order again. The rows are computed from the loaded order
 * and choose what the template shows: the rows if there are some, a skeleton while loading, or
 * else the failure with the retry button.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { BpmApiService } from '../bpm-api.service';
import type { BpmOrderEntity } from '../bpm-records';

/** What the screen tells of an order: its labels and values. */
export const orderRows = (order: BpmOrderEntity) => [
  ['下单日期', order.OrderDate?.slice(0, 10)],
  ['状态', order.StatusName],
  ['渠道', order.Channel],
  ['订单金额', order.TotalAmount],
  ['已收金额', order.PayAmount],
  ['可开销项发票金额', order.TotalInvoiceAmount],
  ['已开销项发票金额', order.PayInvoiceAmount],
  ['标签', order.OrderTags?.map(({ Name }) => Name).join(',')],
  ['跟踪人', followers(order)],
  ['录入日期', order.InsertTime?.slice(0, 10)],
];

/**
 * Only entries tagged OwnAccountId count, and their names are joined with commas. An order without
 * the list, or without such an entry, gives ''.
 */
const followers = ({ OrderNumbers = [] }: BpmOrderEntity) =>
  OrderNumbers.filter(({ Tag }) => Tag === 'OwnAccountId')
    .map(({ Name }) => Name)
    .join(',');

/**
 * The template tracks rows by their label, so the labels in orderRows must stay different from
 * each other.
 */
@Component({
  selector: 'app-bpm-order-detail',
  imports: [BackButtonComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>流程单详情</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      @if (rows(); as rows) {
        <ion-list inset>
          @for (row of rows; track row[0]) {
            <ion-item [lines]="$last ? 'none' : undefined">
              <ion-label>{{ row[0] }}</ion-label>
              <ion-note slot="end" class="ui-num">{{ row[1] }}</ion-note>
            </ion-item>
          }
        </ion-list>
      } @else if (!detail.isLoading()) {
        <div class="ui-state" role="alert">
          {{ detail.failure() }}
          <ion-button fill="outline" (click)="load()">请刷新重试</ion-button>
        </div>
      } @else {
        <ion-list inset>
          @for (row of [1, 2, 3, 4, 5, 6, 7, 8]; track row) {
            <ion-item><ion-skeleton-text animated /></ion-item>
          }
        </ion-list>
      }
    </ion-content>
  `,
})
export class BpmOrderDetailPage {
  private readonly bpmApiService = inject(BpmApiService);
  private readonly id = signal('');

  protected readonly detail = new SearchedList<string, BpmOrderEntity>({
    load: async (id) => {
      const order = await this.bpmApiService.getOrderDetail(id);
      // SearchedList works on lists: an order becomes a list of one, no order an empty list.
      return order ? [order] : [];
    },
  });
  /**
   * For an empty list [0] is undefined, and the template goes on to its other branches.
   */
  protected readonly rows = computed(() => this.detail.items().map(orderRows)[0]);

  constructor() {
    entered(({ id = '' }, why) => {
      if (why === 'returned') return;
      // The id must be set before load is called, since load reads it from the signal.
      this.id.set(id);
      if (id) void this.load();
    });
  }

  protected load(): Promise<boolean> {
    return this.detail.load(this.id());
  }
}

export const BpmOrderDetailPageModule = screenRoutes(BpmOrderDetailPage);
