import { Component, computed, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { OrderFlightTicketEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { RepushBarComponent } from '~/orders/repush/repush-bar.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { OrComponent } from '~/widgets/or-comp/or.component';
import {
  type SlideTab,
  SwiperSlideContentComponent,
} from '~/widgets/swiper-slide-content/swiper-slide-content.component';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { detailStatusTextEn, paymentTextEn } from '../english/english-texts';
import { FlightTicketEnComponent } from '../english/flight-ticket-en.component';
import { HoldNoticeComponent } from '../pay-hold/hold-notice.component';
import { PayFooterComponent } from '../pay-hold/pay-footer.component';
import { companyFlights } from './flight-orders';
import { TmcOrderFlightDetailPageBase } from './tmc-order-flight-detail.base';

addIcons({ chevronDown, chevronUp });

/** In English: a section for the order, and one for each ticket that no change has replaced. */
@Component({
  selector: 'app-tmc-order-flight-detail_en',
  imports: [
    Ionic,
    BackButtonComponent,
    FlightTicketEnComponent,
    FlyInOutDirective,
    HoldNoticeComponent,
    OrComponent,
    PayFooterComponent,
    RepushBarComponent,
    SwiperSlideContentComponent,
  ],
  templateUrl: './tmc-order-flight-detail-en.page.html',
  styles: `
    app-hold-notice {
      margin-top: 8px;
    }
    .price {
      color: inherit;
      font-size: inherit;
      text-align: left;
    }
  `,
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: companyFlights }],
})
export class TmcOrderFlightDetailEnPage extends TmcOrderFlightDetailPageBase {
  private readonly content = viewChild.required(IonContent);
  /** The replaced tickets that are opened, by their number. */
  private readonly opened = signal<ReadonlySet<string | undefined>>(new Set());

  protected readonly orderStatusText = detailStatusTextEn;
  protected readonly paymentText = paymentTextEn;
  protected readonly currentTickets = computed(() =>
    this.tickets().filter(({ Id }) => !this.isOriginalTicket(Id)),
  );
  protected readonly slideTabs = computed(
    (): SlideTab[] => [
      { label: 'Order', value: 'order' },
      ...this.currentTickets().map(({ Id = '' }) => ({ label: Id, value: Id })),
    ],
    // New tabs would lead back to the first one.
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );

  /** The tickets that it replaced, up to the first one that is not opened. */
  protected originalsOf(ticket: OrderFlightTicketEntity): readonly OrderFlightTicketEntity[] {
    const chain = this.originalTicketsOf(ticket);
    const closed = chain.findIndex((original) => !this.isShownOriginal(original));
    return closed < 0 ? chain : chain.slice(0, closed + 1);
  }

  protected isShownOriginal({ Id }: OrderFlightTicketEntity): boolean {
    return this.opened().has(Id);
  }

  /** Opens or closes a replaced ticket, and brings its button near the top. */
  protected onShowFlightTicket({ Id }: OrderFlightTicketEntity, { target }: Event): void {
    this.opened.update((opened) => {
      const changed = new Set(opened);
      if (!changed.delete(Id)) changed.add(Id);
      return changed;
    });
    const { top } = (target as Element).getBoundingClientRect();
    setTimeout(() => void this.content().scrollByPoint(0, top - innerHeight / 5, 100), 100);
  }
}

export const TmcOrderFlightDetailEnPageModule = screenRoutes(
  TmcOrderFlightDetailEnPage,
  StyleRouteGuard,
);
