/*
 * Lists receipts by status and keyword, page by page, and lets the user open or delete one. The
 * filter lives in the FilteredList beside the rows, and its fetch turns filter and page index into
 * a request. The first load starts in the constructor, with the unclaimed receipts and no keyword.
 */
import { Component, inject } from '@angular/core';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { CcsService, type InvoiceEntity, InvoiceStatusType } from '../ccs.service';
import { shownTime } from '../shown-time';
import { showReceiptPicture } from '../receipt-picture';

addIcons({ trashOutline });

/**
 * One constant feeds both the list and the request, so that the two count pages alike.
 */
const PageSize = 20;

/** The user's receipts by how far they are, and by keyword. */
@Component({
  selector: 'app-bpm-expense-invoice-list',
  imports: [
    AmountPipe,
    BackButtonComponent,
    Ionic,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    LazyLoadDirective,
    LoadMoreComponent,
    RefresherComponent,
  ],
  templateUrl: './bpm-expense-invoice-list.page.html',
})
export class BpmExpenseInvoiceListPage {
  private readonly ccsService = inject(CcsService);
  private readonly removing = new SingleRun();

  protected readonly shownTime = shownTime;
  protected readonly onImgShow = showReceiptPicture;
  protected readonly InvoiceStatusType = InvoiceStatusType;
  /**
   * The first tab has the status that the filter below starts with; change both together.
   */
  protected readonly tabs = [
    { name: '未报销', status: InvoiceStatusType.WaitHandle },
    { name: '报销中', status: InvoiceStatusType.Handling },
    { name: '已报销', status: InvoiceStatusType.Finish },
  ];
  protected readonly receipts = new FilteredList<
    InvoiceEntity,
    { status: InvoiceStatusType; keyword: string }
  >({
    filter: { status: InvoiceStatusType.WaitHandle, keyword: '' },
    pageSize: PageSize,
    // The filter's fields are renamed while they are unpacked, so that the short object notation
    // gives the names the request uses: keyword is sent as Name.
    fetch: ({ status: Status, keyword: Name }, PageIndex) =>
      this.ccsService.getInvoiceList({ PageIndex, PageSize, Name, Status }),
  });

  constructor() {
    void this.receipts.restart();
  }

  protected onDetail({ Id }: InvoiceEntity): void {
    void CoreHelper.open('bpm-expense-invoice-detail', { Id });
  }

  /**
   * The Id is renamed to removed, so that the test further down can compare it with the Id of each
   * row. A receipt without an Id, or a "no" from the user, ends here.
   */
  protected async onDelete({ Id: removed }: InvoiceEntity): Promise<void> {
    if (!removed || !(await CoreHelper.alert('确定删除吗?', true, '确定', '取消'))) return;
    await this.removing.run(async () => {
      try {
        await this.ccsService.getRemoveInvoice(removed);
        // Reached only when the server has removed the receipt; after a failure the row stays and
        // the reason is shown.
        void this.receipts.remove(({ Id }) => Id === removed);
      } catch (failure) {
        void CoreHelper.alert(CoreHelper.reasonOf(failure));
      }
    });
  }
}

export const BpmExpenseInvoiceListPageModule = screenRoutes(BpmExpenseInvoiceListPage);
