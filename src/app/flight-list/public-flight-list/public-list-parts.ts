import { Ionic } from '~/core/ionic';
import { PublicFlightSegmentItemComponent } from '~/flight-list/flight-segment-item/public-flight-segment-item.component';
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

/** What both looks of the list are made of. */
export const publicListParts = [
  Ionic,
  BackButtonComponent,
  ClickDoActionComponent,
  DaysCalendarComponent,
  DaysCalendarQlvComponent,
  ListFootComponent,
  ListTitleComponent,
  ListWaitingComponent,
  OrComponent,
  PublicFlightSegmentItemComponent,
  RefresherComponent,
  SearchPanelComponent,
];
