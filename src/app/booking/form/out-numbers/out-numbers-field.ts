import {
  booleanAttribute,
  Directive,
  inject,
  input,
  linkedSignal,
  output,
  Signal,
} from '@angular/core';
import { TmcService } from '~/core/company/tmc.service';
import type { TravelType } from '~/core/company/travel-forms';
import { Ionic } from '~/core/ionic';
import { Overlays } from '~/core/overlays';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { OutNumberChoice, TmcOutNumberInfo } from '~/booking/form/combind-info';
import { formsKey, knownChoices, withTravelForms } from '~/booking/form/rules/out-numbers';
import { SelectOutnumberPopoverComponent } from '~/booking/form/select-outnumber-popover/select-outnumber-popover.component';
import { SelectTravelNumberPopoverComponent } from '~/booking/form/select-travel-number-popover/select-travel-number-popover.component';

/** What the shared template places. */
export const outNumbersImports = [Ionic];

/** The numbers that the company wants with a booking; each is chosen, none typed. */
@Directive()
export abstract class OutNumbersField {
  private readonly overlays = inject(Overlays);
  private readonly tmcService = inject(TmcService);

  readonly tmcOutNumberInfos = input<readonly TmcOutNumberInfo[]>([]);
  /** A ticket is being changed: the numbers stay. */
  readonly isExchange = input(false, { transform: booleanAttribute });
  readonly isShowGroupedInfo = input(false, { transform: booleanAttribute });
  /** A number was chosen. */
  readonly tmcOutNumber = output<OutNumberChoice>();

  /** The product that the numbers are for. */
  protected abstract readonly product: Signal<TravelType>;
  private readonly numbers = linkedSignal(this.tmcOutNumberInfos);
  /** The travel form comes last. */
  protected readonly shown = (): readonly TmcOutNumberInfo[] => [
    ...this.numbers().filter((one) => !one.isTravelNumber),
    ...this.numbers().filter((one) => one.isTravelNumber),
  ];

  protected canChoose(field: TmcOutNumberInfo): boolean {
    return !field.isDisabled && !this.isExchange() && this.isShowGroupedInfo();
  }

  async onSelectOutNumber(field: TmcOutNumberInfo): Promise<void> {
    if (!this.canChoose(field)) return;
    const chosen = field.isTravelNumber
      ? await this.chooseTravelForm(await this.withForms(field))
      : await this.overlays.modal<SelectOutnumberPopoverComponent, TravelUrlInfo>(
          SelectOutnumberPopoverComponent,
          { outnumber: field, type: this.product() },
        );
    if (chosen) this.take(field, chosen);
  }

  protected take({ key }: TmcOutNumberInfo, travelUrlInfo: TravelUrlInfo): void {
    const value = travelUrlInfo.key || travelUrlInfo.TravelNumber || '';
    const tmcOutNumberInfos = this.numbers().map((one) =>
      one.key === key ? { ...one, value } : one,
    );
    const tmcOutNumberInfo = tmcOutNumberInfos.find((one) => one.key === key)!;
    this.numbers.set(tmcOutNumberInfos);
    this.tmcOutNumber.emit({ tmcOutNumberInfo, tmcOutNumberInfos, travelUrlInfo });
  }

  private chooseTravelForm(field: TmcOutNumberInfo): Promise<TravelUrlInfo | undefined> {
    const travelInfos = knownChoices(field).map((form) => ({
      ...form,
      checked: !!field.value && [form.key, form.TravelNumber].includes(field.value),
    }));
    const message = field.loadTravelUrlErrorMsg;
    return this.overlays.modal(SelectTravelNumberPopoverComponent, { travelInfos, message });
  }

  /** The field with the traveller's travel forms, asked for when there are none yet. */
  private async withForms(field: TmcOutNumberInfo): Promise<TmcOutNumberInfo> {
    const staffNumber = formsKey(field);
    if (field.travelUrlInfos.length || !staffNumber) return field;
    const { staffOutNumber, label: name, key: outNumberName } = field;
    const request = { staffNumber, staffOutNumber, name, outNumberName };
    const answers = await this.tmcService.getStaffsTravelNumbers([request], this.product(), true);
    const found = withTravelForms([field], answers, { takesOnlyForm: false })[0]!;
    this.numbers.update((all) => all.map((one) => (one.key === found.key ? found : one)));
    return found;
  }
}
