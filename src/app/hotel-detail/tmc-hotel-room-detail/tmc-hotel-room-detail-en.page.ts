import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { Company } from '~/core/company/company';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { RoomDetailPageBase, roomDetailImports } from '../room-detail/room-detail-page.base';

/** The same in English, under the logo of the travel company. */
@Component({
  selector: 'app-tmc-hotel-room-detail_en',
  imports: roomDetailImports,
  templateUrl: '../room-detail/room-detail-page.html',
})
export class TmcHotelRoomDetailEnPage extends RoomDetailPageBase {
  protected override readonly ending = ' Details';
  protected override readonly isDescribedOnly = true;

  constructor() {
    super();
    const agent = inject(Company).getAgent();
    void agent.then((found) => this.logo.set(found?.LogoFullFileName ?? ''), console.error);
  }

  protected injectService(): TmcHotelService {
    return inject(TmcHotelService);
  }
}

export const TmcHotelRoomDetailEnPageModule = screenRoutes(
  TmcHotelRoomDetailEnPage,
  StyleRouteGuard,
);
