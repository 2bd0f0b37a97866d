import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import {
  BookedProduct,
  type OrderEndingRules,
  type OrderForm,
  type OrderRow,
} from '~/booking/company/booked-product';
import type { FieldGap, Gap } from '~/booking/company/order-gaps';
import {
  type BookingProfile,
  hotelEnProfile,
  hotelProfile,
  hotelQlvProfile,
} from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import { type AddContactEntity, notifyLanguages } from '~/booking/form/contacts';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { mayGoWithout } from '~/booking/left-out';
import { travellerKey } from '~/booking/traveller-entry';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import { startedTravelFormId } from '~/core/company/travel-form-number';
import { LangService } from '~/core/language/lang.service';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto } from '~/core/records/booking';
import { ProductItemType } from '~/core/records/enums';
import { HotelBookType, type RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { stayLapse } from '~/hotel/rules/stay-lapse';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { isFull, soldOut } from '~/hotel/rules/room-plan';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { cardFault, isGuaranteeDue } from './guarantee/guarantee-rules';
import { guaranteeOf, initializeDto, orderRequest } from './rules/hotel-requests';
import { type PriceWords, roomPrice } from './rules/room-price';
import { rulesOfPlan } from './rules/room-texts';

type Row = CombindInfo<HotelEntry>;

/** Where the chosen rooms are kept until they are ordered. */
export type BookedRooms = Pick<
  TmcHotelService,
  'getBookInfos' | 'setBookInfosSource' | 'removeAllBookInfos' | 'getInitializeBookDto' | 'onBook'
>;

/** Rooms on the booking screens of companies. */
@Injectable()
export class HotelProduct extends BookedProduct<HotelEntry> {
  protected readonly hotels = this.injectRooms();
  private readonly langService = inject(LangService);
  protected readonly form = inject<CorporateBookingForm<HotelEntry>>(CorporateBookingForm);

  readonly profile: BookingProfile<HotelEntry> = hotelProfile;
  /** The screen of a hotel's rooms. */
  protected readonly detailPath: string = 'tmc-hotel-detail';
  protected readonly priceWords: PriceWords = {
    paidThere: '到店付',
    paidHere: '房费明细',
    nights: '晚,共',
  };

  protected injectRooms(): BookedRooms {
    return inject(TmcHotelService);
  }

  /** What the guest is told of the room's rate. */
  rateRulesOf(plan?: RoomPlanEntity): string {
    return rulesOfPlan(plan);
  }

  /** Asks whether those who have no room are left out; the order forgets them, too. */
  mayLeaveOut(): Promise<boolean> {
    return mayGoWithout(this.hotels.getBookInfos(), '房间');
  }

  /** Who has no room is not booked for. */
  entries(): HotelEntry[] {
    return this.hotels.getBookInfos().filter(({ bookInfo }) => bookInfo);
  }

  initialize(AgentId?: string): Promise<InitializeBookReply> {
    return this.hotels.getInitializeBookDto(this.initializeDto(AgentId));
  }

  protected initializeDto(AgentId?: string): BookDto {
    return initializeDto(this.entries(), { AgentId, TravelFormId: startedTravelFormId() });
  }

  replace(entry: HotelEntry): void {
    const all = this.hotels.getBookInfos();
    this.hotels.setBookInfosSource(all.map((one) => (one.id === entry.id ? entry : one)));
  }

  price({ modal }: Pick<Row, 'modal'>): PriceLine[] {
    return roomPrice(modal.bookInfo!.roomPlan, this.priceWords);
  }

  /** The guest has to leave a card: his hotel wants one for so late an arrival. */
  isCardDue(row: Row): boolean {
    return this.guaranteedBy(row).length > 0;
  }

  /** Who says when the guest arrives, and leaves the card for it: the first one does so for all. */
  protected readonly speakerOf: (row: Row) => Row | undefined = () => this.form.rows()[0];

  /** Whose card goes with the guest's room, if one has to. */
  private guarantorOf(row: Row): Row | undefined {
    const speaker = this.speakerOf(row);
    const plans = this.form.reply()?.RoomPlans ?? [];
    const window = plans.find(({ PassengerClientId }) => PassengerClientId === row.id);
    return isGuaranteeDue(speaker?.arrivalHotelTime, window) ? speaker : undefined;
  }

  private guaranteedBy({ id }: Row): readonly Row[] {
    return this.form.rows().filter((one) => this.guarantorOf(one)?.id === id);
  }

  /** Each guest has his own. */
  override contactGap(): string {
    return '';
  }

  override formGap(rows: readonly OrderRow<HotelEntry>[]): Gap<HotelEntry> | undefined {
    const first = rows[0]?.row;
    if (first && !first.arrivalHotelTime) {
      const text = this.langService.isEn ? 'Please select the time of arrival' : '请选择到店信息';
      return { kind: 'product', text, marker: arrivalMarker };
    }
    return rows.map(({ row }) => contactFault(row)).find(Boolean);
  }

  override earlyGap({ row }: OrderRow<HotelEntry>): Gap<HotelEntry> | undefined {
    const rooms = this.guaranteedBy(row).map(({ modal }) => modal.bookInfo?.roomPlan);
    if (!rooms.length) return undefined;
    const isOfElong = rooms.some((plan) => plan?.BookType === HotelBookType.Elong);
    const needs = { mobile: isOfElong, expiry: true, holderName: true };
    const fault = cardFault(guaranteeOf(row), row.id, needs);
    return fault && { kind: 'product', row, ...fault };
  }

  gap({ row }: OrderRow<HotelEntry>): Gap<HotelEntry> | undefined {
    return isFull(row.modal.bookInfo?.roomPlan) ? { kind: 'product', text: soldOut } : undefined;
  }

  override lapse(): Lapse | undefined {
    const rooms = this.entries().map(({ bookInfo }) => bookInfo!);
    return stayLapse(rooms, this.detailPath);
  }

  request(form: OrderForm<HotelEntry>): BookDto {
    return orderRequest(form, (row) => this.guarantorOf(row));
  }

  book(request: BookDto): Promise<BookReply | null> {
    return this.hotels.onBook(request);
  }

  /** A guest needs a hotel once for his days, whichever room he takes: it may be numbered anew. */
  wishes(): string[] {
    return this.entries().map((entry) => {
      const { hotelEntity, roomPlan } = entry.bookInfo!;
      const stay = [roomPlan.BeginDate, roomPlan.EndDate].map((day) => day?.slice(0, 10));
      return JSON.stringify([travellerKey(entry), hotelEntity.Id, ...stay]);
    });
  }

  override readonly ending: OrderEndingRules = { everyMs: 5000, maxChecks: 4, tells: 'self' };

  readonly next = 'tmc-order-list';

  finish(): Params {
    this.hotels.removeAllBookInfos();
    return { tabId: ProductItemType.hotel };
  }
}

/** Rooms in the English layout. */
@Injectable()
export class HotelEnProduct extends HotelProduct {
  override readonly profile = hotelEnProfile;
  protected override readonly priceWords = {
    paidThere: 'Pay at hotel',
    paidHere: 'Room fare details',
    nights: ' Night,',
  };
}

/** Rooms in the product's own skin. */
@Injectable()
export class HotelQlvProduct extends HotelProduct {
  override readonly profile = hotelQlvProfile;
}

const arrivalMarker = { attribute: 'arrivalHoteltimeid', id: 'arrivalHoteltimeid' };

/** The first contact of the guest that lacks something. */
function contactFault(row: Row): FieldGap<HotelEntry> | undefined {
  const missing = row.addContacts.map(missingIn).find((field) => field !== undefined);
  if (missing === undefined) return undefined;
  const name = row.credentialStaff?.Name || row.vmCredential?.Number || '';
  const marker = { attribute: 'linkmanid', id: row.id };
  return { kind: 'field', row, text: `联系人${name}信息${missing}不能为空`, marker };
}

export function missingIn(contact: AddContactEntity): string | undefined {
  const { accountId, email, notifyLanguage = '', mobile, name } = contact;
  if (!accountId) return '';
  if (!email) return 'Email';
  if (!notifyLanguages.some(({ value }) => value === notifyLanguage)) return '通知语言';
  if (!mobile) return 'Mobile';
  return name ? undefined : 'Name';
}
