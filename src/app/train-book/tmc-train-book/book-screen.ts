import { ApproverChainComponent } from '~/booking/parts/approver-chain.component';
import { formScreenParts } from '~/booking/parts/form-screen-parts';
import { BookAddcontactsDfComponent } from '~/booking/form/contacts-widget/book-addcontacts-df.component';
import { BookAddcontactsEnComponent } from '~/booking/form/contacts-widget/book-addcontacts-en.component';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';
import { ChosenTrainComponent } from './chosen-train.component';
import { EnglishTravellerComponent } from './english-traveller.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  ...formScreenParts,
  ApproverChainComponent,
  BookAddcontactsDfComponent,
  BookAddcontactsEnComponent,
  ChosenTrainComponent,
  EnglishTravellerComponent,
  InsuranceListComponent,
];
