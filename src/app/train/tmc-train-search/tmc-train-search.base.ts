import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { TrainSearchBase } from '~/train/search/train-search.base';
import { TmcTrainService } from '~/train/tmc-train.service';
import { FormOfSearch } from '~/travellers/travel-form/form-of-search';
import { TravelStandard } from '~/travellers/travel-standard';

/** The search of company users: for themselves, for colleagues, or for customers. */
@Directive()
export abstract class TmcTrainSearchBase extends TrainSearchBase<TmcTrainService> {
  private readonly hrService = inject(HrService);
  private readonly formOfSearch = inject(FormOfSearch);
  private readonly travelStandard = inject(TravelStandard);
  private readonly overlays = inject(Overlays);

  /** The user books only for himself. */
  protected readonly isSelf = signal(false);
  private readonly isCanAddPassengers = toSignal(this.service.isCanAddPassengers$);
  protected readonly canAddPassengers = computed(
    () => !!this.isCanAddPassengers() && !this.search().isExchange,
  );
  /** How many have a train by now; nobody while a ticket is changed. */
  protected readonly selectedBookInfos = computed(() =>
    this.search().isExchange ? 0 : this.bookInfos().filter(({ bookInfo }) => bookInfo).length,
  );

  constructor() {
    super();
    entered(() => void this.hrService.isSelfBookType().then(this.isSelf.set, console.error));
  }

  protected injectService(): TmcTrainService {
    return inject(TmcTrainService);
  }

  protected async checkTravellers(): Promise<boolean> {
    return !!this.changing() || this.formOfSearch.isClear(this.service);
  }

  protected async onSelectPassenger(): Promise<void> {
    await CoreHelper.open('tmc-select-passenger', { forType: FlightHotelTrainType.Train });
  }

  protected async onShowSelectedBookInfos(): Promise<void> {
    const isChosenAnew = await this.overlays.modal(
      import('~/train/selected-trains/selected-train-segment-info-df.component').then(
        (m) => m.SelectedTrainSegmentInfoDfComponent,
      ),
    );
    if (isChosenAnew) await this.service.openList();
  }

  protected async onShowStandardDesc(): Promise<void> {
    await this.travelStandard.show(({ TrainDescription }) =>
      TrainDescription?.split('。').filter((line) => line.trim()),
    );
  }
}
