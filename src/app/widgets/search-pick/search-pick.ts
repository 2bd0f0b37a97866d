import { Directive, inject, Signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { SelectItem } from '~/core/company/company.records';
import { Ionic } from '~/core/ionic';
import type { FilteredList, Keyword } from '~/core/load/filtered-list';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** What the shared template places. */
export const searchPickImports = [
  BackButtonComponent,
  Ionic,
  IonRefresherContent,
  LoadMoreComponent,
  OrComponent,
  RefresherComponent,
];

/** A modal that searches by keyword and closes with the item tapped, or with nothing. */
@Directive()
export abstract class SearchPick {
  private readonly modals = inject(ModalController);

  protected abstract readonly heading: Signal<string>;
  protected abstract readonly placeholder: string;
  /** Milliseconds after the last key. */
  protected abstract readonly debounce: number;
  /** What is found is translated, with its own words in brackets. */
  protected readonly isTranslated: boolean = false;
  protected abstract readonly search: FilteredList<SelectItem, Keyword>;

  protected readonly leave = (): Promise<boolean> => this.modals.dismiss();

  protected choose(item: SelectItem): void {
    void this.modals.dismiss(item);
  }
}
