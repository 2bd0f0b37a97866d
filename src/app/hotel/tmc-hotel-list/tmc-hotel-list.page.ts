/*
 * Sets up the company list in its standard look; loading, switching of kinds and the check for
 * self-paid rooms are inherited.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/hotel/list/list-parts';
import { EnumHotelType } from '~/hotel/model/search-hotel-model';
import { type HotelListLook, standardLook, TmcHotelListPageBase } from './tmc-hotel-list.base';

@Component({
  selector: 'app-tmc-hotel-list',
  imports: [listParts],
  templateUrl: './tmc-hotel-list.page.html',
  styleUrl: './tmc-hotel-list.page.css',
})
export class TmcHotelListPage extends TmcHotelListPageBase {
  /**
   * Adds two kinds and the link's name to the standard look. Whether self-payment is offered is
   * decided by the base in isFreeBook.
   */
  protected readonly look: HotelListLook = {
    ...standardLook,
    kinds: [
      [EnumHotelType.Normal, '非协议酒店'],
      [EnumHotelType.Tmc, '协议酒店'],
    ],
    freeBookLink: '随心住>>',
  };
}

export const TmcHotelListPageModule = screenRoutes(TmcHotelListPage, StyleRouteGuard);
