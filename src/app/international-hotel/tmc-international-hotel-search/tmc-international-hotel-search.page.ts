/*
 * Supplies the Chinese wording for the search for hotels abroad; dates, travellers and navigation
 * are handled by InterHotelSearchPageBase, and the route is guarded by StyleRouteGuard.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import {
  InterHotelStayComponent,
  interStayTexts,
} from '../inter-hotel-stay/inter-hotel-stay.component';
import {
  InterHotelSearchPageBase,
  type InterSearchLook,
} from './tmc-international-hotel-search.base';

@Component({
  selector: 'app-tmc-international-hotel-search',
  imports: [Ionic, BackButtonComponent, InterHotelStayComponent],
  templateUrl: './tmc-international-hotel-search.page.html',
  styleUrl: './tmc-international-hotel-search.page.css',
})
export class TmcInternationalHotelSearchPage extends InterHotelSearchPageBase {
  /**
   * hasIcon is left out, so it is undefined and the travellers' button keeps its words. The stay
   * texts come from the component that shows them, which keeps both in step.
   */
  protected readonly look: InterSearchLook = {
    title: '酒店查询',
    standard: '差旅标准',
    search: '查询酒店',
    stay: interStayTexts,
  };
}

export const TmcInternationalHotelSearchPageModule = screenRoutes(
  TmcInternationalHotelSearchPage,
  StyleRouteGuard,
);
