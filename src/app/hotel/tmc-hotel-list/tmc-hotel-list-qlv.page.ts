/*
 * Gives the shared company list its skinned rows and leaves the rest to the base class.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/hotel/list/list-parts';
import { type HotelListLook, standardLook, TmcHotelListPageBase } from './tmc-hotel-list.base';

/** The list in the product's own skin: all kinds of hotel at once. */
@Component({
  selector: 'app-tmc-hotel-list_qlv',
  imports: [listParts],
  templateUrl: './tmc-hotel-list.page.html',
  styleUrl: './tmc-hotel-list.page.css',
})
export class TmcHotelListQlvPage extends TmcHotelListPageBase {
  /**
   * No kinds are given, so there is none to switch between. With keepsQuery the base opens the
   * calendar itself and refreshes only if the list has become stale.
   */
  protected readonly look: HotelListLook = {
    ...standardLook,
    row: 'skin',
    freeBookLink: '了解随心住>>',
    keepsQuery: true,
    isCityInside: true,
  };
}

export const TmcHotelListPageModule = screenRoutes(TmcHotelListQlvPage, StyleRouteGuard);
