import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { MmsCompanyPage } from './mms-company.page';

@Component({
  selector: 'app-mms-company-en',
  imports: [Ionic, BackButtonComponent, LazyLoadDirective],
  templateUrl: './mms-company.page.html',
  styles: `
    img {
      display: block;
      width: 100%;
    }
  `,
})
export class MmsCompanyEnPage extends MmsCompanyPage {
  protected override readonly labels = {
    Name: 'Name',
    Email: 'Email',
    Mobile: 'Mobile',
    Qq: 'QQ',
    Fax: 'Fax',
    Linkman: 'Contacts',
    Address: 'Address',
    RecordNumber: 'Record No',
  };
  protected override readonly detailLabel = 'Brief introduction';
  protected override readonly accountLabel = 'WeChat official account';
}

export const MmsCompanyEnPageModule = screenRoutes(MmsCompanyEnPage, StyleRouteGuard);
