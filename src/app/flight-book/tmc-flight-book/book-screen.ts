import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { BookedFlightComponent } from '~/flight-book/form-parts/booked-flight.component';
import { ContactDetailsComponent } from '~/booking/parts/contact-details.component';
import { FlightNotesComponent } from '~/flight-book/form-parts/flight-notes.component';
import { NoticeDetailsComponent } from '~/booking/parts/notice-details.component';
import { SegmentCardsComponent } from '~/flight-book/form-parts/segment-cards.component';
import { TravelDetailsComponent } from '~/booking/parts/travel-details.component';
import { TravellerDocumentComponent } from '~/booking/parts/traveller-document.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { FlightbookAddcontactsComponent } from '~/booking/form/contacts-widget/flightbook-addcontacts.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { AgreementAlertComponent, AgreementComponent } from '~/widgets/booking/agreement.component';
import { BookingNoticeComponent } from '~/widgets/booking/booking-notice.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  FormsModule,
  Ionic,
  AgreementAlertComponent,
  AgreementComponent,
  BackButtonComponent,
  BookedFlightComponent,
  BookingNoticeComponent,
  BookingSheetComponent,
  ContactDetailsComponent,
  FlightbookAddcontactsComponent,
  FlightNotesComponent,
  FoldComponent,
  InsuranceListComponent,
  NoticeDetailsComponent,
  PriceBarComponent,
  PriceSheetComponent,
  RefresherComponent,
  SegmentCardsComponent,
  SelectProviderComponent,
  TmcFlightTransferComponent,
  TravelDetailsComponent,
  TravellerDocumentComponent,
  WaitingCheckPayComponent,
];
