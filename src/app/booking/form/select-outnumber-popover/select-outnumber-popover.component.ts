import { Component, inject, input, OnInit } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TmcService } from '~/core/company/tmc.service';
import type { TravelType } from '~/core/company/travel-forms';
import { Ionic } from '~/core/ionic';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { TmcOutNumberInfo } from '~/booking/form/combind-info';
import { knownChoices } from '~/booking/form/rules/out-numbers';
import { keywordList } from '~/core/load/filtered-list';
import { TravelFormCardComponent } from '~/booking/form/travel-form-card/travel-form-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** Looks for a value of one of the company's numbers, in a modal; closes with it. */
@Component({
  selector: 'app-select-outnumber-popover',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, OrComponent, TravelFormCardComponent],
  template: `
    <ion-header [attr.aria-label]="outnumber().label">
      <ion-toolbar>
        <app-back-button [backFn]="closeWin" />
        <ion-searchbar
          placeholder="请输入内容"
          [debounce]="800"
          (ionInput)="search.set({ keyword: $event.detail.value ?? '' })"
        />
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      @for (item of search.items(); track $index) {
        <app-travel-form-card
          role="button"
          tabindex="0"
          [form]="item"
          [isTravelForm]="outnumber().isTravelNumber"
          (click)="onSelect(item)"
          (keyup.enter)="onSelect(item)"
        />
      } @empty {
        @if (search.loading()) {
          <app-or-comp>正在加载...</app-or-comp>
        } @else if (!search.message()) {
          <app-or-comp>暂无数据！</app-or-comp>
        }
      }
      <app-load-more [list]="search" />
    </ion-content>
  `,
})
export class SelectOutnumberPopoverComponent implements OnInit {
  private readonly tmcService = inject(TmcService);
  private readonly modals = inject(ModalController);

  readonly outnumber = input.required<TmcOutNumberInfo>();
  /** The product that the number is for. */
  readonly type = input.required<TravelType>();

  protected readonly search = keywordList<TravelUrlInfo>((keyword) => this.find(keyword));

  protected readonly closeWin = (): Promise<boolean> => this.modals.dismiss();

  ngOnInit(): void {
    void this.search.restart();
  }

  protected onSelect(item: TravelUrlInfo): void {
    void this.modals.dismiss({ ...item, checked: true });
  }

  /** The company's own suggestions, then what the server finds. */
  private async find(name: string): Promise<TravelUrlInfo[]> {
    const { staffNumber, staffOutNumber, key: outNumberName } = this.outnumber();
    const request = { staffNumber, staffOutNumber, name, outNumberName };
    const [answer] = Object.values(
      await this.tmcService.getStaffsTravelNumbers([request], this.type(), true),
    );
    const found = (answer?.Data ?? []).filter(({ TravelNumber }) => TravelNumber);
    const known = knownChoices(this.outnumber(), name);
    const listed = new Set(found.map(({ TravelNumber }) => TravelNumber));
    const all = [...known.filter(({ TravelNumber }) => !listed.has(TravelNumber)), ...found];
    if (!all.length && answer?.Message) throw answer.Message;
    return all;
  }
}
