/*
 * Shows the pictures of a hotel abroad on the shared picture page, taking them from the
 * international service and setting its own display options.
 */
import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelShowImagesPageBase, showImagesImports } from '~/hotel-detail/images/show-images.base';
import { InternationalHotelService } from '../international-hotel.service';

/** Pictures of a hotel abroad. */
@Component({
  selector: 'app-tmc-international-hotel-show-images',
  imports: showImagesImports,
  templateUrl: '../../hotel-detail/images/show-images.html',
})
export class TmcInternationalHotelShowImagesPage extends HotelShowImagesPageBase {
  /** Whole pictures, and nothing else. */
  protected override readonly options = {
    imageStyle: { objectFit: 'contain' },
    logoBgStyle: { display: 'none' },
  };

  /**
   * Called by the base, which must do so in an injection context for inject to work.
   */
  protected injectService(): InternationalHotelService {
    return inject(InternationalHotelService);
  }
}

export const TmcInternationalHotelShowImagesPageModule = screenRoutes(
  TmcInternationalHotelShowImagesPage,
  StyleRouteGuard,
);
