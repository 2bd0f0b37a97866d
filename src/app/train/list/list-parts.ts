import { IonFab } from '@ionic/angular/ion-fab';
import { Ionic } from '~/core/ionic';
import {
  DaysCalendarComponent,
  DaysCalendarQlvComponent,
} from '~/pickers/calendar/days-calendar/days-calendar.component';
import { TrainListItemComponent } from '~/train/train-row/train-list-item.component';
import { TrainListItemDfComponent } from '~/train/train-row/train-list-item-df.component';
import { TrainListItemEnComponent } from '~/train/train-row/train-list-item-en.component';
import { TrainListItemQlvComponent } from '~/train/train-row/train-list-item-qlv.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ClickDoActionComponent } from '~/widgets/click-do-action/click-do-action.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { PinFabComponent } from '~/widgets/pin-fab/pin-fab.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TrainRoutePanelComponent } from '~/train/list/train-route-panel.component';

/** What every look of the list is made of. */
export const listParts = [
  Ionic,
  IonFab,
  BackButtonComponent,
  ClickDoActionComponent,
  DaysCalendarComponent,
  DaysCalendarQlvComponent,
  OrComponent,
  PinFabComponent,
  RefresherComponent,
  TrainListItemComponent,
  TrainListItemDfComponent,
  TrainListItemEnComponent,
  TrainListItemQlvComponent,
  TrainRoutePanelComponent,
];
