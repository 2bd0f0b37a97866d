import { Directive, type Provider, signal, type Type } from '@angular/core';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { CoreHelper } from '~/core/helper/core-helper';
import { entered } from '~/core/screen/entered';
import type { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BookedProduct } from './booked-product';
import { BookingSubmission } from './booking-submission';
import { CompanyBooking } from './company-booking';
import { OrderEnding } from './order-ending';

/** What a booking screen provides for its base. */
export const bookingProviders = <Entry extends TravellerEntry>(
  product: Type<BookedProduct<Entry>>,
): Provider[] => [
  { provide: product, useClass: product },
  { provide: BookedProduct, useExisting: product },
  CorporateBookingForm,
  CompanyBooking,
  OrderEnding,
];

/** The last screen before an order of company users. Its form is built when the user comes for it. */
@Directive({ host: { '(ionViewWillLeave)': 'booking.leave()' } })
export abstract class BookingScreen<
  Entry extends TravellerEntry = TravellerEntry,
> extends BookingSubmission<Entry> {
  /** The user books for himself alone. */
  protected readonly isself = signal(false);

  constructor() {
    super();
    entered((_, why) => {
      void this.hrService.isSelfBookType().then(this.isself.set, console.error);
      if (!this.product.entries().length) return; // opened by its address: there is nothing to order
      if (why !== 'returned') void this.fill();
      else if (this.form.isManagentCredentails()) void this.form.takeDocuments();
    });
  }

  /** Builds the form anew, with what was typed before the user had to leave it. */
  protected fill(): Promise<void> {
    return this.booking.refresh();
  }

  /** The user pulled the form down: everything typed would be lost. */
  protected async refresh(refresher: RefresherComponent): Promise<void> {
    await refresher.complete();
    if (!(await CoreHelper.ask('刷新将重新初始化页面，是否刷新？'))) return;
    this.booking.forget();
    await this.fill();
  }
}
