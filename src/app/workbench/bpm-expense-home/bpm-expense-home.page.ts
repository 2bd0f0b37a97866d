/*
 * Shows a few of the newest receipts that wait to be claimed, and opens the form for a new one.
 * The rows are computed from the loaded list, so they follow each load by themselves. Coming back
 * from another screen reloads the list, another kind of entry or a pull restarts it, and a receipt
 * added in the form reloads it too.
 */
import { Component, computed, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { addIcons } from 'ionicons';
import { camera } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { Overlays } from '~/core/overlays';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { ScanComponent } from '~/platform/scan/scan.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { CcsService, type InvoiceEntity, InvoiceStatusType } from '../ccs.service';
import { shownTime } from '../shown-time';
import type { AddinvoiceComponent } from './addinvoice.component';

addIcons({ camera });

/** Of the newest receipts so many are looked at. */
const shownRows = 5;

/** Receipts to be claimed: the newest ones, and the way to add another by its photo. */
@Component({
  selector: 'app-bpm-expense-home',
  imports: [
    AmountPipe,
    BackButtonComponent,
    Ionic,
    IonFab,
    IonFabButton,
    RefresherComponent,
    ScanComponent,
  ],
  templateUrl: './bpm-expense-home.page.html',
})
export class BpmExpenseHomePage {
  private readonly ccsService = inject(CcsService);
  private readonly overlays = inject(Overlays);

  protected readonly shownTime = shownTime;
  /** One page is all that this screen shows. */
  protected readonly receipts = new PagedList<InvoiceEntity>({
    pageSize: Infinity,
    fetch: () => this.ccsService.getExpenseList(20),
  });
  /**
   * The cut comes before the filter: if two of the first five receipts are not waiting, three rows
   * are shown, and a waiting one in sixth place does not move up.
   */
  protected readonly rows = computed(() =>
    this.receipts
      .items()
      .slice(0, shownRows)
      .filter(({ Status }) => Status === InvoiceStatusType.WaitHandle),
  );

  constructor() {
    // On the other screens receipts may have gone.
    entered((_, why) => {
      void (why === 'returned' ? this.receipts.reload() : this.receipts.restart());
    });
  }

  protected async doRefresh(event: RefresherCustomEvent): Promise<void> {
    // The refresher is closed before the list is asked for again, so it does not stay open while
    // the server answers.
    await event.target.complete();
    await this.receipts.restart();
  }

  protected onShowList(): void {
    void CoreHelper.open('bpm-expense-invoice-list');
  }

  protected onShowInvoiceDetail({ Id }: InvoiceEntity): void {
    void CoreHelper.open('bpm-expense-invoice-detail', { Id });
  }

  /**
   * The form is imported above as a type only; its code is fetched here, on the first tap. It
   * answers true after a save, and otherwise the list is left alone.
   */
  protected async onMake(): Promise<void> {
    const isAdded = await this.overlays.modal<AddinvoiceComponent, boolean>(
      import('./addinvoice.component').then((file) => file.AddinvoiceComponent),
    );
    if (isAdded) await this.receipts.reload();
  }
}

export const BpmExpenseHomePageModule = screenRoutes(BpmExpenseHomePage);
