import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { HotelShowImagesPageBase, showImagesImports } from '../images/show-images.base';

/** Pictures, for company users. */
@Component({
  selector: 'app-tmc-hotel-show-images',
  imports: showImagesImports,
  templateUrl: '../images/show-images.html',
})
export class TmcHotelShowImagesPage extends HotelShowImagesPageBase {
  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelShowImagesPageModule = screenRoutes(TmcHotelShowImagesPage, StyleRouteGuard);
