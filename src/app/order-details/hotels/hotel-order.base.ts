import { computed, Directive } from '@angular/core';
import { dial } from '~/core/helper/device';
import { amountText } from '~/core/helper/money';
import { checkIsPay } from '~/core/orders/order-rules';
import { HotelPaymentType, OrderStatusType } from '~/core/records/order-enums';
import type { OrderHotelEntity, OrderPassengerEntity } from '~/core/records/orders';
import { orderValues, passengerValues } from '../base/detail-values';
import { approvalSections, contactSections } from '../base/detail-sections';
import { factsOf, type Section, section } from '../base/facts';
import { type HeldActions, OrderDetailBase } from '../base/order-detail.base';
import * as words from './hotel-words-en';
import { guestsAbroad, stayValues } from './stay-values';

/** One hotel order, whoever made it: its tickets are the rooms. */
@Directive()
export abstract class HotelOrderBase extends OrderDetailBase<OrderHotelEntity> {
  /** A stay of one day counts as so many nights. */
  protected readonly leastNights: number = 0;
  protected readonly orderValues = computed(() => orderValues(this.orderDetail() ?? {}));

  protected override readonly held = computed((): HeldActions | undefined => {
    const order = this.order();
    const isDue = !!this.payHoldTime() && order?.Status === OrderStatusType.WaitPay;
    return isDue ? { canPay: checkIsPay(order) } : undefined;
  });

  protected abstract showPricePopover(): Promise<void>;

  protected amount(link: string) {
    const text = this.order()?.TotalAmount;
    return { text, isPrice: true, link, open: () => void this.showPricePopover() };
  }

  protected stayValues(hotel: OrderHotelEntity) {
    const values = stayValues(hotel, this.order() ?? {}, this.leastNights);
    const { phone } = values;
    return { ...values, phone: phone && { text: phone, open: () => void dial(phone) } };
  }

  /** Who stays there; a room that names nobody belongs to the order's first traveller. */
  protected travellerOf(hotel: OrderHotelEntity): OrderPassengerEntity | undefined {
    return this.facts.passengerOf(hotel) ?? this.order()?.OrderPassengers?.[0];
  }

  /** The kind of traveller matters only where the order holds more than hotels. */
  protected travellerValues(hotel: OrderHotelEntity) {
    const traveller = this.travellerOf(hotel);
    if (!traveller) return undefined;
    const values = passengerValues(traveller);
    const isHotel = this.order()?.Type?.toLowerCase() === 'hotel';
    return { ...values, name: isHotel ? { people: traveller.Name } : values.name };
  }

  /** The English slide of the order. */
  protected orderSectionsEn(): Section[] {
    const [first] = this.order()?.OrderHotels ?? [];
    const isPrepaid = Number(first?.PaymentType) === HotelPaymentType.Prepay;
    const values = {
      ...this.orderValues(),
      amount: this.amount('Payable details'),
      prepaid: isPrepaid ? amountText(first?.TotalSalesAmount) : '',
    };
    return [
      section('Order information', factsOf(words.orderWords, values)),
      ...approvalSections(this.approvals(), 'Approval record', words.approvalWords),
    ];
  }

  /** The English slide of a room. */
  protected staySectionsEn(hotel: OrderHotelEntity, actions: Section['actions'] = []): Section[] {
    const order = this.order() ?? {};
    const traveller = this.travellerValues(hotel);
    const stay = this.stayValues(hotel);
    const values = {
      ...traveller,
      ...this.facts.costsOf(hotel),
      others: { people: guestsAbroad(order) },
    };
    return [
      ...(traveller
        ? [
            {
              ...section('Passgenger information', factsOf(words.travellerWords, values)),
              actions,
            },
          ]
        : []),
      ...contactSections(order, 'Contacts information', words.contactWords),
      section(
        'Hotel information',
        factsOf(words.hotelWords, {
          ...stay,
          statusEn: this.stateOf(hotel),
          phoneEn: hotel.HotelContact,
        }),
      ),
    ];
  }
}
