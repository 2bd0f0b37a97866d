import { Ionic } from '~/core/ionic';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { PublicFlightTransferComponent } from '~/flight-cabins/public-flight-transfer/public-flight-transfer.component';
import { FlightFactsComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-facts.component';
import { FlightTimesComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-times.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** What `public-cabins.html` is made of, as a screen and as a modal. */
export const publicCabinsParts = [
  BackButtonComponent,
  CabinRowComponent,
  FlightFactsComponent,
  FlightTimesComponent,
  Ionic,
  OrComponent,
  PublicFlightTransferComponent,
];
