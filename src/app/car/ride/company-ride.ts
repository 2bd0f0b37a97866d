import { computed, inject, signal } from '@angular/core';
import { BookingPickers } from '~/booking/form/booking-pickers';
import { SelectTravelNumberPopoverComponent } from '~/booking/form/select-travel-number-popover/select-travel-number-popover.component';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import type { TravelNumberAnswer } from '~/core/company/travel-forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import type { PassengerDto } from '~/core/records/booking';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { keptRide } from './kept-ride';

interface OutNumber {
  readonly label: string;
  readonly key: string;
  readonly required: boolean;
  readonly isTravelNumber: boolean;
  readonly value: string;
}

/** What a company books a ride against: a department, a cost centre and its own numbers. */
export class CompanyRide {
  private readonly tmcService = inject(TmcService);
  private readonly hrService = inject(HrService);
  private readonly pickers = inject(BookingPickers);
  private readonly overlays = inject(Overlays);
  /** The user's travel forms, or why there are none. */
  private readonly forms = signal<TravelNumberAnswer>({ Data: null });

  readonly Passenger = signal<PassengerDto>({
    OutNumbers: {},
    ...keptRide().get()?.passenger,
  });
  readonly OutNumbers = signal<readonly OutNumber[]>([]);
  /** The traveller as far as he is filled in. */
  readonly filled = computed((): PassengerDto => {
    const rows = this.OutNumbers();
    if (!rows.length) return this.Passenger();
    const OutNumbers = Object.fromEntries(rows.map(({ key, value }) => [key, value.trim()]));
    return { ...this.Passenger(), OutNumbers };
  });

  async load(): Promise<void> {
    const tmc = await this.tmcService.getTmc();
    const { OutNumberNameArray = [], OutNumberRequiryNameArray = [] } = tmc ?? {};
    this.OutNumbers.set(
      OutNumberNameArray.map((key) => ({
        label: key,
        key,
        required: OutNumberRequiryNameArray.includes(key),
        isTravelNumber: key.toLowerCase() === 'travelnumber',
        value: this.Passenger().OutNumbers?.[key] ?? '',
      })),
    );
    void this.loadForms(false);
    const { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName } =
      (await this.hrService.getStaffAsync(true)) ?? {};
    this.Passenger.update((chosen) => ({
      CostCenterCode,
      CostCenterName,
      OrganizationCode,
      OrganizationName,
      ...chosen,
    }));
  }

  async searchOrganization(): Promise<void> {
    const found = await this.pickers.organization();
    if (found) this.change({ OrganizationCode: found.Code, OrganizationName: found.Name });
  }

  async searchCostCenter(): Promise<void> {
    const found = await this.pickers.costCenter();
    if (found) this.change({ CostCenterCode: found.code, CostCenterName: found.name });
  }

  async selectOutNumber(row: OutNumber): Promise<void> {
    if (!row.isTravelNumber) return;
    if (!this.forms().Data) await this.loadForms(true);
    const { Data, Message: message } = this.forms();
    const chosen = await this.overlays.modal<SelectTravelNumberPopoverComponent, TravelUrlInfo>(
      SelectTravelNumberPopoverComponent,
      { travelInfos: Data ?? [], message },
    );
    if (chosen) this.setOutNumber(row, chosen.TravelNumber ?? '');
  }

  setOutNumber({ key }: OutNumber, value: string): void {
    this.OutNumbers.update((rows) =>
      rows.map((row) => (row.key === key ? { ...row, value } : row)),
    );
  }

  /** The traveller as he is booked; nothing, and the reason told, when a number is missing. */
  passenger(): PassengerDto | undefined {
    const missing = this.OutNumbers().find(({ required, value }) => required && !value.trim());
    if (missing) {
      void CoreHelper.alert(`请选择${missing.label}!`);
      return undefined;
    }
    return this.filled();
  }

  private async loadForms(isShowLoading: boolean): Promise<void> {
    const [own] = Object.values(
      await this.tmcService.getStaffsTravelNumbers([{}], null, isShowLoading),
    );
    this.forms.set(own!);
  }

  private change(chosen: PassengerDto): void {
    this.Passenger.update((passenger) => ({ ...passenger, ...chosen }));
  }
}
