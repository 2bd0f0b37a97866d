import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { type IndividualForm, IndividualProduct } from '~/booking/individual/individual-product';
import type { OrderFault } from '~/booking/individual/order-contact';
import type { BookReply } from '~/core/company/book-reply';
import { add, type Amount, multiply } from '~/core/helper/money';
import { uuid } from '~/core/helper/uuid';
import type { Lapse } from '~/core/orders/lapse';
import { Overlays } from '~/core/overlays';
import { PublicResourceService } from '~/core/public/public-resources';
import type { BookDto } from '~/core/records/booking';
import { ProductItemType } from '~/core/records/enums';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { HotelBookInfo, PublicHotelReply } from '~/hotel/model/hotel-records';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { isMainlandOnly } from '~/hotel/rules/hotel-infos';
import { getRoomRateRuleMessage, isFull, stayPrice, soldOut } from '~/hotel/rules/room-plan';
import type { PriceEntry, PriceLine } from '~/widgets/booking/price-sheet.component';
import { WarrantyComponent } from '~/widgets/booking/warranty.component';
import { stayLapse } from '~/hotel/rules/stay-lapse';
import { cardFault, isGuaranteeDue } from '../guarantee/guarantee-rules';
import { nightPrices } from '../rules/room-price';
import { guaranteeOf, stayOrder } from './stay-order';
import { PublicHotelForm } from './public-hotel-form';
import { guestsFault } from './room-guests';

type Form = IndividualForm<PublicHotelReply>;

/** The user's points take money off. */
export const deductionOf = ({ IntegralDeduct }: PublicHotelReply): number =>
  multiply(-1, IntegralDeduct as Amount);

/** The room that an individual user books. */
@Injectable()
export class PublicHotelProduct extends IndividualProduct<HotelBookInfo, PublicHotelReply> {
  private readonly hotels = inject(PublicHotelService);
  private readonly resources = inject(PublicResourceService);
  private readonly overlays = inject(Overlays);
  private readonly stay = inject(PublicHotelForm);

  readonly travellers = this.stay.chosen;
  override readonly typed = { rooms: this.stay.rooms, chosenArrival: this.stay.chosenArrival };
  readonly isPaidThere = this.stay.room.roomPlan.PaymentType === HotelPaymentType.SelfPay;

  legs(): HotelBookInfo[] {
    return [this.stay.room];
  }

  initialize(AgentId?: string): Promise<PublicHotelReply | null> {
    const { roomPlan: RoomPlan } = this.stay.room;
    const Passengers = this.stay.rooms().map(() => ({ ClientId: uuid(), RoomPlan }));
    return this.hotels.getInitializeBookDto({ ...(AgentId && { AgentId }), Passengers });
  }

  price({ roomPlan }: HotelBookInfo): PriceLine[] {
    const rooms = this.stay.roomCount();
    return [
      { text: this.isPaidThere ? '到店支付' : '房费明细' },
      ...nightPrices(roomPlan, { rooms }),
    ];
  }

  override entries({ offers }: Form): PriceEntry[] {
    const [name, ...nights] = this.price(this.stay.room);
    const deduction = deductionOf(offers);
    return [
      {
        title: name!.text,
        lines: [
          { text: `${this.stay.nights}晚` },
          ...(Number(offers.ServiceFee) ? [{ text: '服务费', amount: offers.ServiceFee }] : []),
          ...(deduction ? [{ text: '积分抵扣', amount: deduction }] : []),
          ...nights,
        ],
      },
    ];
  }

  override total({ offers }: Form): number {
    const rooms = multiply(stayPrice(this.stay.room.roomPlan), this.stay.roomCount());
    return Math.max(0, add(rooms, offers.ServiceFee, deductionOf(offers)));
  }

  /** Whether the arrival has to be guaranteed with a card. */
  isCardDue(offers: PublicHotelReply = {}): boolean {
    return isGuaranteeDue(this.stay.arrival()?.value, guaranteeOf(offers));
  }

  override gap({ contact, offers }: Form): OrderFault | undefined {
    const { arrival, rooms, room, guarantee } = this.stay;
    if (isFull(room.roomPlan)) return { text: soldOut };
    if (!arrival()) return { text: '请选择到店信息', marker: arrivalMarker };
    const details = room.hotelEntity.HotelDetails ?? [];
    const guests = guestsFault(rooms(), {
      needsIdentity: !!room.roomPlan.IsNeedIdentity,
      isForMainland: isMainlandOnly(details),
    });
    if (guests) return guests;
    if (!contact.Mobile) return { text: '请填写联系人手机号', marker: mobileMarker };
    return this.isPaidThere && this.isCardDue(offers)
      ? cardFault(guarantee(), cardId, { mobile: true, expiry: true })
      : undefined;
  }

  override lapse(): Lapse | undefined {
    return stayLapse(this.legs(), 'public-hotel-detail');
  }

  request(form: Form): BookDto {
    const hasCard = this.isPaidThere && this.isCardDue(form.offers);
    return stayOrder(form, {
      room: this.stay.room,
      rooms: this.stay.rooms(),
      arrival: this.stay.arrival()?.value,
      guarantee: hasCard ? this.stay.guarantee() : undefined,
    });
  }

  override async isConfirmed(): Promise<boolean> {
    const title = getRoomRateRuleMessage(this.stay.room.roomPlan);
    const cssClass = 'warranty';
    const answer = await this.overlays.popover(WarrantyComponent, { title }, { cssClass });
    return answer === 'checked';
  }

  book(request: BookDto): Promise<BookReply | null> {
    return this.hotels.hotelBook(request);
  }

  checkPay(orderId: string): Promise<boolean> {
    return this.resources.checkPay(orderId, 'Hotel', false);
  }

  journey(): unknown[] {
    const { room, beginDate, endDate } = this.stay;
    return [room.hotelEntity.Id, beginDate, endDate];
  }

  override wishes(): string[] {
    return this.stay.rooms().map(({ name }) => JSON.stringify([name, ...this.journey()]));
  }

  readonly next = 'public-order-list';

  finish(): Params {
    this.hotels.removeAllBookInfos();
    return { tabId: ProductItemType.hotel };
  }
}

/** There is one card for all rooms. */
export const cardId = 'card';
const arrivalMarker = { attribute: 'arrivalHoteltimeid', id: 'arrivalHoteltimeid' };
const mobileMarker = { attribute: 'linkermobile', id: 'linkermobile' };
