import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { TmcHotelService } from '../tmc-hotel.service';
import { HotelSearchtextBase, searchtextImports } from '../search/hotel-searchtext.base';

/** A keyword for the hotels of a company user. */
@Component({
  selector: 'app-tmc-tmc-hotel-searchtext',
  imports: searchtextImports,
  templateUrl: '../search/hotel-searchtext.html',
})
export class TmcHotelSearchtextPage extends HotelSearchtextBase {
  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelSearchtextPageModule = screenRoutes(TmcHotelSearchtextPage);
