import { Component, inject, input, OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { TravelFormPassenger, TravelUrlInfo } from '~/core/records/travel-form';
import { TravelFormCode } from '~/travellers/travel-form/travel-form-code';
import {
  getHideNumber,
  initTravelTrips,
  withFirstChoice,
  withTravellerToggled,
} from '~/travellers/travel-form/travel-form-trips';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** Chooses a travel form and its travellers, in a modal that closes with the chosen form. */
@Component({
  selector: 'app-add-passenger-travelform-number',
  imports: [Ionic, BackButtonComponent, OrComponent],
  templateUrl: './add-passenger-travelform-number.component.html',
  styles: `
    section[aria-current='true'] {
      outline: 2px solid var(--ion-color-primary);
    }
    dl {
      grid-template-columns: auto 1fr;
      gap: var(--app-space-16);
    }
    dt {
      min-width: 0;
    }
    /* Taps 44; the first name is level with its label. */
    dd:has(ion-checkbox) {
      margin-top: calc(-1 * var(--app-space-12));
    }
    ion-checkbox {
      width: 100%;
    }
    ion-checkbox::part(label) {
      margin-block: var(--app-space-12);
    }
    p {
      margin: 0;
    }
  `,
})
export class AddPassengerTravelformNumberComponent implements OnInit {
  private readonly modals = inject(ModalController);
  private readonly code = inject(TravelFormCode);

  readonly travelItems = input<TravelUrlInfo[]>([]);
  /** The most travellers; Infinity: no limit. */
  readonly maxSelectCount = input(Infinity);

  protected readonly forms = signal<readonly TravelUrlInfo[]>([]);
  /** The footer is hidden during a scan. */
  protected readonly isShow = signal(true);
  protected readonly canScan = CoreHelper.isApp() || CoreHelper.CONFIG.mockProBuild;
  protected readonly getHideNumber = getHideNumber;

  ngOnInit(): void {
    this.show(this.travelItems());
  }

  protected applicant({ Trips }: TravelUrlInfo): string {
    return Trips?.at(-1)?.replace('发起人:', '') ?? '';
  }

  protected onPassengerSelected(
    form: TravelUrlInfo,
    traveller: TravelFormPassenger,
    box: HTMLIonCheckboxElement,
  ): void {
    this.forms.update((all) => withTravellerToggled(all, form, traveller, this.maxSelectCount()));
    const place = form.Passengers?.indexOf(traveller) ?? -1;
    const now = this.forms().find(({ TravelFormId }) => TravelFormId === form.TravelFormId);
    box.checked = !!now?.Passengers?.[place]?.isSelected; // one too many is not ticked
  }

  protected async onScan(): Promise<void> {
    this.isShow.set(false);
    try {
      const code = await this.code.scan();
      if (code) this.show((await this.code.getTravelFormsByQrCode(code)) ?? []);
      else void CoreHelper.alert('请扫码');
    } catch (failure) {
      void CoreHelper.alert(failure);
    } finally {
      this.isShow.set(true);
    }
  }

  protected onDone(): void {
    const chosen = this.forms().filter(({ isSelected }) => isSelected);
    if (this.forms().length && !chosen.length) void CoreHelper.alert('请选择行程单');
    else void this.modals.dismiss(chosen);
  }

  protected readonly back = (): Promise<boolean> => this.modals.dismiss();

  private show(forms: readonly TravelUrlInfo[]): void {
    this.forms.set(withFirstChoice(initTravelTrips(forms), this.maxSelectCount()));
  }
}
