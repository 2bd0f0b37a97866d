import { Component } from '@angular/core';
import { TrainBookingBase } from '~/train/booking/train-booking.base';
import { PublicTrainService } from '~/train/public-train.service';
import { SelectedTrainsBase, selectedTrainsParts } from './selected-trains.base';

/** The chosen trains of individual users. */
@Component({
  selector: 'app-selected-train-segment-info-df',
  imports: [selectedTrainsParts],
  providers: [{ provide: TrainBookingBase, useExisting: PublicTrainService }],
  templateUrl: './selected-trains.html',
  styleUrl: './selected-trains.css',
})
export class PublicSelectedTrainSegmentInfoDfComponent extends SelectedTrainsBase {
  protected readonly hasNames = false;
}
