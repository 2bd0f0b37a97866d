import { FormsModule } from '@angular/forms';
import { BookAddcontactsDfComponent } from '~/booking/form/contacts-widget/book-addcontacts-df.component';
import { BookAddcontactsEnComponent } from '~/booking/form/contacts-widget/book-addcontacts-en.component';
import { ContactDetailsComponent } from '~/booking/parts/contact-details.component';
import { NoticeDetailsComponent } from '~/booking/parts/notice-details.component';
import { TravelDetailsComponent } from '~/booking/parts/travel-details.component';
import { TravellerDocumentComponent } from '~/booking/parts/traveller-document.component';
import { Ionic } from '~/core/ionic';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { ChosenTrainComponent } from './chosen-train.component';
import { EnglishTravellerComponent } from './english-traveller.component';

/** What the template places that all looks of the booking screen share. */
export const bookScreenParts = [
  FormsModule,
  Ionic,
  BackButtonComponent,
  BookAddcontactsDfComponent,
  BookAddcontactsEnComponent,
  ChosenTrainComponent,
  ContactDetailsComponent,
  EnglishTravellerComponent,
  FoldComponent,
  InsuranceListComponent,
  NoticeDetailsComponent,
  PriceBarComponent,
  PriceSheetComponent,
  RefresherComponent,
  SelectProviderComponent,
  TravelDetailsComponent,
  TravellerDocumentComponent,
  WaitingCheckPayComponent,
];
