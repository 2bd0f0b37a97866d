/*
 * Shows one quotation, read by the Id that the screen is entered with. The reading goes through a
 * list made for searches: the load wraps the single record in an array, and item takes the first
 * element out again.
 */
import { Component, computed, inject } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { BpmApiService } from '../bpm-api.service';
import type { QuotationEntity } from '../bpm-records';
import { furtherPrices } from '../quotation/prices';

@Component({
  selector: 'app-quotation-detail',
  imports: [BackButtonComponent, Ionic, LazyLoadDirective],
  templateUrl: './quotation-detail.page.html',
  styles: `
    .picture {
      display: block;
      max-width: 100%;
      margin: 0 auto var(--app-space-16);
    }
  `,
})
export class QuotationDetailPage {
  private readonly bpmApiService = inject(BpmApiService);

  protected readonly furtherPrices = furtherPrices;
  protected readonly detail = new SearchedList<string, QuotationEntity>({
    load: async (id) => {
      const quotation = await this.bpmApiService.getQotationDetail(id);
      // No quotation gives an empty list, and item is then undefined.
      return quotation ? [quotation] : [];
    },
  });
  protected readonly item = computed(() => this.detail.items()[0]);

  constructor() {
    entered(({ Id }, why) => {
      // A return to the screen keeps what was read before, and an entry without an Id reads
      // nothing.
      if (Id && why !== 'returned') void this.detail.load(Id);
    });
  }
}

export const QuotationDetailPageModule = screenRoutes(QuotationDetailPage);
