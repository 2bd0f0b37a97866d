import { computed, Directive } from '@angular/core';
import { BookingScreen } from '~/booking/company/booking-screen';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { PayTypeOption } from '~/booking/form/rules/pay-types';
import { givenPage } from '~/core/api/system-hosts';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { TrainBookReply } from '~/train/model/booking-replies';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { trainChangeQuestion } from '~/train/rules/ticket-change';
import type { TrainProduct } from '~/train-book/train-product';
import type { TrainLook } from './train-look';

type Row = CombindInfo<PassengerBookInfo>;

const { Company, Person } = OrderTravelPayType;

/** The last screen before an order of company users: the form for their chosen trains. */
@Directive()
export abstract class TmcTrainBookBase extends BookingScreen<PassengerBookInfo> {
  private readonly identity = currentIdentity();

  protected abstract readonly look: TrainLook;

  protected readonly trains = this.product as TrainProduct;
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
  /** The company has closed both ways to order. */
  protected readonly isClosed = computed(
    () =>
      !!this.reply() &&
      !this.isExchangeBook() &&
      !this.isShow12306BookBtn() &&
      !this.isShowDirectBookBtn(),
  );
  protected readonly payTypes = computed(() =>
    this.form
      .orderTravelPayTypes()
      .map((type): PayTypeOption => ({ ...type, label: this.payLabel(type) })),
  );
  protected readonly priceEntries = computed(() =>
    this.booking.priceEntries().map((entry) => ({
      ...entry,
      lines: entry.lines.map((line) => ({
        ...line,
        text: this.look.priceWords?.[line.text] ?? line.text,
      })),
    })),
  );

  protected async bookTrain(isOfficial: boolean, event: Event, isSaved = false): Promise<void> {
    event.stopPropagation();
    if (this.isSubmitDisabled()) return;
    await this.trains.railway.order(isOfficial, () => this.book(isSaved));
  }

  protected override async isConfirmed(): Promise<boolean> {
    if (!(await this.trains.railway.isReady())) return false;
    const [change] = this.product.entries().filter(({ exchangeInfo }) => exchangeInfo);
    const questions = [change && trainChangeQuestion(change), this.look.asksFirst && this.note()];
    const question = questions.filter(Boolean).join('\n');
    return !question || CoreHelper.ask(question);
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
    await CoreHelper.openUrlPage(givenPage(DetailUrl), { title: Name }).catch(CoreHelper.alert);
  }

  /** What is not issued at once needs a second look of the user. */
  private note(): string {
    if (this.isExchangeBook()) {
      return '改签提交订单后暂未完成出票，请在订单详情中确认座位信息，确认无误后，点击确认出票，过期不确认出票将自动取消订单';
    }
    const isPaidLater = [Company, Person].includes(this.form.orderTravelPayType()!);
    return this.reply()?.Tmc.TrainIsForbidAutoIssue && isPaidLater
      ? '提交订单后暂未完成出票，请在订单详情中确认座位信息，确认无误后，提交完成出票，过期不确认提交将自动取消订单'
      : '';
  }

  private payLabel({ label, value }: PayTypeOption): string {
    if (this.look.look === 'en') return label.replace('公付', 'Company');
    return value === Person ? `${label}(请在20分钟内完成支付)` : label;
  }
}
