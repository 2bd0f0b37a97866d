import { Component, computed, inject, input, linkedSignal, OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TmcService } from '~/core/company/tmc.service';
import { Ionic } from '~/core/ionic';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { TravelFormCardComponent } from '~/booking/form/travel-form-card/travel-form-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** Chooses one of the travel forms given, in a modal; closes with it. */
@Component({
  selector: 'app-select-travel-number-popover',
  imports: [BackButtonComponent, Ionic, OrComponent, TravelFormCardComponent],
  template: `
    <ion-header aria-label="选择申请单">
      <ion-toolbar>
        <app-back-button [backFn]="closeWin" />
        <ion-searchbar
          placeholder="请输入关键字"
          [debounce]="0"
          (ionInput)="keyword.set($event.detail.value ?? '')"
        />
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      @for (form of shown(); track $index) {
        <app-travel-form-card
          isTravelForm
          role="button"
          tabindex="0"
          [form]="form"
          (click)="onSelect(form)"
          (keyup.enter)="onSelect(form)"
        />
      } @empty {
        <app-or-comp>{{ message() || '暂无数据！' }}</app-or-comp>
      }
    </ion-content>
  `,
})
export class SelectTravelNumberPopoverComponent implements OnInit {
  private readonly tmcService = inject(TmcService);
  private readonly modals = inject(ModalController);

  readonly travelInfos = input<readonly TravelUrlInfo[]>([]);
  /** Why there are none. */
  readonly message = input<string>();

  protected readonly keyword = signal('');
  private readonly forms = linkedSignal(this.travelInfos);
  protected readonly shown = computed(() =>
    this.forms().filter(({ TravelNumber, Trips = [] }) =>
      [TravelNumber, Trips.join('')].some((text) => text?.includes(this.keyword().trim())),
    ),
  );

  protected readonly closeWin = (): Promise<boolean> => this.modals.dismiss();

  /** Names the travellers of the forms by their documents. */
  async ngOnInit(): Promise<void> {
    const forms = structuredClone([...this.travelInfos()]);
    await this.tmcService.checkAndInitPassengerCredential(forms);
    this.forms.set(forms);
  }

  protected onSelect(form: TravelUrlInfo): void {
    void this.modals.dismiss({ ...form, checked: true });
  }
}
