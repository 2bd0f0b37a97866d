import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { IdentityService } from '~/core/identity/identity.service';
import type { FrequentPassengerEntity } from '~/core/member/member-records';

type Travellers = readonly FrequentPassengerEntity[];

/**
 * Whom an individual user takes along: his choice for one product, from the travellers that he keeps.
 * Travellers are told apart by `Id`; changes replace records, never write into them.
 */
export class ChosenTravellers {
  private readonly list = new BehaviorSubject<Travellers>([]);

  /** The choice at once, then after every change. */
  readonly travellers: Observable<Travellers> = this.list;

  /** One product's choice. For the fields of services and screens. */
  static of(product: 'flight' | 'train' | 'hotel'): ChosenTravellers {
    return inject(Choices)[product];
  }

  get all(): Travellers {
    return this.list.value;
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

/** The choices of all products: forgotten when another user is there. */
@Injectable({ providedIn: 'root' })
class Choices {
  readonly flight = new ChosenTravellers();
  readonly train = new ChosenTravellers();
  readonly hotel = new ChosenTravellers();

  constructor() {
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => [this.flight, this.train, this.hotel].forEach((one) => one.set([])));
  }
}
