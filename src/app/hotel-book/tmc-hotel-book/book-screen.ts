import { formScreenParts } from '~/booking/parts/form-screen-parts';
import { BookAddcontactsComponent } from '~/booking/form/contacts-widget/book-addcontacts.component';
import { NamedApproverComponent } from '~/booking/parts/named-approver.component';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CardGuaranteeComponent } from '~/hotel-book/guarantee/card-guarantee.component';
import { CheckInGuestsComponent } from '~/hotel-book/guests/check-in-guests.component';
import { RoomNotesComponent } from '~/hotel-book/parts/room-notes.component';
import { BedWishComponent } from '~/hotel-book/room-card/bed-wish.component';
import { BookedStayComponent } from '~/hotel-book/tmc-hotel-book/booked-stay.component';
import { PlainGuestComponent } from '~/hotel-book/tmc-hotel-book/plain-guest.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  ...formScreenParts,
  AmountPipe,
  BedWishComponent,
  BookAddcontactsComponent,
  BookedStayComponent,
  CardGuaranteeComponent,
  CheckInGuestsComponent,
  NamedApproverComponent,
  PlainGuestComponent,
  RoomNotesComponent,
];
