import { formScreenParts } from '~/booking/parts/form-screen-parts';
import { BookedFlightComponent } from '~/flight-book/form-parts/booked-flight.component';
import { FlightNotesComponent } from '~/flight-book/form-parts/flight-notes.component';
import { SegmentCardsComponent } from '~/flight-book/form-parts/segment-cards.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { FlightbookAddcontactsComponent } from '~/booking/form/contacts-widget/flightbook-addcontacts.component';
import { AgreementComponent } from '~/widgets/booking/agreement.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';
import { PurchaseNotesComponent } from '~/widgets/booking/purchase-notes.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  ...formScreenParts,
  AgreementComponent,
  BookedFlightComponent,
  BookingSheetComponent,
  FlightbookAddcontactsComponent,
  FlightNotesComponent,
  InsuranceListComponent,
  PurchaseNotesComponent,
  SegmentCardsComponent,
  TmcFlightTransferComponent,
];
