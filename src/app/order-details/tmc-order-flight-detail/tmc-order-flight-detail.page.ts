import { Component, inject } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { getDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { orderStatusText } from '~/core/orders/order-status';
import type { OrderFlightTripEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { RepushBarComponent } from '~/orders/repush/repush-bar.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { ClippedTextComponent } from '../base/clipped-text.component';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { HoldNoticeComponent } from '../pay-hold/hold-notice.component';
import { PayFooterComponent } from '../pay-hold/pay-footer.component';
import { companyFlights } from './flight-orders';
import { TmcOrderFlightDetailPageBase } from './tmc-order-flight-detail.base';

addIcons({ checkmarkCircle });

/** The default look, and the skin's. */
@Component({
  selector: 'app-tmc-order-flight-detail',
  imports: [
    Ionic,
    BackButtonComponent,
    ClippedTextComponent,
    HoldNoticeComponent,
    OrComponent,
    PayFooterComponent,
    RepushBarComponent,
  ],
  templateUrl: './tmc-order-flight-detail.page.html',
  styleUrl: './tmc-order-flight-detail.page.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyFlights }],
})
export class TmcOrderFlightDetailPage extends TmcOrderFlightDetailPageBase {
  private readonly calendarService = inject(CalendarService);

  protected readonly orderStatusText = orderStatusText;

  protected getWeekName(date = ''): string {
    return this.calendarService.getDayOfWeekNames(getDate(date).getDay());
  }

  protected shortName(name = ''): string {
    return name.length > 10 ? `${name.slice(0, 10)}...` : name;
  }

  /** What happens on the way. */
  protected wayText(trip: OrderFlightTripEntity, isTransfer: boolean): string {
    if (this.hasStop(trip)) return '经停';
    return isTransfer ? '中转' : '直飞';
  }
}

export const TmcOrderFlightDetailPageModule = screenRoutes(
  TmcOrderFlightDetailPage,
  StyleRouteGuard,
);
