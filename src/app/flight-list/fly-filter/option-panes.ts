import { booleanAttribute, Component, inject, input, signal } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { Ionic } from '~/core/ionic';
import type { FilterOption } from '~/core/records/flight-filter';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { OptionPane } from './option-pane';

@Component({
  selector: 'app-aircompany',
  imports: [Ionic, LazyLoadDirective],
  templateUrl: './option-pane.html',
  styleUrl: './option-pane.css',
})
export class AircompanyComponent extends OptionPane {
  protected readonly list = () => 'airCompanies' as const;

  protected override labelOf({ id, label }: FilterOption): string {
    return id ? `${label}(${id})` : label;
  }
}

@Component({
  selector: 'app-airports',
  imports: [Ionic, LazyLoadDirective],
  templateUrl: './option-pane.html',
  styleUrl: './option-pane.css',
})
export class AirportsComponent extends OptionPane {
  /** The airports of departure; else those of arrival. */
  readonly isFromAirports = input(false, { transform: booleanAttribute });

  protected readonly list = () => (this.isFromAirports() ? 'fromAirports' : 'toAirports');
  protected override readonly heading = () => {
    const { fromCity, toCity } = this.filterCondition();
    return this.isFromAirports()
      ? `${fromCity?.CityName ?? ''}起飞`
      : `${toCity?.CityName ?? ''}降落`;
  };
}

@Component({
  selector: 'app-airtype',
  imports: [Ionic, LazyLoadDirective],
  templateUrl: './option-pane.html',
  styleUrl: './option-pane.css',
})
export class AirtypeComponent extends OptionPane {
  protected readonly list = () => 'airTypes' as const;
}

/** Who books only for himself chooses one cabin. */
@Component({
  selector: 'app-cabin',
  imports: [Ionic, LazyLoadDirective],
  templateUrl: './option-pane.html',
  styleUrl: './option-pane.css',
})
export class CabinComponent extends OptionPane {
  protected readonly list = () => 'cabins' as const;
  protected override readonly isSingle = signal(true);

  constructor() {
    super();
    const hrService = inject(HrService);
    void hrService.isSelfBookType().then(this.isSingle.set, () => this.isSingle.set(false));
  }
}
