import { Component } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { hotelBookLook, hotelBookLooks } from './book-looks';
import { PublicHotelBookBase, publicHotelBookParts } from './public-hotel-book.base';
import { PublicHotelBookGuard } from './public-hotel-book.guard';
import { PublicHotelForm } from './public-hotel-form';
import { PublicHotelProduct } from './public-hotel-product';

@Component({
  selector: 'app-public-hotel-book',
  imports: publicHotelBookParts,
  providers: [
    individualBooking(PublicHotelProduct),
    PublicHotelForm,
    { provide: hotelBookLook, useValue: hotelBookLooks.default },
  ],
  templateUrl: './public-hotel-book.page.html',
  styleUrl: './public-hotel-book.page.css',
})
export class PublicHotelBookPage extends PublicHotelBookBase {}

export const PublicHotelBookPageModule = screenRoutes(
  PublicHotelBookPage,
  AuthorizeGuard,
  StyleRouteGuard,
  PublicHotelBookGuard,
);
