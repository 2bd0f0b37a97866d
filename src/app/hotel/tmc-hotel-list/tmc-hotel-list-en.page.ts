/*
 * Supplies the English wording and kinds of hotel to the shared company list, and guards the way
 * out of it. Data, paging and refresh come from the base class, which reads the look.
 */
import { Component, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { normalizeRoutePath } from '~/core/routes/route-path';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/hotel/list/list-parts';
import { EnumHotelType } from '~/hotel/model/search-hotel-model';
import { panelTextsEn } from '~/hotel/panels/panel-texts';
import { type HotelListLook, standardLook, TmcHotelListPageBase } from './tmc-hotel-list.base';

/** The list for English users. A booking is never gone back to from here: the home comes instead. */
@Component({
  selector: 'app-tmc-hotel-list_en',
  imports: [listParts],
  templateUrl: './tmc-hotel-list.page.html',
  styleUrl: './tmc-hotel-list.page.css',
})
export class TmcHotelListEnPage extends TmcHotelListPageBase implements CanComponentDeactivate {
  /**
   * The spread comes first so that the fields after it win. Without freeBookLink or keepsQuery, a
   * change of dates takes the inherited path.
   */
  protected readonly look: HotelListLook = {
    ...standardLook,
    kinds: [
      [EnumHotelType.Normal, 'Non agreement'],
      [EnumHotelType.Tmc, 'Agreement'],
      [EnumHotelType.Agent, 'Special'],
    ],
    rowTexts: { branch: '/5', rise: 'From' },
    headTexts: { checkin: 'CheckIn', checkout: 'Checkout', placeholder: 'Place/Hotel/Key words' },
    panelTexts: panelTextsEn,
  };
  /**
   * Set once the way home has begun, and not reset here.
   */
  private readonly isCanleave = signal(false);

  /**
   * The first move to a path containing "book" is refused and replaced by the home. The flag is
   * set before goRoot, because that navigation may ask here again and must pass.
   */
  canDeactivate({ nextState }: Leaving): boolean {
    if (this.isCanleave() || !normalizeRoutePath(nextState.url).includes('book')) return true;
    this.isCanleave.set(true);
    void CoreHelper.goRoot('');
    return false;
  }
}

export const TmcHotelListEnPageModule = screenRoutes(TmcHotelListEnPage, StyleRouteGuard);
