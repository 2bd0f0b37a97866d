/*
 * Fills the journey card shared with flights for a train, with station names as they come and the
 * duration as the line below.
 */
import { Component, computed } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { JourneyCard } from './trip-card.base';

@Component({
  selector: 'app-train-trip',
  imports: [AmountPipe, Ionic],
  templateUrl: './journey-card.html',
  styleUrl: './trip-card.css',
})
export class TrainTripComponent extends JourneyCard {
  /**
   * The shared template reads these keys, so they must match those of the flight card.
   */
  protected readonly texts = {
    icon: 'train',
    kind: '火车',
    date: '发车时间：',
    isTravellerKept: true,
  };
  protected readonly from = computed(() => this.trip()?.FromName);
  protected readonly to = computed(() => this.trip()?.ToName);
  protected readonly below = computed(() => this.trip()?.duration);
}
