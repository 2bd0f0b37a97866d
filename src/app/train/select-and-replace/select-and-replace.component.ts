import { Component, inject, input, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { TrainLegsComponent } from '~/train/train-row/train-legs.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/**
 * Lets the user tick the travellers who shall take a newly chosen train in place of theirs. The modal
 * closes with them, with nobody after a cancel, and with nothing when the user leaves it.
 */
@Component({
  selector: 'app-select-and-replaceinfo',
  imports: [BackButtonComponent, HiddenNumberPipe, Ionic, TrainLegsComponent],
  templateUrl: './select-and-replace.component.html',
  styles: `
    .ui-card {
      width: calc(100% - 2 * var(--app-space-12));
      text-align: start;
    }
    ion-checkbox {
      pointer-events: none;
    }
    .ui-title {
      font-size: var(--app-text-m);
    }
    app-train-legs {
      margin-top: var(--app-space-8);
    }
  `,
})
export class SelectAndReplacebookinfoComponent {
  private readonly modals = inject(ModalController);

  readonly bookInfos = input.required<readonly PassengerBookInfo[]>();
  /** The traveller's policy lets him take the new seat. */
  readonly isAllowed = input.required<(entry: PassengerBookInfo) => boolean>();

  protected readonly selected = signal<readonly string[]>([]);

  protected readonly back = (): void => {
    const result = this.bookInfos().filter(({ id }) => this.selected().includes(id));
    void this.modals.dismiss(result);
  };

  protected async onSelect(entry: PassengerBookInfo): Promise<void> {
    const { id } = entry;
    if (!this.isAllowed()(entry)) await CoreHelper.alert('超标不可预订');
    else {
      this.selected.update((ids) =>
        ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id],
      );
    }
  }

  protected onCancel(): void {
    void this.modals.dismiss([]);
  }
}
