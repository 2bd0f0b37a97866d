import { inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { SelfTraveller } from '~/core/company/self-traveller';
import type { StaffDocuments } from '~/core/company/staff-documents';
import { uuid } from '~/core/helper/uuid';
import { userLoad } from '~/core/load/user-load';
import { documentFor } from '~/core/member/product-documents';
import { newBookInfo, type TravellerBookInfo } from '~/core/records/book-info';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { StaffEntity } from '~/core/records/people';
import { isSameRecord, isSameTraveller, type TravellerEntry } from './traveller-entry';

/**
 * The travellers of one product's booking, each with what is chosen for him. Changes replace records,
 * never write into them. For the fields of services.
 */
export class BookingTravellers<Chosen, Exchange = undefined> {
  private readonly list = new BehaviorSubject<TravellerBookInfo<Chosen, Exchange>[]>([]);
  private readonly selfTraveller = inject(SelfTraveller);
  /** Ends with the user: nobody finds a former one in his booking. */
  private readonly finding = userLoad(
    (isShowLoading: boolean, force: boolean) =>
      this.selfTraveller.get({ isShowLoading, force, documents: this.documents }),
    { keep: false, key: () => 0 },
  );

  readonly changes: Observable<TravellerBookInfo<Chosen, Exchange>[]> = this.list;

  /** `documents` asks for them elsewhere than companies do. */
  constructor(
    private readonly product: FlightHotelTrainType,
    private readonly documents?: StaffDocuments['getPassengerCredentials'],
  ) {}

  get all(): TravellerBookInfo<Chosen, Exchange>[] {
    return this.list.value;
  }

  /** One without an `id` gets it here. */
  set(entries: readonly TravellerBookInfo<Chosen, Exchange>[]): void {
    this.list.next(entries.map((one) => (one.id ? one : { ...one, id: uuid() })));
  }

  /**
   * Who is there already now travels on this document, and keeps what is chosen for him unless he
   * travels for another company, whose policy it was not chosen by.
   */
  add(given: Partial<TravellerBookInfo<Chosen, Exchange>> & { passenger: StaffEntity }): void {
    const added = newBookInfo(given);
    const isAdded = (one: TravellerEntry) => isSameTraveller(one, added);
    const known = this.all.find(isAdded);
    if (!known) {
      this.set([...this.all, added]);
      return;
    }
    const { passenger, credential, isNotWhitelist } = added;
    const renewed = (one: TravellerBookInfo<Chosen, Exchange>) => {
      const fresh = { ...one, passenger, credential, isNotWhitelist };
      return isSameRecord(one, added) ? fresh : { ...fresh, id: uuid(), bookInfo: null };
    };
    // Both legs of a round trip are his. An outsider who turns out to be him, too, needs no ticket.
    const isKnown = (one: TravellerEntry) => isSameTraveller(one, known);
    const others = this.all.filter((one) => isKnown(one) || !isAdded(one));
    this.set(others.map((one) => (isKnown(one) ? renewed(one) : one)));
  }

  remove(id: string): void {
    this.set(this.all.filter((one) => one.id !== id));
  }

  replace(id: string, fresh: TravellerBookInfo<Chosen, Exchange>): void {
    this.set(this.all.map((one) => (one.id === id ? fresh : one)));
  }

  /** The travellers without what is chosen for them; given ids, only for those. */
  withoutChoice(...ids: readonly string[]): TravellerBookInfo<Chosen, Exchange>[] {
    return this.all.map((one) =>
      one.bookInfo && (!ids.length || ids.includes(one.id)) ? { ...one, bookInfo: null } : one,
    );
  }

  /** Gives who books only for himself his own entry, if there is none; his journey ends on `lastDay`. */
  async addSelf(
    lastDay: string | undefined,
    { isShowLoading = false, force = false } = {},
  ): Promise<void> {
    if (this.all.length) return;
    const self = await this.finding.get(isShowLoading, force);
    if (!self || this.all.length) return;
    const credential = documentFor(this.product, self.credentials, lastDay);
    this.add({ passenger: self.passenger, credential });
  }
}
