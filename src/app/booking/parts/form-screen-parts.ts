import { FormsModule } from '@angular/forms';
import { ContactDetailsComponent } from '~/booking/parts/contact-details.component';
import { NoticeDetailsComponent } from '~/booking/parts/notice-details.component';
import { PayTypesComponent } from '~/booking/parts/pay-types.component';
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

/** What the last screen before a company's order places, whatever is booked. */
export const formScreenParts = [
  FormsModule,
  Ionic,
  BackButtonComponent,
  ContactDetailsComponent,
  FoldComponent,
  NoticeDetailsComponent,
  PayTypesComponent,
  PriceBarComponent,
  PriceSheetComponent,
  RefresherComponent,
  SelectProviderComponent,
  TravelDetailsComponent,
  TravellerDocumentComponent,
  WaitingCheckPayComponent,
];
