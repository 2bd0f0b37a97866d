import type { Params } from '@angular/router';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { AddContactEntity } from '~/booking/form/contacts';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { contactGap, type Gap } from './order-gaps';

/** A row of the form with the traveller that it becomes. */
export interface OrderRow<Entry extends TravellerEntry = TravellerEntry> {
  readonly row: CombindInfo<Entry>;
  readonly passenger: PassengerDto;
}

/** A complete form, as it is sent. */
export interface OrderForm<Entry extends TravellerEntry = TravellerEntry> {
  readonly rows: readonly OrderRow<Entry>[];
  readonly contacts: readonly AddContactEntity[];
  readonly payType?: OrderTravelPayType;
  /** The chosen provider's `Id`. */
  readonly AgentId?: string;
  /** Only saved: an agent has it issued later. */
  readonly isSaved: boolean;
  readonly isSelf: boolean;
}

/** What follows once an order has been made. */
export interface OrderEndingRules {
  readonly everyMs: number;
  readonly maxChecks: number;
  readonly tells: 'self' | 'everybody';
  /** All that is said of an order without payment: that it waits for approval, or nothing. */
  readonly unpaid?: 'approval' | 'nothing';
}

/** What a product plugs into the booking screens of companies. */
export abstract class BookedProduct<Entry extends TravellerEntry = TravellerEntry> {
  abstract readonly profile: BookingProfile<Entry>;

  // The form

  /** The travellers for whom something is chosen. */
  abstract entries(): readonly Entry[];
  /** Asks the server for what the form is filled with. */
  abstract initialize(AgentId?: string): Promise<InitializeBookReply>;
  /** Takes a traveller whose document has been changed: the booking outlives the form. */
  abstract replace(entry: Entry): void;
  /** What a row costs, without the travel company's fee. */
  abstract price(row: CombindInfo<Entry>): readonly PriceLine[];
  /** An issued ticket is being changed: its provider stays. */
  isChange(): boolean {
    return false;
  }

  // The order

  /** What the user is told of the contacts; empty when they are complete. */
  contactGap({ contacts }: Pick<OrderForm<Entry>, 'contacts' | 'rows'>): string {
    return contactGap(contacts);
  }
  /** What the order as a whole lacks, looked at before its travellers. */
  formGap?(rows: readonly OrderRow<Entry>[]): Gap<Entry> | undefined;
  /** What the product itself lacks before the traveller's document is looked at. */
  earlyGap?(row: OrderRow<Entry>, rows: readonly OrderRow<Entry>[]): Gap<Entry> | undefined;
  /** The same, once the common fields are filled in. */
  abstract gap(row: OrderRow<Entry>, rows: readonly OrderRow<Entry>[]): Gap<Entry> | undefined;
  /** Asked right before the order is sent: nobody orders what has left, is over, or has an old price. */
  abstract lapse(): Lapse | undefined;
  abstract request(form: OrderForm<Entry>): BookDto;
  /** Rejects with `Unanswered` when the order may have been made all the same. */
  abstract book(request: BookDto): Promise<BookReply | null>;
  /** Hears a refusal; true when the product has answered the user itself. */
  refused?(failure: unknown): boolean | Promise<boolean>;
  /** What is ordered, each the same text for the same thing, however often it is chosen anew. */
  abstract wishes(): readonly string[];

  /** How often the server is asked whether a new order can be paid, and who is told how it stands. */
  readonly ending: OrderEndingRules = { everyMs: 3000, maxChecks: 6, tells: 'self' };
  /** The screen that follows an order. */
  abstract readonly next: string;
  /** Forgets the booking at once; gives what the next screen is told of it. Never rejects. */
  abstract finish(order: BookReply): Params | Promise<Params>;
}
