import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookScreenParts } from '~/hotel-book/tmc-hotel-book/book-screen';
import { TmcHotelBookBase } from '~/hotel-book/tmc-hotel-book/tmc-hotel-book.base';
import { InterHotelEnProduct } from '../inter-hotel-product';
import { englishBook, interBookProviders } from './inter-book-looks';
import { InterHotelBookGuard } from './inter-book.guard';

/** The same in English. */
@Component({
  selector: 'app-tmc-international-hotel-book_en',
  imports: bookScreenParts,
  providers: interBookProviders(InterHotelEnProduct),
  templateUrl: '../../hotel-book/tmc-hotel-book/tmc-hotel-book.page.html',
  styleUrl: '../../hotel-book/tmc-hotel-book/tmc-hotel-book.page.css',
})
export class TmcInternationalHotelBookEnPage extends TmcHotelBookBase {
  protected readonly look = englishBook;
}

export const TmcInternationalHotelBookEnPageModule = screenRoutes(
  TmcInternationalHotelBookEnPage,
  StyleRouteGuard,
  InterHotelBookGuard,
);
