import { Ionic } from '~/core/ionic';
import { RepushBarComponent } from '~/orders/repush/repush-bar.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrderFailureComponent } from '~/widgets/order-failure/order-failure.component';
import { HoldNoticeComponent } from '../pay-hold/hold-notice.component';
import { PayFooterComponent } from '../pay-hold/pay-footer.component';
import { EnglishSlidesComponent } from './english-slides.component';
import { SectionComponent } from './section.component';
import { WaitingComponent } from './waiting.component';

/** What the one template of all details places. */
export const detailElements = [
  Ionic,
  BackButtonComponent,
  EnglishSlidesComponent,
  HoldNoticeComponent,
  OrderFailureComponent,
  PayFooterComponent,
  RepushBarComponent,
  SectionComponent,
  WaitingComponent,
];
