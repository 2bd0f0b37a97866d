import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookScreenParts } from '~/hotel-book/tmc-hotel-book/book-screen';
import { TmcHotelBookBase } from '~/hotel-book/tmc-hotel-book/tmc-hotel-book.base';
import { InterHotelProduct } from '../inter-hotel-product';
import { dfBook, interBookProviders } from './inter-book-looks';
import { InterHotelBookGuard } from './inter-book.guard';

/** The order of rooms abroad, from a hotel. */
@Component({
  selector: 'app-tmc-international-hotel-book_df',
  imports: bookScreenParts,
  providers: interBookProviders(InterHotelProduct),
  templateUrl: '../../hotel-book/tmc-hotel-book/tmc-hotel-book.page.html',
  styleUrl: '../../hotel-book/tmc-hotel-book/tmc-hotel-book.page.css',
})
export class TmcInternationalHotelBookDfPage extends TmcHotelBookBase {
  protected readonly look = dfBook;
}

export const TmcInternationalHotelBookDfPageModule = screenRoutes(
  TmcInternationalHotelBookDfPage,
  StyleRouteGuard,
  InterHotelBookGuard,
);
