/*
 * Offers the list of hotels abroad in its default look: it overrides nothing, so texts, loading
 * and navigation are those of InterHotelListPageBase, and the page supplies the selector,
 * template, styles and guarded route.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { interListParts, InterHotelListPageBase } from './tmc-international-hotel-list.base';

@Component({
  selector: 'app-tmc-international-hotel-list',
  imports: interListParts,
  templateUrl: './tmc-international-hotel-list.page.html',
  styleUrl: './tmc-international-hotel-list.page.css',
})
export class TmcInternationalHotelListPage extends InterHotelListPageBase {}

export const TmcInternationalHotelListPageModule = screenRoutes(
  TmcInternationalHotelListPage,
  StyleRouteGuard,
);
