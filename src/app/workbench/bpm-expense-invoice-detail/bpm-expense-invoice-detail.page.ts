/*
 * Loads one receipt by the Id that comes with the entry, and turns it into pairs of label and
 * value. Coming back from a further screen loads nothing, so the receipt that was shown stays, and
 * an entry without an Id loads nothing either.
 */
import { Component, inject } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { CcsService, type InvoiceEntity } from '../ccs.service';
import { showReceiptPicture } from '../receipt-picture';

/** Every field of a receipt, and its picture. */
@Component({
  selector: 'app-bpm-expense-invoice-detail',
  imports: [BackButtonComponent, Ionic, LazyLoadDirective],
  templateUrl: './bpm-expense-invoice-detail.page.html',
})
export class BpmExpenseInvoiceDetailPage {
  private readonly ccsService = inject(CcsService);

  protected readonly onImgShow = showReceiptPicture;
  protected readonly invoice = new SearchedList<string, InvoiceEntity>({
    load: (id) => this.ccsService.getInvoiceDetail(id),
  });

  constructor() {
    entered(({ Id }, why) => {
      if (Id && why !== 'returned') void this.invoice.load(Id);
    });
  }

  /**
   * The pairs stand in the order they are listed here. Of the date only the first ten characters
   * are taken, which is the day when the time is in ISO form; a missing date gives undefined.
   */
  protected readonly rowsOf = (receipt: InvoiceEntity) => [
    ['是否验真', receipt.CheckStatusName],
    ['编号', receipt.Id],
    ['抬头', receipt.Title],
    ['开票方', receipt.Drawer],
    ['金额', receipt.Amount],
    ['税额', receipt.Tax],
    ['发票类型', receipt.TypeName],
    ['开票时间', receipt.Date?.slice(0, 10)],
    ['发票明细', receipt.ItemName],
    ['发票号码', receipt.Number],
    ['发票代码', receipt.Code],
    ['校验码', receipt.CheckCode],
  ];
}

export const BpmExpenseInvoiceDetailPageModule = screenRoutes(BpmExpenseInvoiceDetailPage);
