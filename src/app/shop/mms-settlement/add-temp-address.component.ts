/*
 * A form in a modal that collects an address by typing, by pasting a text or by choosing a region
 * from a sheet. All three lay their changes over one signal, and the address shown is computed
 * from it. Finishing checks the address and closes the modal with it, so the opener receives it as
 * the result; leaving closes without one.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { placeProblem, regionOf } from '~/core/member/addresses';
import type { AddressEntity } from '~/core/member/member-records';
import { asMeant } from '~/core/member/typed-document';
import { Overlays } from '~/core/overlays';
import { type Region, RegionSheetComponent } from '~/member/region/region-sheet.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { readAddress } from './read-address';

/** Takes an address for one order, typed or pasted; closes with it. It is not kept. */
@Component({
  selector: 'app-add-temp-address',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './add-temp-address.component.html',
})
export class AddTempAddressComponent {
  private readonly modals = inject(ModalController);
  private readonly overlays = inject(Overlays);

  /** Stands in the form at first. */
  readonly mobile = input('');

  private readonly typed = signal<AddressEntity>({});
  /** A region from the sheet is complete, also where a city has no counties. */
  private readonly isRegionComplete = signal(false);
  /**
   * What was typed lies over the given number, so a Mobile that the user has changed or emptied
   * wins over the input.
   */
  protected readonly address = computed((): AddressEntity => ({
    Mobile: this.mobile(),
    ...this.typed(),
  }));
  protected readonly region = computed(() => regionOf(this.address()));
  protected readonly leave = () => this.modals.dismiss();

  protected change(change: Partial<AddressEntity>): void {
    this.typed.update((typed) => ({ ...typed, ...change }));
  }

  protected onMatchAddress(text: string): void {
    const found = readAddress(text);
    const isPlace = !!(found.Province || found.City);
    // A place read from text has not come from the sheet, so onDone has to ask for its county
    // again.
    if (isPlace) this.isRegionComplete.set(false);
    // A new place replaces the old one as a whole. If the text names only a province and a city,
    // the county chosen earlier would otherwise stay beneath them.
    this.change(isPlace ? { Province: '', City: '', County: '', ...found } : found);
  }

  protected async onSelectCity(): Promise<void> {
    const region = await this.overlays.modal<RegionSheetComponent, Region>(
      RegionSheetComponent,
      { address: this.address() },
      { cssClass: 'ui-sheet' },
    );
    // Closing the sheet without a choice leaves the region and its completeness as they were.
    if (!region) return;
    this.isRegionComplete.set(true);
    this.change(region);
  }

  protected async onDone(): Promise<void> {
    const address = asMeant(this.address());
    // An empty county passes only if the region came from the sheet. A region from pasted text, or
    // none at all, gets the message about completing it before the other checks are made.
    const isCountyLeft = !this.isRegionComplete() && !address.County;
    const problem = isCountyLeft ? '请完善地区信息' : placeProblem(address);
    if (problem) return void CoreHelper.alert(problem);
    await this.modals.dismiss(address);
  }
}
