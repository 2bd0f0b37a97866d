import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { HotelPanelsComponent } from '~/hotel/panels/hotel-panels.component';
import { HotelQueryComponent } from '~/hotel/panels/hotel-query.component';
import { DateCityComponent } from '~/hotel/list/date-city.component';
import { HotelRowsComponent } from '~/hotel/list/hotel-rows.component';

/** What every hotel list is made of. */
export const listParts = [
  Ionic,
  BackButtonComponent,
  DateCityComponent,
  HotelPanelsComponent,
  HotelQueryComponent,
  HotelRowsComponent,
  RefresherComponent,
];
