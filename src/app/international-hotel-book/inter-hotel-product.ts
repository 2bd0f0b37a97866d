import { inject, Injectable } from '@angular/core';
import type { OrderEndingRules, OrderForm, OrderRow } from '~/booking/company/booked-product';
import type { FieldGap, Gap } from '~/booking/company/order-gaps';
import { interHotelProfile } from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import { leadsAbroad } from '~/core/member/credential-checks';
import type { BookDto } from '~/core/records/booking';
import type { RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { getRoomRateRuleMessage } from '~/hotel/rules/room-plan';
import { cardFault } from '~/hotel-book/guarantee/guarantee-rules';
import { guestFault, guestsOf } from '~/hotel-book/guests/guest-names';
import { type BookedRooms, HotelProduct, missingIn } from '~/hotel-book/hotel-product';
import { guaranteeOf, orderRequest } from '~/hotel-book/rules/hotel-requests';
import { roomPrice } from '~/hotel-book/rules/room-price';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { abroadPassenger } from './inter-order';

type Row = CombindInfo<HotelEntry>;

/** Rooms abroad on the booking screens of companies. */
@Injectable()
export class InterHotelProduct extends HotelProduct {
  override readonly profile = interHotelProfile;
  protected override readonly detailPath = 'tmc-international-hotel-detail';

  protected override injectRooms(): BookedRooms {
    const service = inject(InternationalHotelService);
    return {
      getBookInfos: () => service.getBookInfos(),
      setBookInfosSource: (bookInfos) => service.setBookInfos(bookInfos),
      removeAllBookInfos: () => service.removeAllBookInfos(),
      getInitializeBookDto: (dto) => service.getInitializeBookDto(dto),
      onBook: (dto) => service.onBook(dto),
    };
  }

  override rateRulesOf(plan?: RoomPlanEntity): string {
    return getRoomRateRuleMessage(plan, 'DidIncrease');
  }

  protected override initializeDto(AgentId?: string): BookDto {
    const { Passengers, ...dto } = super.initializeDto(AgentId);
    return {
      ...dto,
      Passengers: Passengers?.map((one) => ({ ...one, OrderHotelType: undefined })),
    };
  }

  /** What is paid at the hotel counts, too. */
  override price({ modal }: Pick<Row, 'modal'>): PriceLine[] {
    return roomPrice(modal.bookInfo!.roomPlan, this.priceWords, true);
  }

  override formGap(rows: readonly OrderRow<HotelEntry>[]): Gap<HotelEntry> | undefined {
    for (const { row } of rows) {
      const missing = row.addContacts.map(missingIn).find((field) => field !== undefined);
      if (missing !== undefined) return fieldGap(row, missing || '联系人账号', 'linkmanid');
    }
    return undefined;
  }

  /** Each guest has a time and a card of his own. */
  protected override readonly speakerOf = (row: Row): Row => row;

  override earlyGap({ row }: OrderRow<HotelEntry>): Gap<HotelEntry> | undefined {
    const fault = this.isCardDue(row) && cardFault(guaranteeOf(row), row.id, { expiry: true });
    if (fault) return { kind: 'product', row, ...fault };
    const guests = guestFault(guestsOf(row));
    if (guests) return { ...fieldGap(row, guests, 'checkinpersionid'), kind: 'product' };
    const { Type } = row.vmCredential ?? {};
    if (!Type) return fieldGap(row, '证件类型', 'credentialsid');
    return leadsAbroad(row.vmCredential!)
      ? undefined
      : { ...fieldGap(row, '请选择合适的证件', 'credentialsid'), kind: 'product' };
  }

  override request(form: OrderForm<HotelEntry>): BookDto {
    const { Passengers = [], ...dto } = orderRequest(form, () => undefined);
    return {
      ...dto,
      Passengers: Passengers.map((passenger, i) => {
        const { row } = form.rows[i]!;
        return { ...passenger, ...abroadPassenger(row, this.isCardDue(row)) };
      }),
    };
  }

  override readonly ending: OrderEndingRules = { everyMs: 5000, maxChecks: 3, tells: 'everybody' };
}

/** Rooms abroad in the English layout. */
@Injectable()
export class InterHotelEnProduct extends InterHotelProduct {
  protected override readonly priceWords = {
    paidThere: 'Pay at hotel',
    paidHere: 'Room fare details',
    nights: ' Night,',
  };
}

const fieldGap = (row: Row, text: string, attribute: string): FieldGap<HotelEntry> => ({
  kind: 'field',
  row,
  text,
  marker: { attribute, id: row.id },
});
