import { Component, inject, signal } from '@angular/core';
import { Notice } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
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

  protected readonly bulletin = signal<Notice | undefined>(undefined);
  protected readonly failure = signal('');

  constructor() {
    entered(({ id }, why) => {
      if (id && why !== 'returned') void this.load(id);
    });
  }

  protected open(url: string): void {
    void CoreHelper.jump(CoreHelper.Router, url, {});
  }

  private async load(id: string): Promise<void> {
    this.bulletin.set(undefined);
    this.failure.set('');
    try {
      this.bulletin.set(await this.tmcService.getNoticeDetail(id));
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }
}

export const TmcBulletinDetailPageModule = screenRoutes(TmcBulletinDetailPage);
