import { FormsModule } from '@angular/forms';
import { BookAddcontactsComponent } from '~/booking/form/contacts-widget/book-addcontacts.component';
import { ContactDetailsComponent } from '~/booking/parts/contact-details.component';
import { NamedApproverComponent } from '~/booking/parts/named-approver.component';
import { NoticeDetailsComponent } from '~/booking/parts/notice-details.component';
import { TravelDetailsComponent } from '~/booking/parts/travel-details.component';
import { TravellerDocumentComponent } from '~/booking/parts/traveller-document.component';
import { Ionic } from '~/core/ionic';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { CardGuaranteeComponent } from '~/hotel-book/guarantee/card-guarantee.component';
import { CheckInGuestsComponent } from '~/hotel-book/guests/check-in-guests.component';
import { RoomNotesComponent } from '~/hotel-book/parts/room-notes.component';
import { BedWishComponent } from '~/hotel-book/room-card/bed-wish.component';
import { BookedStayComponent } from '~/hotel-book/tmc-hotel-book/booked-stay.component';
import { PlainGuestComponent } from '~/hotel-book/tmc-hotel-book/plain-guest.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  FormsModule,
  Ionic,
  BackButtonComponent,
  BedWishComponent,
  BookAddcontactsComponent,
  BookedStayComponent,
  CardGuaranteeComponent,
  CheckInGuestsComponent,
  ContactDetailsComponent,
  FoldComponent,
  NamedApproverComponent,
  NoticeDetailsComponent,
  PlainGuestComponent,
  PriceBarComponent,
  PriceSheetComponent,
  RefresherComponent,
  RoomNotesComponent,
  SelectProviderComponent,
  TravelDetailsComponent,
  TravellerDocumentComponent,
  WaitingCheckPayComponent,
];
