import { Ionic } from '~/core/ionic';
import { RepushBarComponent } from '~/orders/repush/repush-bar.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { SwiperSlideContentComponent } from '~/widgets/swiper-slide-content/swiper-slide-content.component';
import { HoldNoticeComponent } from '../pay-hold/hold-notice.component';
import { PayFooterComponent } from '../pay-hold/pay-footer.component';
import { SectionComponent } from './section.component';
import { WaitingComponent } from './waiting.component';

/** What the one template of all details places. */
export const detailElements = [
  Ionic,
  BackButtonComponent,
  HoldNoticeComponent,
  PayFooterComponent,
  RepushBarComponent,
  SectionComponent,
  WaitingComponent,
];

/** The same for the English template. */
export const englishDetailElements = [
  detailElements,
  FlyInOutDirective,
  SwiperSlideContentComponent,
];
