import { Component, computed, inject } from '@angular/core';
import { givenPage, withTicket } from '~/core/api/system-hosts';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { InsuranceListComponent } from '~/widgets/booking/insurance-list.component';
import { IndividualBooking } from './individual-booking';

/** The insurances that an individual user can take with his order; nothing when there are none. */
@Component({
  selector: 'app-order-insurance',
  imports: [InsuranceListComponent],
  template: `
    @if (products().length) {
      <div class="ui-card is-flush">
        <div class="ui-pad"><h2 class="ui-title">购买保险</h2></div>
        <app-insurance-list
          allowEmpty
          [products]="products()"
          [flights]="booking.legs.length"
          [chosen]="booking.selectedInsuranceProductId()"
          (chosenChange)="booking.selectedInsuranceProductId.set($event)"
          (more)="open($event)"
        />
      </div>
    }
  `,
})
export class OrderInsuranceComponent {
  protected readonly booking = inject<IndividualBooking>(IndividualBooking);
  protected readonly products = computed(() =>
    (this.booking.offers()?.Insurances ?? []).map((insuranceResult) => ({ insuranceResult })),
  );

  /** Shows what the insurer tells of it. */
  protected async open({ DetailUrl = '', Name }: InsuranceProduct): Promise<void> {
    if (!/^http/i.test(DetailUrl)) return;
    await CoreHelper.openUrlPage(withTicket(givenPage(DetailUrl)), { title: Name }).catch(
      CoreHelper.alert,
    );
  }
}
