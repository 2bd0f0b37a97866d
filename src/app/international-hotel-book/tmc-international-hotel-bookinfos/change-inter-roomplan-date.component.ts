import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { addCircleOutline, removeCircleOutline } from 'ionicons/icons';
import { getAddDaysDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { nightsOf, type Stay } from '~/hotel/rules/stay';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';

addIcons({ addCircleOutline, removeCircleOutline });

/** Moves a stay day by day, or makes it longer or shorter. Nothing changes before it is confirmed. */
@Component({
  selector: 'app-change-inter-roomplan-date',
  imports: [BookingSheetComponent, Ionic],
  template: `
    <app-booking-sheet (away)="closed.emit()">
      <div class="row">
        <button type="button" class="day" (click)="onCalendar()">
          <b>{{ dayOf(draft().checkInDate) }}</b> 入住
        </button>
        <ion-button
          fill="outline"
          size="small"
          [disabled]="draft().checkInDate <= today"
          (click)="move(-1)"
          >前一天</ion-button
        >
        <ion-button fill="outline" size="small" (click)="move(1)">后一天</ion-button>
      </div>
      <div class="row">
        <span class="day">
          住{{ nights() }}晚，<b>{{ dayOf(draft().checkOutDate) }}</b> 离店
        </span>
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
      </div>
      <ion-button expand="block" (click)="confirmed.emit(draft())">确定</ion-button>
    </app-booking-sheet>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
    }
    .row {
      display: flex;
      align-items: center;
      gap: var(--app-space-8);
      min-height: var(--app-tap);
      margin-bottom: var(--app-space-8);
    }
    .day {
      flex: 1;
      min-height: var(--app-tap);
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-space-4);
      color: inherit;
      font-size: var(--app-text-m);
      text-align: left;
    }
  `,
  host: { slot: 'fixed' },
})
export class ChangeInterRoomplanDateComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly hotelService = inject(InternationalHotelService);

  readonly stay = input.required<Stay>();
  readonly confirmed = output<Stay>();
  readonly closed = output<void>();

  protected readonly today = getAddDaysDate(0);
  protected readonly draft = linkedSignal(() => this.stay());
  protected readonly nights = computed(() => nightsOf(this.draft()));

  protected dayOf(date: string): string {
    const [, month, day] = date.split('-');
    const name = date === this.today ? '今天' : `${month}月${day}日`;
    return `${name}(${this.calendarService.getDescOfDate(date)})`;
  }

  protected move(days: number): void {
    this.draft.update(({ checkInDate, checkOutDate }) => ({
      checkInDate: getAddDaysDate(days, checkInDate),
      checkOutDate: getAddDaysDate(days, checkOutDate),
    }));
  }

  protected extend(days: number): void {
    this.draft.update((stay) => ({
      ...stay,
      checkOutDate: getAddDaysDate(days, stay.checkOutDate),
    }));
  }

  protected async onCalendar(): Promise<void> {
    const stay = await this.hotelService.chooseStay(this.draft());
    if (stay) this.draft.set(stay);
  }
}
