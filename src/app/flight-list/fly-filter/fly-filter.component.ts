import { Component, computed, inject, model, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { FilterOption, FlightFilterCondition } from '~/core/records/flight-filter';
import { changeFilter } from '~/flight/rules/flight-filter';
import {
  AircompanyComponent,
  AirportsComponent,
  AirtypeComponent,
  CabinComponent,
} from './option-panes';
import { TakeOffTimespanDfComponent } from './take-off-timespan-df.component';

addIcons({ close });

/** What the sheet is closed with; nothing when the user leaves it. */
export interface FlyFilterResult {
  confirm: boolean;
  filterCondition: FlightFilterCondition;
}

const tabs = [
  { id: 1, label: '起飞时段', flag: 'timespanOp' },
  { id: 2, label: '航空公司', flag: 'airCompanyOp' },
  { id: 3, label: '起飞机场', flag: 'fromAirportOp' },
  { id: 6, label: '到达机场', flag: 'toAirportOp' },
  { id: 5, label: '舱位', flag: 'cabinOp' },
  { id: 4, label: '机型', flag: 'airTypeOp' },
] as const;

const unticked = (options: FilterOption[]): FilterOption[] =>
  options.map((option) => ({ ...option, isChecked: false }));

/** Edits a flight list's filter. The condition given stays as it is: the list gets a new one. */
@Component({
  selector: 'app-fly-filter',
  imports: [
    Ionic,
    AircompanyComponent,
    AirportsComponent,
    AirtypeComponent,
    CabinComponent,
    TakeOffTimespanDfComponent,
  ],
  templateUrl: './fly-filter.component.html',
  styleUrl: './fly-filter.component.css',
})
export class FlyFilterComponent {
  private readonly modals = inject(ModalController);

  readonly filterCondition = model.required<FlightFilterCondition>();

  protected readonly tab = signal(1);
  /** Aircraft types are not offered. */
  protected readonly tabs = computed(() => {
    const hasCabins = this.filterCondition().cabins.length > 0;
    return tabs.filter(({ id }) => id !== 4 && (id !== 5 || hasCabins));
  });

  protected onTabClick(tab: number): void {
    this.tab.set(tab);
  }

  protected change(change: Partial<FlightFilterCondition>): void {
    this.filterCondition.update((condition) => changeFilter(condition, change));
  }

  protected onReset(): void {
    const { airCompanies, airTypes, fromAirports, toAirports, cabins } = this.filterCondition();
    this.change({
      airCompanies: unticked(airCompanies),
      airTypes: unticked(airTypes),
      fromAirports: unticked(fromAirports),
      toAirports: unticked(toAirports),
      cabins: unticked(cabins),
      takeOffTimeSpan: { lower: 0, upper: 24 },
      onlyDirect: false,
      isAgreement: false,
    });
  }

  protected onSearch(): void {
    const result: FlyFilterResult = { confirm: true, filterCondition: this.filterCondition() };
    void this.modals.dismiss(result);
  }

  protected onColse(): void {
    void this.modals.dismiss();
  }
}
