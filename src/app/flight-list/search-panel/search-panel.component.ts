import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { onDay, placesOf, searchProblem } from '~/flight/search/flight-search.rules';
import { placeChoice } from '~/flight/search/place-choice';
import { RoutePanelComponent } from '~/widgets/route-panel/route-panel.component';

/** How long the places take to change sides. */
const swapTime = 200;

/** Changes a list's places and day. The list gets them with "搜索"; until then it stays as it is. */
@Component({
  selector: 'app-search-panel',
  imports: [DomesticSearchComponent, RoutePanelComponent],
  template: `
    <app-route-panel
      [isLocked]="!!draft().isLocked"
      (searched)="take()"
      (left)="closed.emit(undefined)"
    >
      <app-domestic-search
        look="qlv"
        [search]="{ ...draft(), isRoundTrip: false }"
        [isTurning]="isRotatingIcon()"
        (place)="onSelectCity($event)"
        (swap)="onSwapCity()"
        (day)="onSelecFlyDate()"
      />
    </app-route-panel>
  `,
})
export class SearchPanelComponent {
  readonly flightService = input.required<Pick<FlightListsBase, 'onSelectCity' | 'openCalendar'>>();
  readonly search = input.required<SearchFlightModel>();
  /** The changed search; nothing when the user leaves it. */
  readonly closed = output<SearchFlightModel | undefined>();

  protected readonly draft = linkedSignal(() => this.search());
  protected readonly isRotatingIcon = signal(false);

  protected async onSelectCity(isFrom: boolean): Promise<void> {
    const choice = await this.flightService().onSelectCity(placeChoice(isFrom));
    if (!choice?.isDomestic) return;
    const { fromCity, toCity } = this.draft();
    this.setPlaces(isFrom ? choice.city : fromCity, isFrom ? toCity : choice.city);
  }

  protected onSwapCity(): void {
    if (this.isRotatingIcon()) return;
    this.isRotatingIcon.set(true);
    setTimeout(() => this.isRotatingIcon.set(false), swapTime);
    this.setPlaces(this.draft().toCity, this.draft().fromCity);
  }

  protected async onSelecFlyDate(): Promise<void> {
    const [day] = (await this.flightService().openCalendar(false, this.draft().tripType)) ?? [];
    if (day) this.draft.update((search) => onDay(search, day.date));
  }

  /** Places that are locked are no choice of the user's. */
  protected take(): void {
    const problem = !this.draft().isLocked && searchProblem(this.draft());
    if (problem) void CoreHelper.alert(problem);
    else this.closed.emit(this.draft());
  }

  private setPlaces(from: SearchFlightModel['fromCity'], to: SearchFlightModel['toCity']): void {
    if (from && to) this.draft.update((search) => ({ ...search, ...placesOf(from, to) }));
  }
}
