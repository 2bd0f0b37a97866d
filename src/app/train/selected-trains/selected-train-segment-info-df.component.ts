import { Component } from '@angular/core';
import { TrainBookingBase } from '~/train/booking/train-booking.base';
import { TmcTrainService } from '~/train/tmc-train.service';
import { SelectedTrainsBase, selectedTrainsParts } from './selected-trains.base';

/** The chosen trains of a company's travellers. */
@Component({
  selector: 'app-selected-train-segment-info_df',
  imports: [selectedTrainsParts],
  providers: [{ provide: TrainBookingBase, useExisting: TmcTrainService }],
  templateUrl: './selected-trains.html',
  styleUrl: './selected-trains.css',
})
export class SelectedTrainSegmentInfoDfComponent extends SelectedTrainsBase {
  protected readonly hasNames = true;
}
