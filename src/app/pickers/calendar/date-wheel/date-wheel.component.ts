/*
 * Keeps year, month and wanted day as separate signals and derives from them the days on offer and
 * the day shown. Turning a wheel changes one signal, and the rest follows. `confirm` closes the
 * modal with the derived day, `cancel` with nothing.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { dayText, getDate } from '~/core/helper/dates';
import { Ionic } from '~/core/ionic';
import { growWheels } from '../grow-wheels';
import { monthDays } from './month-days';

addIcons({ closeOutline });
growWheels();

/** A wheel each for year, month and day, in a sheet. Closes with YYYY-MM-DD. */
@Component({
  selector: 'app-date-wheel',
  imports: [Ionic, IonPicker, IonPickerColumn, IonPickerColumnOption],
  templateUrl: './date-wheel.component.html',
})
export class DateWheelComponent {
  private readonly modals = inject(ModalController);

  readonly title = input('选择日期');
  /** Shown at first. */
  readonly date = input.required<string>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly canSelectAll = input(true);

  private readonly start = computed(() => getDate(this.date()));
  /**
   * Both ends count: 2024 to 2027 gives four years.
   */
  protected readonly years = computed(() =>
    Array.from({ length: this.max() - this.min() + 1 }, (_, i) => this.min() + i),
  );
  protected readonly months = Array.from({ length: 12 }, (_, i) => i + 1);
  /**
   * A date outside the range starts at the nearest year: 2030 with a max of 2027 shows 2027.
   */
  protected readonly year = linkedSignal(() =>
    Math.min(Math.max(this.start().getFullYear(), this.min()), this.max()),
  );
  protected readonly month = linkedSignal(() => this.start().getMonth() + 1);
  protected readonly days = computed(() =>
    monthDays(this.year(), this.month(), this.canSelectAll()),
  );
  /**
   * Holds the day as last chosen, not as shown, so 31 survives a pass through February.
   */
  protected readonly wanted = linkedSignal(() => this.start().getDate());
  /** The day stays when year or month are corrected; where the month lacks it, the nearest stands in. */
  protected readonly day = computed(
    () =>
      this.days()
        .filter((one) => one <= this.wanted())
        .at(-1) ?? this.days()[0],
  );

  protected cancel(): void {
    void this.modals.dismiss();
  }

  protected confirm(): void {
    void this.modals.dismiss(dayText(new Date(this.year(), this.month() - 1, this.day())));
  }
}
