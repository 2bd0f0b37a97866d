import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { addCircleOutline, chevronForward, removeCircleOutline } from 'ionicons/icons';
import { getAddDaysDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { nightsOf, type Stay } from '~/hotel/rules/stay';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { shifted } from '../rules/moved-stay';

addIcons({ addCircleOutline, chevronForward, removeCircleOutline });

/** Moves a booked stay, day by day or with the calendar. Nothing changes until it is confirmed. */
@Component({
  selector: 'app-change-roomplan-date',
  imports: [BookingSheetComponent, Ionic],
  template: `
    <app-booking-sheet label="入住和离店日期" (away)="closed.emit()">
      <button type="button" class="day" (click)="openCalendar.emit()">
        <b>{{ dateOf(draft().checkInDate) }}</b>
        ({{ dayOf(draft().checkInDate) }}) 入住
        <ion-icon name="chevron-forward" aria-hidden="true" />
      </button>
      <p>
        <ion-button size="small" fill="outline" [disabled]="isFirstDay()" (click)="move(-1)"
          >前一天</ion-button
        >
        <ion-button size="small" fill="outline" (click)="move(1)">后一天</ion-button>
      </p>
      <div class="day">
        住{{ nights() }}晚
        <b>{{ dateOf(draft().checkOutDate) }}</b>
        ({{ dayOf(draft().checkOutDate) }}) 离店
      </div>
      <p>
        <ion-button
          fill="clear"
          aria-label="少住一晚"
          [disabled]="nights() < 2"
          (click)="extend(-1)"
        >
          <ion-icon slot="icon-only" name="remove-circle-outline" />
        </ion-button>
        <ion-button fill="clear" aria-label="多住一晚" (click)="extend(1)">
          <ion-icon slot="icon-only" name="add-circle-outline" />
        </ion-button>
      </p>
      <ion-button expand="block" (click)="confirm.emit(draft())">确定</ion-button>
    </app-booking-sheet>
  `,
  styles: `
    .day {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      width: 100%;
      min-height: var(--app-tap);
      padding: 0;
      color: inherit;
      font-size: var(--app-text-m);
    }
    .day ion-icon {
      margin-left: auto;
      color: var(--ion-color-medium);
    }
    p {
      display: flex;
      gap: var(--app-space-8);
      margin: 0 0 var(--app-space-8);
    }
  `,
})
export class ChangeRoomplanDateComponent {
  private readonly calendarService = inject(CalendarService);

  readonly stay = input.required<Stay>();
  /** The user has gone away without a new stay. */
  readonly closed = output();
  readonly confirm = output<Stay>();
  readonly openCalendar = output();

  protected readonly draft = linkedSignal(this.stay);
  protected readonly nights = computed(() => nightsOf(this.draft()));
  protected readonly isFirstDay = computed(() => this.draft().checkInDate <= getAddDaysDate(0));

  protected move(days: number): void {
    this.draft.update((stay) => shifted(stay, days));
  }

  protected extend(days: number): void {
    this.draft.update((stay) => ({
      ...stay,
      checkOutDate: getAddDaysDate(days, stay.checkOutDate),
    }));
  }

  protected dateOf(date: string): string {
    const [, month, day] = date.split('-');
    return date === getAddDaysDate(0) ? '今天' : `${month}月${day}日`;
  }

  protected dayOf(date: string): string {
    return this.calendarService.getDescOfDate(date);
  }
}
