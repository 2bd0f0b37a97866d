import { Component, ElementRef, inject, input } from '@angular/core';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare } from '~/flight/model/flight-records';
import { publicCabinsParts } from '~/flight-cabins/public-flight-item-cabins/public-cabins-parts';
import { PublicCabinsBase } from '~/flight-cabins/public-flight-item-cabins/public-cabins.base';

/** The fares of a flight of the round trip, in a modal that closes with the one taken. */
@Component({
  selector: 'roundtrip-flight-item-cabins',
  imports: publicCabinsParts,
  templateUrl: '../../flight-cabins/public-flight-item-cabins/public-cabins.html',
  styleUrl: '../../flight-cabins/public-flight-item-cabins/public-cabins.css',
})
export class RoundtripFlightItemCabinsComponent extends PublicCabinsBase {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  override readonly condition = input.required<FlightFilterCondition>();

  protected override readonly listLook = { isMixedEconomy: true };
  protected override readonly close = (): unknown => this.dismiss();

  protected take(fare: FlightFare): Promise<unknown> {
    return this.dismiss(fare);
  }

  private async dismiss(fare?: FlightFare): Promise<unknown> {
    return this.element.closest('ion-modal')?.dismiss(fare);
  }
}
