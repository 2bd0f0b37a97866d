import { Component, computed, inject, input, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle, cardOutline, chevronDown, chevronUp } from 'ionicons/icons';
import type { BookLook } from '~/booking/parts/book-look';
import { verdictText } from '~/booking/parts/verdict-text';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { TrainBookInfo } from '~/train/model/passenger-book-info';
import { seatCount } from '~/train/rules/seat-texts';
import { hasSeatLetters } from '~/train/seats/seat-letters';
import { SeatLocationPickerComponent } from '~/train/seats/seat-location-picker.component';
import { TrainListItemComponent } from '~/train/train-row/train-list-item.component';
import { TrainListItemQlvComponent } from '~/train/train-row/train-list-item-qlv.component';

addIcons({ alertCircle, cardOutline, chevronDown, chevronUp });

/** The train and seat that a traveller has chosen, in the booking form. He may wish for a place. */
@Component({
  selector: 'app-chosen-train',
  imports: [
    AmountPipe,
    Ionic,
    SeatLocationPickerComponent,
    TrainListItemComponent,
    TrainListItemQlvComponent,
  ],
  templateUrl: './chosen-train.component.html',
  styles: `
    p {
      margin: var(--app-space-8) 0 0;
    }
    .seat {
      display: flex;
      align-items: baseline;
      gap: var(--app-space-8);
    }
    .fold {
      display: block;
      width: 100%;
      font-size: inherit;
      text-align: start;
    }
    .ui-dateline {
      margin-bottom: var(--app-space-8);
    }
    .ui-title {
      margin-top: var(--app-space-12);
      font-size: var(--app-text-m);
    }
  `,
})
export class ChosenTrainComponent {
  private readonly calendarService = inject(CalendarService);

  readonly bookInfo = input.required<TrainBookInfo>();
  readonly look = input<BookLook>('default');
  /** A ticket is being changed. */
  readonly isExchangeBook = input(false);
  /** A letter; empty when the wish is withdrawn. */
  readonly seatPicker = output<string>();

  protected readonly train = computed(() => this.bookInfo().trainEntity);
  protected readonly seat = computed(() => this.bookInfo().selectedSeat);
  protected readonly verdict = computed(() =>
    verdictText(this.bookInfo().trainPolicy, this.look()),
  );
  /** The skin folds the train. */
  protected readonly isOpen = signal(false);
  protected readonly hasSeatLetters = hasSeatLetters;
  protected readonly seatCount = seatCount;

  /** The day and the time of departure. */
  protected readonly departure = computed(() => {
    const { StartTime = '', StartShortTime } = this.train();
    const { date } = this.calendarService.generateDayModelByDate(StartTime);
    return `${date}  ${StartShortTime}`;
  });
}
