import { Component, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import {
  noTrainFilter,
  type TrainFilterCondition,
  type TrainGroup,
  trainGroups,
} from '~/train/rules/shown-trains';
import { TimeSpanComponent } from './time-span.component';

/** How lists open the sheet: a swipe closes it, too. */
export const trainFilterSheet = {
  cssClass: 'ui-sheet',
  breakpoints: [0, 1],
  initialBreakpoint: 1,
  handle: true,
};

/**
 * Edits the filter of a train list. The list gets a new one when the user confirms, and nothing when
 * he leaves the sheet.
 */
@Component({
  selector: 'app-train-filter',
  imports: [Ionic, TimeSpanComponent],
  templateUrl: './train-filter.component.html',
  styles: `
    .ui-sheet-body {
      padding-top: var(--app-space-12);
    }
  `,
})
export class TrainFilterComponent {
  private readonly modals = inject(ModalController);

  readonly filterCondition = input(noTrainFilter);

  protected readonly draft = linkedSignal(() => this.filterCondition());
  protected readonly groups = trainGroups;

  protected toggleCheck(group: TrainGroup): void {
    const { groups } = this.draft();
    this.change({
      groups: groups.includes(group) ? groups.filter((one) => one !== group) : [...groups, group],
    });
  }

  protected change(change: Partial<TrainFilterCondition>): void {
    this.draft.update((condition) => ({ ...condition, ...change }));
  }

  protected reset(): void {
    this.draft.set(noTrainFilter);
  }

  protected done(): void {
    void this.modals.dismiss(this.draft());
  }
}
