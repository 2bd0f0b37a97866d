import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ChosenFlightsGuard } from '~/flight/search/flight-step.guards';
import type { FlightSegment } from '~/flight/model/flight-records';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSelectedBookinfosBase } from './tmc-flight-selected-bookinfos.base';

addIcons({ trashOutline });

@Component({
  selector: 'app-tmc-flight-selected-bookinfos_en',
  imports: [AmountPipe, HiddenNumberPipe, Ionic, BackButtonComponent, FlyListItemComponent],
  templateUrl: './tmc-flight-selected-bookinfos-en.page.html',
  styleUrl: '../selected-flights/selected-flights.css',
  styles: 'ion-title { font-size: var(--app-text-m) }',
})
export class TmcFlightSelectedBookinfosEnPage extends TmcFlightSelectedBookinfosBase {
  protected routeOf(segments: readonly FlightSegment[]): string {
    const from = segments[0]?.FromCityName;
    const to = segments.at(-1)?.ToCityName;
    return from && to ? `${from} - ${to}` : '';
  }
}

export const TmcFlightSelectedBookinfosEnPageModule = screenRoutes(
  TmcFlightSelectedBookinfosEnPage,
  StyleRouteGuard,
  ChosenFlightsGuard,
);
