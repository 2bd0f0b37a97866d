/*
 * Looks for hotels abroad by a typed keyword, page by page, and puts the choice into the search
 * that the service holds. The shared base class runs the screen; this class only connects it to
 * the service.
 */
import { Component, inject } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  HotelSearchtextBase,
  type KeywordSearch,
  searchtextImports,
} from '~/hotel/search/hotel-searchtext.base';
import { InternationalHotelService } from '../international-hotel.service';

/** Hotels of the destination abroad, by name. */
@Component({
  selector: 'app-tmc-international-hotel-combo-search',
  imports: searchtextImports,
  templateUrl: '../../hotel/search/hotel-searchtext.html',
})
export class TmcInternationalHotelComboSearchPage extends HotelSearchtextBase {
  protected override readonly config = '确认';

  protected injectService(): KeywordSearch {
    // `inject` works only in an injection context, so this method must be called while the page is
    // being constructed.
    const service = inject(InternationalHotelService);
    return {
      searchHotelByText: (keyword, page) => service.searchHotel(keyword, page),
      // The rest of the condition is copied, so dates and destination survive the new
      // `searchText`.
      narrowBy: ({ Text, Value }) =>
        service.setSearchConditionSource({
          ...service.getSearchCondition(),
          searchText: { Text, Value },
        }),
    };
  }

  /** A typed text stays one, also when a hotel is called so. */
  protected override named(): undefined {
    return undefined;
  }
}

export const TmcInternationalHotelComboSearchPageModule = screenRoutes(
  TmcInternationalHotelComboSearchPage,
  StyleRouteGuard,
);
