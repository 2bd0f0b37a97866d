import { Component, inject } from '@angular/core';
import type { BookReply } from '~/core/company/book-reply';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicChosenFlightsGuard } from '~/flight/search/public-flight-step.guards';
import { ChosenFlightComponent } from '~/flight-cabins/selected-flights/chosen-flight.component';
import { SelectedFlightsBase } from '~/flight-cabins/selected-flights/selected-flights.base';
import { FlightFactsComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-facts.component';
import { FlightTimesComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-times.component';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** The flight to which an individual user changes his ticket, with the fee for it. */
@Component({
  selector: 'app-public-flight-selected-bookinfos',
  imports: [
    AmountPipe,
    Ionic,
    BackButtonComponent,
    ChosenFlightComponent,
    FlightFactsComponent,
    FlightTimesComponent,
    FlyListItemComponent,
  ],
  templateUrl: './public-flight-selected-bookinfos.page.html',
  styleUrl: '../selected-flights/selected-flights.css',
})
export class PublicFlightSelectedBookinfosPage extends SelectedFlightsBase<PublicFlightService> {
  protected override readonly paths = {
    book: 'public-flight-book',
    order: 'public-order-flight-detail',
  };
  protected override readonly mindsSameMinute = true;

  protected injectService(): PublicFlightService {
    return inject(PublicFlightService);
  }

  protected exchange(entry: PassengerBookInfo): Promise<BookReply | null> {
    return this.flightService.exchangeBook(entry);
  }

  protected onAgreement(): void {
    void CoreHelper.alert('协议价');
  }
}

export const PublicFlightSelectedBookinfosPageModule = screenRoutes(
  PublicFlightSelectedBookinfosPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicChosenFlightsGuard,
);
