import { computed, Signal, signal } from '@angular/core';
import type { FlightPolicy } from '~/flight/model/flight-records';
import { groupCabins } from './cabin-groups';

/** The tab of economy fares, or that of all others. */
export type CabinTab = 'normal' | 'others';

/** How a look shows its fares. */
export interface CabinListLook {
  /** Orders them by the price with tax. */
  withTax?: boolean;
  /** Counts fares that are economy on a part of the way as economy. */
  isMixedEconomy?: boolean;
  /** Opens on economy, also when there are no such fares. */
  startsOnEconomy?: boolean;
}

/** The fares of a flight on two tabs, of which one is shown. */
export class CabinList {
  private readonly chosen = signal<CabinTab | undefined>(undefined);
  private readonly groups = computed(() => groupCabins(this.rows(), this.look()));

  readonly economyClassCabins = computed(() => this.groups().economy);
  readonly otherCabins = computed(() => this.groups().others);
  /** The tab shown; none while the flight has no fares. */
  readonly segmenttype = computed(() => this.chosen() ?? this.firstTab());
  readonly vmCabins = computed(() =>
    this.segmenttype() === 'others' ? this.otherCabins() : this.economyClassCabins(),
  );

  constructor(
    private readonly rows: Signal<FlightPolicy[]>,
    private readonly look: () => CabinListLook,
  ) {}

  /** Shows a tab. */
  onSegmentChanged(tab: CabinTab): void {
    this.chosen.set(tab);
  }

  /** Shows the tab that the fares open on. */
  reset(): void {
    this.chosen.set(undefined);
  }

  private firstTab(): CabinTab | undefined {
    if (this.look().startsOnEconomy || this.economyClassCabins().length) return 'normal';
    return this.otherCabins().length ? 'others' : undefined;
  }
}
