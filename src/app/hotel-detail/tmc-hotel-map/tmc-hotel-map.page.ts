import { Component } from '@angular/core';
import type { Params } from '@angular/router';
import { screenRoutes } from '~/core/routes/screens';
import { HotelMapBase, hotelMapImports } from '../map/hotel-map.base';

/** Where a hotel lies; its address names the place. */
@Component({
  selector: 'app-tmc-hotel-map',
  imports: hotelMapImports,
  templateUrl: '../map/hotel-map.html',
})
export class TmcHotelMapPage extends HotelMapBase {
  protected injectHotel() {
    return ({ name: Name, lat: Lat, lng: Lng }: Params) => ({ Name, Lat, Lng });
  }
}

export const TmcHotelMapPageModule = screenRoutes(TmcHotelMapPage);
