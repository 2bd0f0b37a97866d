import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TmcBulletinListPage } from './tmc-bulletin-list.page';

/** The bulletins in the product's own look: each on a card of its own. */
@Component({
  selector: 'app-tmc-bulletin-list_qlv',
  imports: [Ionic, BackButtonComponent, LoadMoreComponent, RefresherComponent],
  templateUrl: './tmc-bulletin-list.page.html',
  styles: `
    ion-list {
      --ion-item-background: transparent;
      background: none;
    }
    ion-item {
      --inner-border-width: 0;
      margin-top: var(--app-space-8);
      border-radius: var(--app-radius-l);
      background: var(--ion-card-background);
    }
  `,
})
export class TmcBulletinListQlvPage extends TmcBulletinListPage {
  protected override readonly title = '公告内容';
}

export const TmcBulletinListQlvPageModule = screenRoutes(TmcBulletinListQlvPage, StyleRouteGuard);
