import { computed, Directive, model } from '@angular/core';
import type { FilterOption, FlightFilterCondition } from '~/core/records/flight-filter';
import { changeFilter } from '~/flight/rules/flight-filter';

/** The parts of the filter that are lists to tick. */
export type OptionList = 'airCompanies' | 'fromAirports' | 'toAirports' | 'airTypes' | 'cabins';

/** One of the filter's lists: any number of ticks, or a single choice. Every change is a new record. */
@Directive()
export abstract class OptionPane {
  readonly filterCondition = model.required<FlightFilterCondition>();

  protected abstract readonly list: () => OptionList;
  protected readonly isSingle = (): boolean => false;
  protected readonly heading = (): string => '';

  protected readonly options = computed(() => this.filterCondition()[this.list()]);
  /** The row with a ring that is marked: "unlimit" while nothing is ticked. */
  protected readonly selectItem = computed(() => {
    const ticked = this.options().find(({ isChecked }) => isChecked);
    return ticked ? ticked.id : 'unlimit';
  });

  onReset(): void {
    this.choose('unlimit');
  }

  protected choose(chosen: FilterOption['id']): void {
    this.update((option) => ({ ...option, isChecked: option.id === chosen }));
  }

  protected tick(ticked: FilterOption, isChecked: boolean): void {
    this.update((option) => (option === ticked ? { ...option, isChecked } : option));
  }

  protected labelOf({ id, label }: FilterOption): string {
    return label || String(id);
  }

  private update(change: (option: FilterOption) => FilterOption): void {
    this.filterCondition.update((condition) =>
      changeFilter(condition, { [this.list()]: this.options().map(change) }),
    );
  }
}
