import { Component, input, linkedSignal, output } from '@angular/core';
import { SearchDayQlvComponent } from '~/pickers/calendar/search-day/search-day.component';
import type { TrainBookingBase } from '~/train/booking/train-booking.base';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import type { ChangeRules } from '~/train/rules/search-rules';
import { PlacesRowComponent } from '~/widgets/places-row/places-row.component';
import { RoutePanelComponent } from '~/widgets/route-panel/route-panel.component';

/** Changes a list's stations and day. The list gets them with "搜索"; until then it stays as it is. */
@Component({
  selector: 'app-train-route-panel',
  imports: [PlacesRowComponent, RoutePanelComponent, SearchDayQlvComponent],
  template: `
    <app-route-panel
      [isLocked]="!rules().from && !rules().to"
      (searched)="closed.emit(draft())"
      (left)="closed.emit(undefined)"
    >
      <app-places-row
        [from]="draft().fromCity?.Nickname ?? ''"
        [to]="draft().toCity?.Nickname ?? ''"
        [fromDisabled]="!rules().from"
        [toDisabled]="!rules().to"
        [swapDisabled]="!rules().swap"
        (pick)="onSelectStation($event)"
        (swap)="onSwapStation()"
      />
      <div class="ui-dates">
        <button (click)="onSelecFlyDate()">
          <app-search-day-comp_qlv [day]="draft().Date" />
        </button>
      </div>
    </app-route-panel>
  `,
})
export class TrainRoutePanelComponent {
  readonly service = input.required<TrainBookingBase>();
  readonly search = input.required<SearchTrainModel>();
  readonly rules = input.required<ChangeRules>();
  /** The changed search; nothing when the user leaves it. */
  readonly closed = output<SearchTrainModel | undefined>();

  protected readonly draft = linkedSignal(() => this.search());

  protected async onSelectStation(isFrom: boolean): Promise<void> {
    const city = await this.service().pickStation(isFrom);
    if (city) this.change(isFrom ? { fromCity: city } : { toCity: city });
  }

  protected onSwapStation(): void {
    const { fromCity: toCity, toCity: fromCity } = this.draft();
    this.change({ fromCity, toCity });
  }

  /** The day is remembered for the next search, whatever becomes of this one. */
  protected async onSelecFlyDate(): Promise<void> {
    const Date = await this.service().openCalendar(this.rules(), this.draft().Date);
    if (!Date) return;
    this.change({ Date });
    await this.service().rememberDate(Date);
  }

  private change(change: Partial<SearchTrainModel>): void {
    this.draft.update((search) => ({ ...search, ...change }));
  }
}
