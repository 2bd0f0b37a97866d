import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { TrainTripComponent } from '~/widgets/trip-cards/train-trip.component';

@Component({
  selector: 'app-train-trip_en',
  imports: [Ionic],
  templateUrl: './journey-card-en.html',
  styleUrl: '../../widgets/trip-cards/trip-card.css',
})
export class TrainTripEnComponent extends TrainTripComponent {
  protected override readonly texts = {
    icon: 'train',
    kind: 'Train',
    date: '发车时间：',
    isTravellerKept: false,
  };
}
