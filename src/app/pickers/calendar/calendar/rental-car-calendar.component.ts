/*
 * Wraps the months of RentalDaysComponent in a modal and adds a time to each of the two days. The
 * inputs give the starting values, the user's changes live in the linked signals, and onConfirm
 * checks both days and times before it closes the modal with a RentalDays. A refused choice leaves
 * the modal open with everything as it was.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { CalendarService } from '../calendar.service';
import type { DayModel } from '../day-model';
import { RentalDaysComponent } from './rental-days.component';

/** What the rental calendar closes with: the day of the pick-up and that of the return. */
export interface RentalDays {
  days: readonly DayModel[];
  /** HH:mm */
  pickUpCarTime: string;
  /**
   * HH:mm too, and later than pickUpCarTime when both days are the same.
   */
  returnCarTime: string;
}

/** A calendar modal for a rental car: two days, which may be one, with their times. */
@Component({
  selector: 'app-rental-car-calendar',
  imports: [Ionic, RentalDaysComponent],
  templateUrl: './rental-car-calendar.component.html',
  styles: `
    ion-footer {
      border-top: 1px solid var(--ion-border-color);
    }
  `,
})
export class RentalCarCalendarComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly modals = inject(ModalController);

  readonly title = input('请选择日期');
  readonly beginDate = input('');
  readonly endDate = input('');
  readonly beginTime = input('');
  readonly endTime = input('');

  /**
   * A writable copy of the input: the user's time replaces it until the input itself changes.
   */
  protected readonly pickUpTime = linkedSignal(this.beginTime);
  protected readonly returnTime = linkedSignal(this.endTime);

  protected onConfirm(days: readonly DayModel[]): void {
    const [pickUpCarTime, returnCarTime] = [this.pickUpTime(), this.returnTime()];
    const [first, last] = days.map(({ date }) => date);
    const isToday = first === this.calendarService.getNowDate();
    // Only a pick-up today can be too soon, so other days skip this check.
    if (isToday && !this.calendarService.getSemihTime(pickUpCarTime)) return;
    // Text comparison is right for HH:mm with leading zeros: "09:30" comes before "18:00".
    if (first === last && pickUpCarTime >= returnCarTime) {
      void CoreHelper.alert('当天取还,取车时间需早于还车时间');
      return;
    }
    const choice: RentalDays = { days, pickUpCarTime, returnCarTime };
    void this.modals.dismiss(choice);
  }
}
