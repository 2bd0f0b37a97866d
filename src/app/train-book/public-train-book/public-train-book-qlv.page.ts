import { Component } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicTrainService } from '~/train/public-train.service';
import { changeGuard } from '~/train-book/change.guard';
import { PublicTrainBookBase, publicTrainBookParts } from './public-train-book.base';
import { PublicTrainBookGuard } from './public-train-book.guard';
import { PublicTrainQlvProduct } from './public-train-product';

/** The same in the style of the product itself. */
@Component({
  selector: 'app-public-train-book_qlv',
  imports: publicTrainBookParts,
  providers: individualBooking(PublicTrainQlvProduct),
  templateUrl: './public-train-book.page.html',
  styleUrl: './public-train-book.page.css',
})
export class PublicTrainBookQlvPage extends PublicTrainBookBase {
  protected readonly isSkin = true;
}

export const PublicTrainBookQlvPageModule = screenRoutes(
  PublicTrainBookQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
  changeGuard(PublicTrainService),
  PublicTrainBookGuard,
);
