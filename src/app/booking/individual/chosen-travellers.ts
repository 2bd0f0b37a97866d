import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, type Observable } from 'rxjs';
import { isMadeOutTo } from '~/booking/traveller-entry';
import { BookingRegistry } from '~/core/booking-registry';
import { IdentityService } from '~/core/identity/identity.service';
import { typeOf } from '~/core/member/credential-checks';
import { FrequentTravellers } from '~/core/member/frequent-travellers';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { isBirthday, withNumberData } from '~/core/member/traveller-rules';

export type IndividualProductName = 'flight' | 'train' | 'hotel';

type Travellers = readonly FrequentPassengerEntity[];

/** An order names no more travellers; a room has its own guests. */
export const mostTravellers = 5;

/** Nothing where neither the server nor an identity card tells. */
function bornOn(traveller: FrequentPassengerEntity): string {
  const { Birthday = '' } = withNumberData(traveller);
  return isBirthday(Birthday) ? Birthday.slice(0, 10).replaceAll('/', '-') : '';
}

/** Who may be one person on two documents. Passports spell the name: beside a card only the user can tell. */
export const perhapsTwice = (travellers: Travellers): Travellers =>
  travellers.filter((one) =>
    travellers.some(
      (other) =>
        other !== one &&
        !!bornOn(one) &&
        bornOn(one) === bornOn(other) &&
        (isMadeOutTo(one.Name, other) ?? typeOf(one) !== typeOf(other)),
    ),
  );

/**
 * Whom an individual user takes along: his choice for one product, from the travellers that he keeps.
 * Travellers are told apart by `Id`; changes replace records, never write into them.
 */
export class ChosenTravellers {
  private readonly list = new BehaviorSubject<Travellers>([]);

  private readonly current = toSignal(this.list, { requireSync: true, manualCleanup: true });

  /** The choice at once, then after every change. */
  readonly travellers: Observable<Travellers> = this.list;

  /** One product's choice. For the fields of services and screens. */
  static of(product: IndividualProductName): ChosenTravellers {
    return inject(Choices)[product];
  }

  /** The choice as it is; what is computed from it follows it. */
  get all(): Travellers {
    return this.current();
  }

  set(travellers: Travellers): void {
    this.list.next([...travellers]);
  }

  /** Who is there already is replaced. */
  add(traveller: FrequentPassengerEntity): void {
    if (this.has(traveller.Id)) this.update(traveller);
    else this.set([...this.all, traveller]);
  }

  /** Lays the fields over the chosen traveller of that `Id`, if there is one. */
  update(change: FrequentPassengerEntity): void {
    this.set(this.all.map((one) => (one.Id === change.Id ? { ...one, ...change } : one)));
  }

  remove(id: FrequentPassengerEntity['Id']): void {
    this.set(this.all.filter((one) => one.Id !== id));
  }

  has(id: FrequentPassengerEntity['Id']): boolean {
    return this.all.some((one) => one.Id === id);
  }
}

/**
 * The choices of all products. They follow what becomes of the travellers that the user keeps, and are
 * forgotten at the home and when another user is there.
 */
@Injectable({ providedIn: 'root' })
class Choices {
  readonly flight = new ChosenTravellers();
  readonly train = new ChosenTravellers();
  readonly hotel = new ChosenTravellers();

  constructor() {
    const { changed, removed } = inject(FrequentTravellers);
    const bookings = inject(BookingRegistry);
    const userChange = inject(IdentityService).getUserChange();
    for (const choice of [this.flight, this.train, this.hotel]) {
      changed.subscribe((traveller) => choice.update(traveller));
      removed.subscribe((id) => choice.remove(id));
      bookings.add(() => choice.set([]));
      userChange.subscribe(() => choice.set([]));
    }
  }
}
