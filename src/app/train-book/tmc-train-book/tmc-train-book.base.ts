import { computed, Directive, inject, type Provider, signal, type Type } from '@angular/core';
import { BookedProduct } from '~/booking/company/booked-product';
import { BookingSubmission } from '~/booking/company/booking-submission';
import { CompanyBooking } from '~/booking/company/company-booking';
import { OrderEnding } from '~/booking/company/order-ending';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { PayTypeOption } from '~/booking/form/rules/pay-types';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { TrainBookReply } from '~/train/model/booking-replies';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { TmcTrainService } from '~/train/tmc-train.service';
import { TrainProduct } from '~/train-book/train-product';
import type { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { TrainLook } from './train-look';

/** What a look of the screen provides for its base. */
export const bookingProviders = (product: Type<TrainProduct>): Provider[] => [
  { provide: TrainProduct, useClass: product },
  { provide: BookedProduct, useExisting: TrainProduct },
  CorporateBookingForm,
  CompanyBooking,
  OrderEnding,
];

type Row = CombindInfo<PassengerBookInfo>;

const { Company, Person } = OrderTravelPayType;

/** The last screen before an order of company users: the form for their chosen trains. */
@Directive()
export abstract class TmcTrainBookBase
  extends BookingSubmission<PassengerBookInfo>
  implements CanComponentDeactivate
{
  private readonly trainService = inject(TmcTrainService);
  private readonly identity = currentIdentity();

  protected abstract readonly look: TrainLook;

  protected readonly trains = inject(TrainProduct);
  protected readonly isself = signal(false);
  /** The form changes an issued ticket. */
  protected readonly isExchangeBook = computed(
    () => !!this.booking.vmCombindInfos()[0]?.modal.exchangeInfo,
  );
  private readonly reply = computed(() => this.form.reply() as TrainBookReply | undefined);
  protected readonly isShow12306BookBtn = computed(
    () => !this.isExchangeBook() && !!this.reply()?.IsShowOfficalBooked,
  );
  protected readonly isShowDirectBookBtn = computed(
    () => !this.isExchangeBook() && !!this.reply()?.IsShowDirectBooked,
  );
  protected readonly canSave = computed(
    () =>
      !!this.look.savesForAgents && !!this.identity()?.Numbers?.AgentId && !this.isExchangeBook(),
  );
  protected readonly priceEntries = computed(() =>
    this.booking.priceEntries().map(({ title, lines }) => ({
      title,
      lines: lines.map((line) => ({
        ...line,
        text: this.look.priceWords?.[line.text] ?? line.text,
      })),
    })),
  );

  constructor() {
    super();
    const { trainService } = this;
    trainService.setBookInfosSource(trainService.getBookInfos().filter((one) => one.bookInfo));
    entered((_, why) => {
      void this.hrService.isSelfBookType().then(this.isself.set);
      if (!this.trains.entries().length) return; // opened by its address: there is nothing to order
      if (why !== 'returned' || this.form.isManagentCredentails()) void this.booking.refresh();
    });
  }

  /** Nobody leaves an order on its way, but who has to log in anew. */
  canDeactivate({ nextState }: Leaving): boolean {
    return !this.isOrdering() || nextState.url.startsWith('/login');
  }

  /** An order that the railway wants proof for first is sent again with it. */
  protected async bookTrain(isOfficial: boolean, event: Event, isSaved = false): Promise<void> {
    event.stopPropagation();
    if (this.isSubmitDisabled()) return;
    this.trains.start(isOfficial);
    do await this.book(isSaved);
    while (this.trains.takeNextTry());
  }

  protected override async isConfirmed(): Promise<boolean> {
    if (!(await this.trains.verify())) return false;
    const question = this.look.asksFirst && this.question();
    return !question || CoreHelper.ask(question);
  }

  /** The user pulled the form down, or tries again: everything typed would be lost. */
  protected async refresh(refresher?: RefresherComponent): Promise<void> {
    await refresher?.complete();
    if (await CoreHelper.ask('刷新将重新初始化页面，是否刷新？')) await this.booking.refresh();
  }

  protected async onValidate12306(): Promise<void> {
    await this.trains.railway.switchAccount().catch(CoreHelper.alert);
  }

  protected onSeatPicker(BookSeatLocation: string, { id, modal }: Row): void {
    const bookInfo = modal.bookInfo!;
    const trainEntity = { ...bookInfo.trainEntity, BookSeatLocation };
    const changed = { ...modal, bookInfo: { ...bookInfo, trainEntity } };
    this.form.update({ id }, { modal: changed });
    this.trains.replace(changed); // the booking outlives the form
  }

  protected async onShowProductDetail({ DetailUrl, Name }: InsuranceProduct): Promise<void> {
    await CoreHelper.openUrlPage(DetailUrl!, { title: Name }).catch(CoreHelper.alert);
  }

  protected payLabel({ label, value }: PayTypeOption): string {
    if (this.look.look === 'en') return label.replace('公付', 'Company');
    return value === Person ? `${label}(请在20分钟内完成支付)` : label;
  }

  /** What is not issued at once needs a second look of the user. */
  private question(): string {
    if (this.isExchangeBook()) {
      return '改签提交订单后暂未完成出票，请在订单详情中确认座位信息，确认无误后，点击确认出票，过期不确认出票将自动取消订单';
    }
    const isPaidLater = [Company, Person].includes(this.form.orderTravelPayType()!);
    return this.reply()?.Tmc.TrainIsForbidAutoIssue && isPaidLater
      ? '提交订单后暂未完成出票，请在订单详情中确认座位信息，确认无误后，提交完成出票，过期不确认提交将自动取消订单'
      : '';
  }
}
