import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { TmcTrainService } from '~/train/tmc-train.service';
import { FilterPassengersPolicyPopoverComponent } from '~/travellers/filter-passengers-policy-popover/filter-passengers-policy-popover.component';

/** Whom a company's list of trains is for, and whose policy judges it. For the fields of the list. */
export class ListTravellers {
  private readonly service = inject(TmcTrainService);
  private readonly overlays = inject(Overlays);
  private readonly all = toSignal(this.service.getBookInfoSource(), { requireSync: true });
  private readonly search = toSignal(this.service.getSearchTrainModelSource(), {
    requireSync: true,
  });
  private readonly isCanAddPassengers = toSignal(this.service.isCanAddPassengers$);

  readonly count = computed(() => this.all().length);
  readonly canAdd = computed(() => {
    const { isExchange, isLocked } = this.search();
    return !!this.isCanAddPassengers() && !isExchange && !isLocked;
  });
  /** The traveller whose policy judges the trains. */
  readonly judging = computed(() => this.all().find(({ isFilterPolicy }) => isFilterPolicy));
  private readonly accounts = computed(() =>
    this.all()
      .map(({ passenger }) => passenger.AccountId)
      .sort()
      .join(),
  );
  /** Who travelled when the user went to choose travellers. */
  private before?: string;

  async choose(): Promise<void> {
    this.before = this.accounts();
    await CoreHelper.open('tmc-select-passenger', { forType: FlightHotelTrainType.Train });
  }

  /** Others were chosen since the user went to do so; told once. */
  haveChanged(): boolean {
    const { before } = this;
    this.before = undefined;
    return before !== undefined && before !== this.accounts();
  }

  async choosePolicy(): Promise<void> {
    const answer = await this.overlays.popover<
      FilterPassengersPolicyPopoverComponent,
      PassengerBookInfo | 'isUnFilterPolicy'
    >(FilterPassengersPolicyPopoverComponent, { bookInfos$: this.service.getBookInfoSource() });
    if (!answer) return;
    const isNobody = answer === 'isUnFilterPolicy' || !answer.isFilterPolicy;
    this.service.setFilterPolicy(isNobody ? '' : answer.id);
  }
}
