import { Component, inject } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import { givenPage } from '~/core/api/system-hosts';
import { Overlays } from '~/core/overlays';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { TicketInformationComponent } from '../ticket-information/ticket-information.component';
import { PublicFlightBookBase, publicFlightBookParts } from './public-flight-book.base';
import { PublicFlightBookGuard } from './public-flight-book.guard';
import { PublicFlightProduct } from './public-flight-product';

/** The same in the style of the product itself: the purchase notes stand under tabs. */
@Component({
  selector: 'app-public-flight-book_qlv',
  imports: publicFlightBookParts,
  providers: individualBooking(PublicFlightProduct),
  templateUrl: './public-flight-book.page.html',
  styleUrl: './public-flight-book.page.css',
})
export class PublicFlightBookQlvPage extends PublicFlightBookBase {
  private readonly modals = inject(Overlays);

  protected override readonly isSkin = true;

  protected override async openNotice({ key, src: url }: NoticeRule): Promise<void> {
    this.rules.forEach(({ src }) => givenPage(src));
    await this.modals.modal(TicketInformationComponent, {
      key,
      url,
      rules: this.rules,
      title: this.Titel,
    });
  }
}

export const PublicFlightBookQlvPageModule = screenRoutes(
  PublicFlightBookQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
  PublicFlightBookGuard,
);
