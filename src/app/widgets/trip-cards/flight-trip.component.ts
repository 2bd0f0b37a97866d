/*
 * Fills the journey card shared with trains for a flight: its own words and icon, shortened
 * airport names and the trip's Number. The trip, times and insurance events come from the base
 * class.
 */
import { Component, computed, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { JourneyCard } from './trip-card.base';
import { type AirportNames, airportName } from './trip-view';

@Component({
  selector: 'app-flight-trip',
  imports: [AmountPipe, Ionic],
  templateUrl: './journey-card.html',
  styleUrl: './trip-card.css',
})
export class FlightTripComponent extends JourneyCard {
  /**
   * With 'remove', 虹桥国际机场 becomes 虹桥; a name that ends in a terminal keeps the terminal.
   */
  readonly names = input<AirportNames>('blank');

  protected readonly texts = {
    icon: 'airplane',
    kind: '机票',
    date: '起飞日期：',
    isTravellerKept: false,
  };
  protected readonly from = computed(() => airportName(this.trip()?.FromName, this.names()));
  protected readonly to = computed(() => airportName(this.trip()?.ToName, this.names()));
  protected readonly below = computed(() => this.trip()?.Number);
}
