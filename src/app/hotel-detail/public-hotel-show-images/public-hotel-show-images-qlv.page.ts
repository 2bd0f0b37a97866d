import { Component, inject } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { HotelShowImagesPageBase, showImagesImports } from '../images/show-images.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-public-hotel-show-images_qlv',
  imports: showImagesImports,
  templateUrl: '../images/show-images.html',
})
export class PublicHotelShowImagesQlvPage extends HotelShowImagesPageBase {
  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }
}

export const PublicHotelShowImagesQlvPageModule = screenRoutes(
  PublicHotelShowImagesQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
