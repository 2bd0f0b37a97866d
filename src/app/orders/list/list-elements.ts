import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { Ionic } from '~/core/ionic';
import { FlightTripEnComponent } from '~/orders/english/flight-trip-en.component';
import { HotelTripEnComponent } from '~/orders/english/hotel-trip-en.component';
import { OrderItemEnComponent } from '~/orders/english/order-item-en.component';
import { TrainTripEnComponent } from '~/orders/english/train-trip-en.component';
import { OrderCardEventsDirective } from '~/orders/list/order-card-events.directive';
import { OrderItemQlvComponent } from '~/orders/skin/order-item-qlv.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TabsContainerComponent } from '~/widgets/tabs-container/tabs-container.component';
import { FlightTripComponent } from '~/widgets/trip-cards/flight-trip.component';
import { HotelTripComponent } from '~/widgets/trip-cards/hotel-trip.component';
import { TrainTripComponent } from '~/widgets/trip-cards/train-trip.component';

/** What the one template of all lists places, besides their own `app-order-item`. */
export const listElements = [
  Ionic,
  IonRefresherContent,
  BackButtonComponent,
  LoadMoreComponent,
  RefresherComponent,
  TabsContainerComponent,
  OrderCardEventsDirective,
  OrderItemEnComponent,
  OrderItemQlvComponent,
  FlightTripComponent,
  HotelTripComponent,
  TrainTripComponent,
  FlightTripEnComponent,
  HotelTripEnComponent,
  TrainTripEnComponent,
];
