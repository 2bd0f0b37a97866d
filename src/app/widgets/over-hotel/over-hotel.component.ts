import { Component, inject } from '@angular/core';
import { Company } from '~/core/company/company';
import { userData } from '~/core/load/user-data';

/** Stays of so many nights are booked by telephone. */
export const longStay = 15;

/** Where to call for a long stay; a popover. */
@Component({
  selector: 'app-over-hotel',
  template: `
    <h2 hidden>提示</h2>
    <p>
      如您需要在酒店入住15天以上，请致电<a class="ui-link" [href]="'tel:' + tmc.value()?.Hotline">{{
        tmc.value()?.Hotline
      }}</a
      >，我们将竭诚为您服务
    </p>
  `,
  host: { class: 'ui-pad' },
})
export class OverHotelComponent {
  private readonly company = inject(Company);

  protected readonly tmc = userData(() => this.company.getTmc());
}
