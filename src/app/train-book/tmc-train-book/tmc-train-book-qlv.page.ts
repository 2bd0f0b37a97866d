import { Component } from '@angular/core';
import { bookingProviders } from '~/booking/company/booking-screen';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcTrainService } from '~/train/tmc-train.service';
import { changeGuard } from '~/train-book/change.guard';
import { TrainQlvProduct } from '~/train-book/train-product';
import { bookScreenParts } from './book-screen';
import { TmcTrainBookBase } from './tmc-train-book.base';
import { TmcTrainBookGuard } from './tmc-train-book.guard';
import { qlvLook } from './train-look';

@Component({
  selector: 'app-tmc-train-book_qlv',
  imports: bookScreenParts,
  providers: bookingProviders(TrainQlvProduct),
  templateUrl: './tmc-train-book.page.html',
  styleUrl: './tmc-train-book.page.css',
})
export class TmcTrainBookQlvPage extends TmcTrainBookBase {
  protected readonly look = qlvLook;
}

export const TmcTrainBookQlvPageModule = screenRoutes(
  TmcTrainBookQlvPage,
  StyleRouteGuard,
  changeGuard(TmcTrainService),
  TmcTrainBookGuard,
);
