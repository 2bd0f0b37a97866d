/*
 * Offers a select of three statuses over a two-way model. A pick is written to the model and so
 * reaches the parent, and a value that the parent sets is shown as the selected choice.
 */
import { Component, model } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { DiaryStatusType } from '../bpm-records';

/** Narrows a diary to what is under way or done; 0 stands for all. */
@Component({
  selector: 'app-diary-status',
  imports: [Ionic],
  template: `
    <ion-item lines="none">
      <ion-select
        label="状态"
        aria-label="状态"
        [value]="status()"
        (ionChange)="status.set($event.detail.value)"
      >
        @for (choice of choices; track choice.value) {
          <ion-select-option [value]="choice.value">{{ choice.name }}</ion-select-option>
        }
      </ion-select>
    </ion-item>
  `,
})
export class DiaryStatusComponent {
  /**
   * Starts at 0, so without a binding the select shows 全部.
   */
  readonly status = model<DiaryStatusType | 0>(0);

  protected readonly choices = [
    { name: '全部', value: 0 },
    { name: '进行中', value: DiaryStatusType.Waiting },
    { name: '完成', value: DiaryStatusType.Finish },
  ];
}
