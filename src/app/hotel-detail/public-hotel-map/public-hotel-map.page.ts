import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { HotelMapBase, hotelMapImports } from '../map/hotel-map.base';

/** Where the hotel lies that an individual user looks at. */
@Component({
  selector: 'app-public-hotel-map',
  imports: hotelMapImports,
  templateUrl: '../map/hotel-map.html',
})
export class PublicHotelMapPage extends HotelMapBase {
  protected injectHotel() {
    const service = inject(PublicHotelService);
    return () => service.curViewHotel?.Hotel;
  }
}

export const PublicHotelMapPageModule = screenRoutes(PublicHotelMapPage);
