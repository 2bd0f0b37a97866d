import { Ionic } from '~/core/ionic';
import { FlightSegmentItemComponent } from '~/flight-list/flight-segment-item/flight-segment-item.component';
import { FlightSegmentItemQlvComponent } from '~/flight-list/flight-segment-item/flight-segment-item-qlv.component';
import { ListFootComponent } from '~/flight-list/list-parts/list-foot.component';
import { ListTitleComponent } from '~/flight-list/list-parts/list-title.component';
import { ListWaitingComponent } from '~/flight-list/list-parts/list-waiting.component';
import { SearchPanelComponent } from '~/flight-list/search-panel/search-panel.component';
import {
  DaysCalendarComponent,
  DaysCalendarQlvComponent,
} from '~/pickers/calendar/days-calendar/days-calendar.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ClickDoActionComponent } from '~/widgets/click-do-action/click-do-action.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** What every look of the list is made of. */
export const listParts = [
  Ionic,
  BackButtonComponent,
  ClickDoActionComponent,
  DaysCalendarComponent,
  DaysCalendarQlvComponent,
  FlightSegmentItemComponent,
  FlightSegmentItemQlvComponent,
  ListFootComponent,
  ListTitleComponent,
  ListWaitingComponent,
  OrComponent,
  RefresherComponent,
  SearchPanelComponent,
];
