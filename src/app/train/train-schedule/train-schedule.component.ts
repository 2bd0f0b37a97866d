import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import type { SearchedTrain, TrainStop } from '~/train/model/train-records';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** A train's timetable, as a modal. */
@Component({
  selector: 'app-trainschedule',
  imports: [BackButtonComponent, Ionic],
  templateUrl: './train-schedule.component.html',
  styleUrl: './train-schedule.component.css',
})
export class TrainScheduleComponent {
  private readonly modals = inject(ModalController);

  readonly train = input.required<SearchedTrain>();
  readonly schedules = input<readonly TrainStop[]>([]);

  protected readonly back = (): void => void this.modals.dismiss();
}
