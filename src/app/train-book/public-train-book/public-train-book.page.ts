import { Component, DestroyRef, inject } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicTrainService } from '~/train/public-train.service';
import { changeGuard } from '~/train-book/change.guard';
import { OwnTraveller } from './own-traveller';
import { PublicTrainBookBase, publicTrainBookParts } from './public-train-book.base';
import { PublicTrainBookGuard } from './public-train-book.guard';
import { PublicTrainProduct } from './public-train-product';

/** Who books is the first to travel, unless he has taken himself out. */
@Component({
  selector: 'app-public-train-book',
  imports: publicTrainBookParts,
  providers: individualBooking(PublicTrainProduct),
  templateUrl: './public-train-book.page.html',
  styleUrl: './public-train-book.page.css',
})
export class PublicTrainBookPage extends PublicTrainBookBase {
  protected readonly isSkin = false;

  constructor() {
    super();
    if (this.booking.change || this.booking.isResumed) return;
    inject(OwnTraveller).choose(inject(DestroyRef)).catch(console.error);
  }
}

export const PublicTrainBookPageModule = screenRoutes(
  PublicTrainBookPage,
  AuthorizeGuard,
  StyleRouteGuard,
  changeGuard(PublicTrainService),
  PublicTrainBookGuard,
);
