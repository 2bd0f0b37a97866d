import {
  computed,
  Directive,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { stillHere } from '~/core/screen/still-here';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { BookedProduct } from './booked-product';
import { OrderEnding } from './order-ending';
import { FieldGap, firstGap, Gap, gapText, payMarker } from './order-gaps';
import { OrderPlacing } from '~/core/orders/order-placing';
import { OrderService } from '~/core/orders/order.service';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { endedDocuments } from '~/booking/form/rules/documents';
import { pointToField } from '~/widgets/booking/point-to-field';
import { CompanyBooking } from './company-booking';

/** The way from the filled form to the one order that it makes. */
@Directive()
export abstract class BookingSubmission<Entry extends TravellerEntry = TravellerEntry> {
  private readonly injector = inject(Injector);
  private readonly orders = new OrderPlacing();
  private readonly orderService = inject(OrderService);
  private readonly ending = inject(OrderEnding);
  private readonly content = viewChild.required<unknown, ElementRef<HTMLIonContentElement>>(
    IonContent,
    { read: ElementRef },
  );
  /** From the first tap until the order is refused, stopped or made. */
  private readonly submission = new SingleRun();
  /** An order has been made: this form makes no other. */
  private readonly isPlaceOrderOk = signal(false);

  protected readonly langService = inject(LangService);
  protected readonly hrService = inject(HrService);
  protected readonly product = inject<BookedProduct<Entry>>(BookedProduct);
  protected readonly form = inject<CorporateBookingForm<Entry>>(CorporateBookingForm);
  protected readonly booking = inject<CompanyBooking<Entry>>(CompanyBooking);
  protected readonly pageUrl = inject(Router).url;

  protected readonly addContacts = this.booking.addContacts;
  protected readonly isPayOpen = signal(true);
  protected readonly isShowFee = signal(false);
  protected readonly isCheckingPay = this.ending.isCheckingPay;
  /** The field that kept the order from being sent. */
  protected readonly gap = signal<FieldGap<Entry> | undefined>(undefined);
  protected readonly isSubmitDisabled = computed(
    () =>
      this.submission.running() ||
      this.isPlaceOrderOk() ||
      this.booking.isBuilding() ||
      !!this.booking.errors(),
  );

  /** Sends the order, once; `isSaved`: for an agent who has it issued later. */
  protected async book(isSaved: boolean, event?: Event): Promise<void> {
    event?.stopPropagation();
    if (this.isSubmitDisabled()) return;
    await this.submission.run(() => this.submit(isSaved).catch(CoreHelper.alert));
  }

  /** Before anything is checked; false once the user knows why not. */
  protected async mayStart(): Promise<boolean> {
    return true;
  }

  /** The last question before the order goes out. */
  protected async isConfirmed(): Promise<boolean> {
    return true;
  }

  private async submit(isSaved: boolean): Promise<void> {
    const isHere = stillHere();
    if (!(await this.mayStart())) return;
    if (!(await this.orders.isStillToBeHad(this.product.lapse()))) return;
    this.isShowFee.set(false);
    this.gap.set(undefined);

    const contacts = this.addContacts();
    const rows = this.form.passengers();
    const payType = this.form.orderTravelPayType();
    const contactTip = this.product.contactGap({ contacts, rows });
    if (contactTip) {
      await CoreHelper.alert(contactTip);
      return;
    }
    const gap =
      this.product.formGap?.(rows) ??
      firstGap(rows, {
        product: this.product,
        isReasonDue: (row) => this.form.isReasonDue(row),
        tmc: this.form.reply()?.Tmc ?? {},
        payType,
        hasPayTypes: this.form.orderTravelPayTypes().length > 0,
        requiredTip: this.langService.isCn ? '必填' : ' Required ',
      });
    if (gap) return this.tell(gap);
    const question = endedDocuments(this.form.rows(), this.product.profile);
    if (question && !(await CoreHelper.ask(question))) return;

    const isSelf = await this.hrService.isSelfBookType();
    const request = this.product.request({
      rows,
      contacts,
      payType,
      isSaved,
      AgentId: this.booking.selectedTmcAgent()?.Id,
      isSelf,
    });
    if (!(await this.isConfirmed())) return;
    await this.orders.place(
      {
        wishes: this.product.wishes(),
        journeys: this.orderService.openMatters,
        lapse: () => this.product.lapse(),
        next: this.product.next,
        send: () => this.product.book(request),
        refused: (failure) => this.product.refused?.(failure) ?? false,
        follow: async (reply, open) => {
          this.isPlaceOrderOk.set(true);
          this.booking.forget();
          await open(await this.ending.settle({ reply, isSaved, payType, isSelf }));
        },
      },
      isHere,
    );
  }

  /** Says what is missing and leads to it. */
  private async tell(gap: Gap<Entry>): Promise<void> {
    const field = gap.kind === 'field' ? gap : undefined;
    const { row, marker, fold } = gap.kind === 'pay' ? { marker: payMarker } : gap;
    if (row && fold) this.form.update(row, { [fold]: true });
    if (marker === payMarker) this.isPayOpen.set(true);
    this.gap.set(field);
    const isWithoutDocument = !!field && !field.row.vmCredential?.Number;
    // They may not have been there when the form was filled. What is found now he has to see first.
    if (isWithoutDocument && !(await this.form.takeDocuments())) return;
    const isFound = isWithoutDocument && !!this.form.row(field.row.id)?.vmCredential?.Number;
    if (!isFound) {
      await CoreHelper.alert(gapText(gap, this.langService.isEn, this.product.profile.product));
    }
    if (isWithoutDocument && !isFound) await this.form.onManagementCredentials();
    else if (marker) await pointToField(marker, this.content().nativeElement, this.injector);
  }
}
