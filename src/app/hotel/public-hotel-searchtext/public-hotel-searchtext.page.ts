import { Component, inject } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicHotelService } from '../public-hotel.service';
import { HotelSearchtextBase, searchtextImports } from '../search/hotel-searchtext.base';

/** A keyword for the hotels of an individual user. */
@Component({
  selector: 'app-public-hotel-searchtext',
  imports: searchtextImports,
  templateUrl: '../search/hotel-searchtext.html',
})
export class PublicHotelSearchTextPage extends HotelSearchtextBase {
  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }
}

export const PublicHotelSearchTextPageModule = screenRoutes(
  PublicHotelSearchTextPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
