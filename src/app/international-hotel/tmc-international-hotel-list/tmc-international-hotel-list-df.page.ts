/*
 * Gives the shared list of hotels abroad a selector and a route of its own; loading, filters and
 * navigation are inherited, and the template and styles are those of the plain list page, so a
 * change there shows here too.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { interListParts, InterHotelListPageBase } from './tmc-international-hotel-list.base';

/** The same in another layout's style. */
@Component({
  selector: 'app-tmc-international-hotel-list_df',
  imports: interListParts,
  templateUrl: './tmc-international-hotel-list.page.html',
  styleUrl: './tmc-international-hotel-list.page.css',
})
export class TmcInternationalHotelListDfPage extends InterHotelListPageBase {}

export const TmcInternationalHotelListDfPageModule = screenRoutes(
  TmcInternationalHotelListDfPage,
  StyleRouteGuard,
);
