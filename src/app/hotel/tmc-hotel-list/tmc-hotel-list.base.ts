import { Directive, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { Company } from '~/core/company/company';
import { HrService } from '~/core/company/hr.service';
import { Overlays } from '~/core/overlays';
import type { Entering } from '~/core/screen/entered';
import { HotelListBase, type HotelListOptions } from '~/hotel/list/hotel-list.base';
import type { DateCityTexts } from '~/hotel/list/date-city.component';
import type {
  HotelRowLook,
  HotelRowTexts,
} from '~/hotel/hotel-list-item/hotel-list-item.component';
import type { EnumHotelType } from '~/hotel/model/search-hotel-model';
import { type PanelTexts, panelTexts } from '~/hotel/panels/panel-texts';
import { ShowFreebookTipComponent } from '~/hotel/panels/show-freebook-tip.component';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';

/** How the looks of the company's list differ. */
export interface HotelListLook {
  /** The kinds of hotel that can be chosen, with their names. */
  readonly kinds?: readonly [EnumHotelType, string][];
  /** Tells of rooms above the policy whose rest the traveller pays; by this name. */
  readonly freeBookLink?: string;
  readonly row: HotelRowLook;
  readonly rowTexts: HotelRowTexts;
  readonly headTexts?: Partial<DateCityTexts>;
  readonly panelTexts: PanelTexts;
  /** New dates leave everything else that narrows the list. */
  readonly keepsQuery?: boolean;
  readonly isCityInside?: boolean;
}

export const standardLook = {
  row: 'company',
  rowTexts: { branch: '分', rise: '起' },
  panelTexts,
} satisfies HotelListLook;

/** The hotels that a company's travellers may book, in the looks of companies. */
@Directive()
export abstract class TmcHotelListPageBase extends HotelListBase<TmcHotelService> {
  protected abstract readonly look: HotelListLook;
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  private readonly overlays = inject(Overlays);

  /** The company lets its staff pay what is above their policy. */
  protected readonly isFreeBook = signal(false);

  protected override injectOptions(): HotelListOptions<TmcHotelService> {
    return {
      service: inject(TmcHotelService),
      pageSize: 20,
      keyword: (kw) => ['tmc-hotel-searchtext', { kw }],
      detail: ({ Hotel, AvgPrice }) => [
        'tmc-hotel-detail',
        { hotelId: Hotel?.Id, hotelprice: AvgPrice },
      ],
    };
  }

  protected override enter(query: Params, why: Entering): void {
    super.enter(query, why);
    if (why === 'created') this.checkFreeBook().catch(console.error);
  }

  /** Another kind begins a new list, also when it is the same one. */
  protected onSegmentChanged(hotelType: EnumHotelType): void {
    this.hotelService.setSearchHotelModelSource({ ...this.searchHotelModel(), hotelType });
    void this.doRefresh();
  }

  protected override async onDateChange(): Promise<void> {
    if (!this.look.keepsQuery) return super.onDateChange();
    await this.hotelService.openCalendar();
    if (this.isStale()) await this.doRefresh(true);
  }

  protected async onShowFreeBookTip(): Promise<void> {
    await this.opening.run(() => this.overlays.modal(ShowFreebookTipComponent));
  }

  private async checkFreeBook(): Promise<void> {
    const { HotelSelfPayAmount } = await this.company.getTmc();
    const isOffered = Number(HotelSelfPayAmount) === 1 && !this.company.isAgent();
    this.isFreeBook.set(isOffered && (await this.hrService.isSelfBookType()));
  }
}
