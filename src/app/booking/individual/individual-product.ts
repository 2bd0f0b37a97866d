import type { Params } from '@angular/router';
import type { BookReply, InsuranceProduct } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { add, type Amount, multiply } from '~/core/helper/money';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import type { Lapse } from '~/core/orders/lapse';
import type { BookDto } from '~/core/records/booking';
import type { PriceEntry, PriceLine } from '~/widgets/booking/price-sheet.component';
import type { Provider } from '~/widgets/booking/select-provider.component';
import type { TypedName } from '~/booking/left-forms';
import { type ChosenTravellers, perhapsTwice } from './chosen-travellers';
import { timesOf } from './price-lines';
import { contactFault, type OrderContact, type OrderFault } from './order-contact';

/** What the server fills an individual user's form with. Products add fields of their own. */
export interface IndividualOffers {
  readonly Linkman?: Partial<OrderContact> | null;
  readonly TmcServices?: readonly Provider[] | null;
  /** Priced for one traveller and one leg. */
  readonly Insurances?: readonly InsuranceProduct[] | null;
  /** For one traveller and one leg. */
  readonly ServiceFee?: Amount;
}

/** The form as it stands. */
export interface IndividualForm<Offers extends IndividualOffers = IndividualOffers> {
  readonly travellers: readonly FrequentPassengerEntity[];
  readonly contact: OrderContact;
  readonly offers: Offers;
  readonly insurance?: InsuranceProduct;
  /** The chosen provider's `Id`. */
  readonly AgentId?: string;
}

/** An issued ticket that is being changed: whom it belongs to, and who was told of its order. */
export interface TicketChange {
  readonly travellers: readonly FrequentPassengerEntity[];
  readonly contact?: OrderContact;
  /** How the order names it, whatever the ticket is changed to. */
  readonly wish?: string;
}

/** A signal of whatever the user types or chooses. */
export interface TypedField {
  (): unknown;
  set(value: never): void;
}

export type TypedFields = Readonly<Partial<Record<TypedName, TypedField>>>;

/** What a product plugs into the booking screens of individual users. */
export abstract class IndividualProduct<
  Leg = unknown,
  Offers extends IndividualOffers = IndividualOffers,
> {
  abstract readonly travellers: ChosenTravellers;

  /** Whom the user has said to be different people: an order may be sent again, as after the railway's SMS. */
  private agreed = '';

  /** What is typed on the form beside contact, insurance and provider. */
  readonly typed: TypedFields = {};

  /** What is chosen: the flights or trains there and back, or the room. */
  abstract legs(): readonly Leg[];
  /** Set while an issued ticket is being changed. */
  change(): TicketChange | undefined {
    return undefined;
  }
  /** Asks the server for what the form is filled with. */
  abstract initialize(AgentId?: string): Promise<Offers | null>;

  /** The leg's name, then what it costs one traveller, without insurance and service fee. */
  abstract price(leg: Leg, offers: Offers): readonly PriceLine[];
  /** The price line by line, by leg. */
  entries({ travellers, offers, insurance }: IndividualForm<Offers>): PriceEntry[] {
    const fee = { text: '服务费', amount: offers.ServiceFee };
    return this.legs().map((leg) => {
      const [name, ...lines] = this.price(leg, offers);
      if (Number(fee.amount)) lines.push(fee);
      if (insurance) lines.push({ text: insurance.Name, amount: insurance.Price });
      return {
        title: name?.text ?? '',
        lines: lines.map((line) => timesOf(line, travellers.length)),
      };
    });
  }
  /** What all legs cost all travellers, without insurance and service fee. */
  fares({ travellers, offers }: IndividualForm<Offers>): number {
    const lines = this.legs().flatMap((leg) => this.price(leg, offers));
    return multiply(travellers.length, add(...lines.map(({ amount }) => amount)));
  }
  /** What the order costs. */
  total(form: IndividualForm<Offers>): number {
    const { travellers, insurance, offers } = form;
    const extras = add(insurance?.Price, offers.ServiceFee);
    return add(this.fares(form), multiply(travellers.length, this.legs().length, extras));
  }

  /** Why the order cannot be sent yet. */
  gap({ contact, travellers }: IndividualForm<Offers>): OrderFault | undefined {
    return this.change() ? undefined : contactFault(contact, travellers);
  }
  /** Asked right before the order is sent: nobody orders what has left, is over, or has an old price. */
  abstract lapse(): Lapse | undefined;
  abstract request(form: IndividualForm<Offers>): BookDto | Promise<BookDto>;
  /** The last questions before the order goes out; false once the user knows why it stays. */
  isConfirmed?(request: BookDto): Promise<boolean>;
  /** For `isConfirmed`: one person needs one ticket, on whatever document. */
  protected async isEachAnother(): Promise<boolean> {
    const names = perhapsTwice(this.change() ? [] : this.travellers.all)
      .map(({ Name, CredentialsTypeName }) => `${Name}(${CredentialsTypeName})`)
      .join('、');
    if (!names || names === this.agreed) return true;
    const question = `${names}中如有同一人，每人只需选择一个证件。是否仍要全部预订？`;
    if (!(await CoreHelper.ask(question))) return false;
    this.agreed = names;
    return true;
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  abstract book(request: BookDto, form: IndividualForm<Offers>): Promise<BookReply | null>;
  /** Hears a refusal; true when the product has answered the user itself. */
  refused?(failure: unknown): boolean | Promise<boolean>;
  /** Names what is booked, the same way however often it is chosen anew. */
  abstract journey(): readonly unknown[];
  /** What is ordered, each the same text for the same thing. */
  wishes(): readonly string[] {
    const change = this.change()?.wish;
    if (change) return [change];
    const journey = this.journey();
    return this.travellers.all.map(({ Id }) => JSON.stringify([Id, ...journey]));
  }

  /** Whether an order that needs no payment check gets its word, and whether it is paid at once. */
  readonly ending: { readonly tellsBooking: boolean; readonly pays: boolean } = {
    tellsBooking: false,
    pays: true,
  };
  /** Whether a new order can be paid; never rejects. */
  abstract checkPay(orderId: string): Promise<boolean>;
  /** The screen that follows an order. */
  abstract readonly next: string;
  /** Forgets what was booked; gives what the next screen is told. */
  abstract finish(order: BookReply): Params;
}
