import { Component } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcTrainService } from '~/train/tmc-train.service';
import { changeGuard } from '~/train-book/change.guard';
import { TrainEnProduct } from '~/train-book/train-product';
import { bookScreenParts } from './book-screen';
import { TmcTrainBookBase } from './tmc-train-book.base';
import { englishLook } from './train-look';

@Component({
  selector: 'app-tmc-train-book_en',
  imports: bookScreenParts,
  providers: bookingProviders(TrainEnProduct),
  templateUrl: './tmc-train-book.page.html',
  styleUrl: './tmc-train-book.page.css',
})
export class TmcTrainBookEnPage extends TmcTrainBookBase {
  protected readonly look = englishLook;
}

export const TmcTrainBookEnPageModule = screenRoutes(
  TmcTrainBookEnPage,
  StyleRouteGuard,
  changeGuard(TmcTrainService),
);
