import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderMessages } from '~/core/company/order-messages';
import { currentIdentity } from '~/core/identity/current-identity';
import { isAgent } from '~/core/identity/roles';
import { isStayEnded } from '~/core/orders/order-rules';
import type { OrderHotelEntity } from '~/core/records/orders';
import type { Section } from '../base/facts';
import { HotelOrderBase } from '../hotels/hotel-order.base';
import { noticeTexts } from '../order-notice/notice-texts';
import type { NoticeKind, OrderNotice } from '../order-notice/order-notice.component';
import { staySlides, untilRefund } from '../price-popover/price-slide';

/** One hotel order of a company user, in every look. */
@Directive()
export abstract class TmcHotelOrderBase extends HotelOrderBase {
  private readonly messages = inject(OrderMessages);
  private readonly identity = currentIdentity();

  protected override readonly leastNights = 1;

  /** The room on show comes first. */
  protected override async showPricePopover(): Promise<void> {
    const items = this.order()?.OrderItems ?? [];
    const stays = this.selectedFirst(this.tabs());
    const lines = stays.flatMap(({ Key }) => untilRefund(items.filter((item) => item.Key === Key)));
    await this.showPrices(staySlides(stays, lines));
  }

  /** Agents tell the traveller of his stay, as long as it holds. */
  protected noticeActions(hotel: OrderHotelEntity, words: Record<NoticeKind, string>) {
    const actions: Section['actions'] = (['sms', 'email'] as const).map((kind) => ({
      text: words[kind],
      act: () => void this.sendNotice(kind, hotel),
    }));
    return isAgent(this.identity()) && !isStayEnded(hotel) ? actions : [];
  }

  private async sendNotice(kind: NoticeKind, hotel: OrderHotelEntity): Promise<void> {
    const { Mobile = '', Email = '' } = this.travellerOf(hotel) ?? {};
    const notice = await this.dialog.run(() =>
      this.overlays.modal<unknown, OrderNotice>(
        import('../order-notice/order-notice.component').then((file) => file.OrderNoticeComponent),
        { kind, orderTicketId: hotel.Id, recipient: kind === 'sms' ? Mobile : Email },
      ),
    );
    if (!notice) return;
    const { recipients, subject, content } = notice;
    const orderId = this.order()?.Id ?? '';
    const { sent, failed } = noticeTexts[kind];
    try {
      const isSent = await (kind === 'sms'
        ? this.messages.sendSms(recipients, content, orderId)
        : this.messages.sendEmail(recipients, subject, content, orderId));
      await CoreHelper.alert(isSent ? sent : failed);
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure, failed));
    }
  }
}
