import { Component } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import { givenPage, withTicket } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { PublicFlightBookBase, publicFlightBookParts } from './public-flight-book.base';
import { PublicFlightBookGuard } from './public-flight-book.guard';
import { PublicFlightProduct } from './public-flight-product';

@Component({
  selector: 'app-public-flight-book',
  imports: publicFlightBookParts,
  providers: individualBooking(PublicFlightProduct),
  templateUrl: './public-flight-book.page.html',
  styleUrl: './public-flight-book.page.css',
})
export class PublicFlightBookPage extends PublicFlightBookBase {
  protected override readonly isSkin = false;

  protected override async openNotice({ src }: NoticeRule): Promise<void> {
    await CoreHelper.openUrlPage(withTicket(givenPage(src)), { title: this.Titel }).catch(
      CoreHelper.alert,
    );
  }
}

export const PublicFlightBookPageModule = screenRoutes(
  PublicFlightBookPage,
  AuthorizeGuard,
  StyleRouteGuard,
  PublicFlightBookGuard,
);
