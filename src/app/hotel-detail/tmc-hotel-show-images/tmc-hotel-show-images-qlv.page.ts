import { Component, inject } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { HotelShowImagesPageBase, showImagesImports } from '../images/show-images.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-tmc-hotel-show-images_qlv',
  imports: showImagesImports,
  templateUrl: '../images/show-images.html',
})
export class TmcHotelShowImagesQlvPage extends HotelShowImagesPageBase {
  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelShowImagesQlvPageModule = screenRoutes(
  TmcHotelShowImagesQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
