import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { HotelShowImagesPageBase, showImagesImports } from '../images/show-images.base';

/** Pictures, for individual users. */
@Component({
  selector: 'app-public-hotel-public-hotel-show-images',
  imports: showImagesImports,
  templateUrl: '../images/show-images.html',
})
export class PublicHotelShowImagesPage extends HotelShowImagesPageBase {
  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }
}

export const PublicHotelShowImagesPageModule = screenRoutes(PublicHotelShowImagesPage);
