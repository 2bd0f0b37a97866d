/*
 * Supplies English wording for the search for hotels abroad; what the buttons do, the dates and
 * the travellers are handled by InterHotelSearchPageBase, and the template and styles are those of
 * the plain search page.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import {
  InterHotelStayComponent,
  interStayTextsEn,
} from '../inter-hotel-stay/inter-hotel-stay.component';
import {
  InterHotelSearchPageBase,
  type InterSearchLook,
} from './tmc-international-hotel-search.base';

/** The same in English. */
@Component({
  selector: 'app-tmc-international-hotel-search_en',
  imports: [Ionic, BackButtonComponent, InterHotelStayComponent],
  templateUrl: './tmc-international-hotel-search.page.html',
  styleUrl: './tmc-international-hotel-search.page.css',
})
export class TmcInternationalHotelSearchEnPage extends InterHotelSearchPageBase {
  /**
   * The stay block has texts of its own, passed on whole. With hasIcon the travellers' button
   * needs no wording, so none is given here.
   */
  protected readonly look: InterSearchLook = {
    title: 'Overseas Hotels',
    standard: 'Policy',
    search: 'Search',
    stay: interStayTextsEn,
    hasIcon: true,
  };
}

export const TmcInternationalHotelSearchEnPageModule = screenRoutes(
  TmcInternationalHotelSearchEnPage,
  StyleRouteGuard,
);
