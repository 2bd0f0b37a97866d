import { Component, ElementRef, inject, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare } from '~/flight/model/flight-records';
import { PublicCabinsBase } from '~/flight-cabins/public-flight-item-cabins/public-cabins.base';
import { PublicFaresComponent } from '~/flight-cabins/public-flight-item-cabins/public-fares.component';
import { PublicFlightCardComponent } from '~/flight-cabins/public-flight-item-cabins/public-flight-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** The fares of a flight of the round trip, in a modal that closes with the one taken. */
@Component({
  selector: 'roundtrip-flight-item-cabins',
  imports: [Ionic, BackButtonComponent, PublicFaresComponent, PublicFlightCardComponent],
  template: `
    <ion-header class="ui-band">
      <ion-toolbar>
        <app-back-button [backFn]="close" />
        <ion-title>
          {{ flight()?.FromCityName }}
          <ion-icon name="airplane" aria-label="到" />
          {{ flight()?.ToCityName }}
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body"></div>
      @if (flight(); as flight) {
        <app-public-flight-card [flight]="flight" />
      }
      <app-public-fares [list]="list" (rules)="openrules($event)" (book)="onBookTicket($event)" />
    </ion-content>
  `,
})
export class RoundtripFlightItemCabinsComponent extends PublicCabinsBase {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  override readonly condition = input.required<FlightFilterCondition>();

  protected override readonly listLook = { isMixedEconomy: true };
  protected readonly close = (): unknown => this.dismiss();

  protected take(fare: FlightFare): Promise<unknown> {
    return this.dismiss(fare);
  }

  private async dismiss(fare?: FlightFare): Promise<unknown> {
    return this.element.closest('ion-modal')?.dismiss(fare);
  }
}
