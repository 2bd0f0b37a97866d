/*
 * Feeds the shared hotel map with the hotel held by InternationalHotelService.
 */
import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HotelMapBase, hotelMapImports } from '~/hotel-detail/map/hotel-map.base';
import { InternationalHotelService } from '../international-hotel.service';

/** Where the hotel abroad lies that was looked at last. */
@Component({
  selector: 'app-tmc-international-hotel-map',
  imports: hotelMapImports,
  templateUrl: '../../hotel-detail/map/hotel-map.html',
})
export class TmcInternationalHotelMapPage extends HotelMapBase {
  protected injectHotel() {
    // inject works only in an injection context, so the service is taken now, while the returned
    // function reads viewHotel at each call and thus sees a later hotel too.
    const service = inject(InternationalHotelService);
    return () => service.viewHotel;
  }
}

export const InterHotelMapPageModule = screenRoutes(TmcInternationalHotelMapPage, StyleRouteGuard);
