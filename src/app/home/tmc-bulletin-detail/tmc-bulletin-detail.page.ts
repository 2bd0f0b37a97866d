import { Component, computed, inject } from '@angular/core';
import { Notice } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SearchedList } from '~/core/load/searched-list';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** One bulletin: its picture, summary, body and, if it has one, its link. */
@Component({
  selector: 'app-tmc-bulletin-detail',
  imports: [Ionic, BackButtonComponent, LazyLoadDirective],
  templateUrl: './tmc-bulletin-detail.page.html',
  styles: `
    .picture {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      object-fit: cover;
    }
    .open {
      display: block;
      width: fit-content;
      margin: var(--app-space-16) auto;
    }
  `,
})
export class TmcBulletinDetailPage {
  private readonly tmcService = inject(TmcService);

  protected readonly detail = new SearchedList<string, Notice>({
    load: async (id) => [await this.tmcService.getNoticeDetail(id)],
  });
  protected readonly bulletin = computed(() => this.detail.items()[0]);

  constructor() {
    entered(({ id }, why) => {
      if (id && why !== 'returned') void this.detail.load(id);
    });
  }

  protected open(url: string): void {
    void CoreHelper.jump(CoreHelper.Router, url, {});
  }
}

export const TmcBulletinDetailPageModule = screenRoutes(TmcBulletinDetailPage);
