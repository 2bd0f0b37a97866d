import { Component, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { OrderStatusType } from '~/core/records/order-enums';
import type { OrderSearchCondition, TicketStatusChoice } from '~/core/orders/order-records';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

const orderStatuses = [
  { label: '所有', labelEn: 'All', value: '' },
  { label: '等待审核', labelEn: 'Pending approval', value: OrderStatusType.WaitHandle },
  { label: '等待支付', labelEn: 'To be paid', value: OrderStatusType.WaitPay },
  { label: '完成', labelEn: 'Complete', value: OrderStatusType.Finish },
  { label: '取消', labelEn: 'Cancel', value: OrderStatusType.Cancel },
];

/** The search form of the order lists; dismissed with what to look for, or with nothing. */
@Component({
  selector: 'app-search-ticket-modal',
  imports: [Ionic, FormsModule, BackButtonComponent],
  templateUrl: './search-ticket-modal.component.html',
})
export class SearchTicketModalComponent {
  readonly title = input('订单查询条件');
  /** What the form starts with. */
  readonly condition = input<OrderSearchCondition>({});
  /** False: all orders are of the user himself. */
  readonly hasTravellers = input(true);
  /** Without any there is nothing to choose. */
  readonly ticketStatuses = input<readonly TicketStatusChoice[]>([]);

  private readonly modals = inject(ModalController);
  private readonly selectDateService = inject(SelectDateService);
  private readonly isEn = inject(LangService).isEn;

  protected readonly edited = linkedSignal<OrderSearchCondition>(() => ({
    orderStatus: '',
    ...this.condition(),
  }));
  protected readonly fromDate = linkedSignal(() => this.condition().fromDate ?? '');
  protected readonly toDate = linkedSignal(() => this.condition().toDate ?? '');
  protected readonly orderStatuses = orderStatuses.map(({ label, labelEn, value }) => ({
    label: this.isEn ? labelEn : label,
    value,
  }));

  protected async onSelectStartDate(): Promise<void> {
    this.fromDate.set(await this.selectDateService.selectDate({ title: '开始日期' }));
  }

  protected async onSelectEndDate(): Promise<void> {
    this.toDate.set(await this.selectDateService.selectDate({ title: '结束日期' }));
  }

  protected search(): void {
    const condition: OrderSearchCondition = {
      ...this.edited(),
      fromDate: this.fromDate(),
      toDate: this.toDate(),
    };
    void this.modals.dismiss(condition);
  }

  protected readonly back = (): void => {
    void this.modals.dismiss();
  };
}
