import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  output,
} from '@angular/core';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import type { HotelConditionModel } from '../model/hotel-conditions';
import {
  filterTabs,
  type HotelPanelId,
  type HotelPanels,
  placeAreas,
  resetPanel,
  starPriceGroups,
} from '../rules/hotel-panels';
import { HotelFilterComponent } from './hotel-filter.component';
import { HotelGeoComponent } from './hotel-geo.component';
import { HotelStarpriceComponent } from './hotel-starprice.component';
import { panelTexts } from './panel-texts';
import { RecommendRankComponent } from './recommend-rank.component';

/**
 * What drops from a hotel list's header when one of its tabs is open. It edits a draft: the list gets
 * that with "确定", and stays as it is when the user leaves the panel. Goes into the content's slot
 * "fixed" and stays there.
 */
@Component({
  selector: 'app-hotel-panels',
  imports: [
    DialogDirective,
    Ionic,
    HotelFilterComponent,
    HotelGeoComponent,
    HotelStarpriceComponent,
    RecommendRankComponent,
  ],
  templateUrl: './hotel-panels.component.html',
  styleUrl: './hotel-panels.component.css',
  host: { '[class.is-open]': '!!activeFilter()' },
})
export class HotelPanelsComponent {
  private readonly backService = inject(BackService);

  /** What the list goes by now. */
  readonly panels = input.required<HotelPanels>();
  readonly conditions = input<HotelConditionModel | null>();
  /** Why there are none yet. */
  readonly lacking = input('');
  readonly starPrices = input(starPriceGroups);
  readonly langOpt = input(panelTexts);
  /** Offers the points of the user's company. */
  readonly hasCompanyPoints = input(false);
  /** Marked as the order of the list before the user has chosen one. */
  readonly firstOrder = input<string>();
  readonly isAbroad = input(false, { transform: booleanAttribute });
  /** A tap beside the panel leaves it open. */
  readonly isFirm = input(false, { transform: booleanAttribute });
  /** Metro lines stand by their number, not as they come. */
  readonly isBySequence = input(false);
  /** The open panel, if any. */
  readonly activeFilter = model<HotelPanelId>();
  /** The user's choice: the list is to load anew, even if it is the same. */
  readonly confirmed = output<HotelPanels>();

  /** Begins anew with each opening. */
  protected readonly draft = linkedSignal({
    source: () => ({ panels: this.panels(), opened: this.activeFilter() }),
    computation: ({ panels }) => panels,
  });
  protected readonly filters = computed(() => filterTabs(this.conditions() ?? {}));
  protected readonly areas = computed(() =>
    placeAreas(this.conditions() ?? {}, {
      hasCompanyPoints: this.hasCompanyPoints(),
      isBySequence: this.isBySequence(),
    }),
  );
  /** The tabs last open in "筛选" and "位置区域"; a new city begins with the first one. */
  protected readonly filterTab = linkedSignal({ source: this.filters, computation: () => 0 });
  protected readonly area = linkedSignal(() => {
    const index = this.areas().findIndex(({ tag }) => tag === this.panels().place?.area);
    return Math.max(index, 0);
  });

  constructor() {
    effect((onCleanup) => {
      if (this.activeFilter()) onCleanup(this.backService.cover(() => this.close()));
    });
  }

  protected close(): void {
    this.activeFilter.set(undefined);
  }

  protected onReset(id: HotelPanelId): void {
    this.draft.update((draft) => resetPanel(draft, id));
  }

  protected onFilter(draft = this.draft()): void {
    this.close();
    this.confirmed.emit(draft);
  }
}
