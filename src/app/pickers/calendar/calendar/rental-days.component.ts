/*
 * Lets the user tap the pick-up and then the return on the shared calendar template. CalendarBase
 * handles the tap itself; this class decides before that whether the day is allowed and whether an
 * earlier pair has to go.
 */
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { DayModel } from '../day-model';
import { CalendarBase } from './calendar-base';
import { type DayMarks, rentalMarks } from './choice';
import { DayComponent, DayEnComponent, DayQlvComponent } from './day.component';

/** The months of the rental calendar. They stay open when both days are chosen: the times follow. */
@Component({
  selector: 'app-rental-days',
  imports: [
    Ionic,
    BackButtonComponent,
    RefresherComponent,
    DayComponent,
    DayEnComponent,
    DayQlvComponent,
  ],
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.css',
  styles: ':host { display: contents }',
})
export class RentalDaysComponent extends CalendarBase {
  private readonly modal = inject(ModalController);

  protected readonly isSkin = false;
  /**
   * Set by the first allowed tap and not reset, it tells rentalMarks whether the user has chosen
   * here or still sees the days given.
   */
  private readonly isTapped = signal(false);

  /** At first the days given, unless they have passed. */
  override readonly selectedDays = linkedSignal<readonly DayModel[]>(() => {
    const days = [this.beginDate(), this.endDate()];
    // YYYY-MM-DD sorts as text. One passed day drops both: on 05-12, the pair 05-11 and 05-13
    // gives an empty choice.
    if (days.some((date) => date < this.calendarService.getNowDate())) return [];
    return days.map((date) => this.calendarService.generateDayModelByDate(date));
  });

  /** Leaves the days as they were. */
  protected override readonly back = (): void => void this.modal.dismiss();

  protected override onDaySelected(day: DayModel): void {
    // Comes before any change, so a tap on a disabled day keeps the present pair.
    if (!day.enabled) return this.refuse();
    this.isTapped.set(true);
    // Must run before the base takes the tap: with 12 and 14 chosen, tapping 20 leaves 20 alone,
    // and the next tap completes the pair.
    if (this.selectedDays().length > 1) this.selectedDays.set([]);
    super.onDaySelected(day);
  }

  protected override complete(): void {
    // The user confirms.
  }

  protected override marks(date: string, picked: readonly string[]): DayMarks {
    return rentalMarks(date, picked, this.isTapped());
  }
}
