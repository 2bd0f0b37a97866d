/*
 * Puts English wording on the shared list of hotels abroad by replacing the inherited look;
 * loading, filters and navigation stay those of the base class.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { panelTextsEn } from '~/hotel/panels/panel-texts';
import {
  InterHotelListPageBase,
  interListLook,
  interListParts,
  type InterListLook,
} from './tmc-international-hotel-list.base';

/** The list for English users. */
@Component({
  selector: 'app-tmc-international-hotel-list_en',
  imports: interListParts,
  templateUrl: './tmc-international-hotel-list.page.html',
  styleUrl: './tmc-international-hotel-list.page.css',
})
export class TmcInternationalHotelListEnPage extends InterHotelListPageBase {
  /**
   * The spreads come first so that the keys after them win. A head text not named here, such as
   * the placeholder, keeps the wording of interListLook.
   */
  protected override readonly look: InterListLook = {
    rowTexts: { branch: '分', rise: ' From' },
    headTexts: { ...interListLook.headTexts, checkin: 'Check in', checkout: 'Check out' },
    panelTexts: { ...panelTextsEn, Recommended: 'Recommended ', determine: 'Confirm' },
    isFirm: true,
  };
}

export const TmcInternationalHotelListEnPageModule = screenRoutes(
  TmcInternationalHotelListEnPage,
  StyleRouteGuard,
);
