import type { Params } from '@angular/router';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { AddContactEntity } from '~/booking/form/contacts';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import type { Gap } from './order-gaps';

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

  /** What the product itself lacks, once the common fields are filled in. */
  abstract gap(row: OrderRow<Entry>): Gap<Entry> | undefined;
  abstract request(form: OrderForm<Entry>): BookDto;
  /** Rejects with `Unanswered` when the order may have been made all the same. */
  abstract book(request: BookDto): Promise<BookReply | null>;
  /** What is ordered, each the same text for the same thing, however often it is chosen anew. */
  abstract wishes(): readonly string[];

  /** How long the server is asked whether a new order can be paid. */
  readonly polling: { readonly everyMs: number; readonly maxChecks: number } = {
    everyMs: 3000,
    maxChecks: 6,
  };
  /** Forgets the booking; gives what the checkout screen is told of it. */
  abstract finish(): Params;
}
