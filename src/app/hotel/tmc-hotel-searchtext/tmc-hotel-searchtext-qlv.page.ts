import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { TmcHotelService } from '../tmc-hotel.service';
import { HotelSearchtextBase, searchtextImports } from '../search/hotel-searchtext.base';

/** The same in the product's own style. */
@Component({
  selector: 'app-tmc-tmc-hotel-searchtext_qlv',
  imports: searchtextImports,
  templateUrl: '../search/hotel-searchtext.html',
})
export class TmcHotelSearchtextQlvPage extends HotelSearchtextBase {
  protected override readonly placeholder = '地名/酒店/关键词';
  protected override readonly hasConfirm = false;

  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelSearchtextQlvPageModule = screenRoutes(TmcHotelSearchtextQlvPage);
