/*
 * Runs a screen on which one entry of a long list becomes part of the search for hotels abroad.
 * The list starts when the screen opens, and a chosen item is turned by the subclass into a
 * partial condition, merged into the one that the service holds, before the screen is left.
 * Subclasses supply the list, the names and the effect of a choice.
 */
import { Directive, inject, type OnInit, type Signal, signal } from '@angular/core';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { Ionic } from '~/core/ionic';
import type { FilteredList, Keyword } from '~/core/load/filtered-list';
import { screenExit } from '~/core/screen/screen-exit';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TabsContainerComponent } from '~/widgets/tabs-container/tabs-container.component';
import { InternationalHotelService } from '../international-hotel.service';
import type { InterHotelSearchCondition } from '../model/inter-hotel-search-condition';
import type { ContinentTab } from './continents';

/** What the shared template places. */
export const searchChoiceImports = [
  BackButtonComponent,
  FlyInOutDirective,
  Ionic,
  IonRefresherContent,
  LoadMoreComponent,
  OrComponent,
  RefresherComponent,
  TabsContainerComponent,
];

/** Chooses a part of the search from a long list, which a keyword narrows. */
@Directive()
export abstract class SearchChoiceBase<T, F extends Keyword> implements OnInit {
  protected readonly hotelService = inject(InternationalHotelService);
  private readonly leave = screenExit(signal(false));

  protected abstract readonly found: FilteredList<T, F>;
  protected abstract readonly placeholder: string;
  /** Names the screen, which has no title, and its search. */
  protected readonly label: string = '选择城市';
  /**
   * Empty unless a subclass has tabs; `onActiveTab` is optional for the same reason.
   */
  protected readonly tabs: Signal<readonly ContinentTab[]> = signal([]);

  ngOnInit(): void {
    // Started here and not in a constructor, since `found` is a field of the subclass and is unset
    // while this class is constructed.
    void this.found.restart();
  }

  protected abstract nameOf(item: T): string;
  /** What the choice changes in the search. */
  protected abstract changeBy(item: T): Partial<InterHotelSearchCondition>;
  protected abstract search(keyword: string): void;
  protected onActiveTab?(tab: ContinentTab): void;

  protected choose(item: T): void {
    const condition = this.hotelService.getSearchCondition();
    // The change is spread last so that it wins, and what it leaves out, such as the dates, stays
    // as it was.
    this.hotelService.setSearchConditionSource({ ...condition, ...this.changeBy(item) });
    void this.leave();
  }
}
