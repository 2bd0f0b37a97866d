import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { SwiperSlidesComponent } from '~/widgets/swiper-slides/swiper-slides.component';
import { HotelInfosComponent } from '~/hotel-detail/parts/hotel-infos.component';
import { HotelRoomComponent } from '~/hotel-detail/parts/hotel-room.component';

/** What every hotel detail is made of. */
export const detailParts = [
  Ionic,
  BackButtonComponent,
  HotelInfosComponent,
  HotelRoomComponent,
  OrComponent,
  RefresherComponent,
  SwiperSlidesComponent,
];
