import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable, Subject } from 'rxjs';
import { IdentityService } from '~/core/identity/identity.service';
import { signDigest } from '~/core/api/sign-digest';
import { IdNumberHelper } from '~/core/records/id-number';
import type { FrequentPassengerEntity } from './member-records';
import { MemberService } from './member.service';
import { fullName, toSend } from './traveller-rules';

type Travellers = readonly FrequentPassengerEntity[];

/** Begins the `Id` that a traveller has in this app alone: the server would look for somebody else. */
const ownMark = 'own-';

/** Some servers keep travellers without an `Id`, or all under "0": these are known by their document. */
const idOf = ({ Id, CredentialsType, Number, Name }: FrequentPassengerEntity): string =>
  Id && String(Id) !== '0'
    ? String(Id)
    : ownMark + signDigest(`${CredentialsType} ${Number || Name}`);

function checkServerId(id: string): void {
  if (id.startsWith(ownMark)) throw '该旅客暂不支持修改或删除';
}

/** Each once, under an `Id` of his own. */
const toldApart = (list: Travellers): Travellers => [
  ...new Map(list.map((one) => [idOf(one), { ...one, Id: idOf(one) }])).values(),
];

/**
 * The travellers that an individual user keeps, for all products. What he changes shows at once; the
 * server's list follows. The empty failure, which shows nothing, means that another user is there.
 */
@Injectable({ providedIn: 'root' })
export class FrequentTravellers {
  private readonly member = inject(MemberService);
  private readonly list = new BehaviorSubject<Travellers>([]);
  /** The newest load: what an earlier one brings is out of date. */
  private loading?: Promise<Travellers>;
  private user = {};

  readonly travellers: Observable<Travellers> = this.list;
  /** Each traveller that the user has changed. */
  readonly changed = new Subject<FrequentPassengerEntity>();
  /** The `Id` of each that he has deleted. */
  readonly removed = new Subject<string>();

  constructor() {
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => {
        this.user = {};
        this.loading = undefined;
        this.list.next([]);
      });
  }

  /** The kept list; forced or without one, the server's. */
  load(force = false): Promise<Travellers> {
    if (this.loading && !force) return this.loading.then(() => this.list.value);
    const loading: Promise<Travellers> = this.member.freqPassengerList().then((reply) => {
      if (this.loading !== loading) return this.loading ?? Promise.reject('');
      const list = toldApart(reply);
      this.list.next(list);
      return list;
    });
    this.loading = loading;
    loading.catch(() => {
      if (this.loading === loading) this.loading = undefined;
    });
    return loading;
  }

  /** Adds a traveller, or changes the one of that `Id`; gives him as he is kept now. */
  async save(traveller: FrequentPassengerEntity): Promise<FrequentPassengerEntity> {
    const { user } = this;
    checkServerId(traveller.Id ?? '');
    const data = toSend(traveller);
    const reply = await (traveller.Id
      ? this.member.passengerModify(data)
      : this.member.passengerAdd(data));
    if (user !== this.user) throw '';
    const Id = traveller.Id ?? (typeof reply === 'object' ? reply?.Id : reply);
    if (!reply || !Id) throw '保存失败，请稍后重试';

    const HideNumber = IdNumberHelper.getHideNumber(traveller.Number);
    const saved = {
      ...traveller,
      Id: idOf({ ...traveller, Id }),
      HideNumber,
      Name: fullName(traveller),
    };
    const others = this.list.value;
    this.list.next(
      traveller.Id ? others.map((one) => (one.Id === saved.Id ? saved : one)) : [saved, ...others],
    );
    if (traveller.Id) this.changed.next(saved);
    this.load(true).catch(console.error);
    return saved;
  }

  async remove(id: string): Promise<void> {
    const { user } = this;
    checkServerId(id);
    await this.member.passengerRemove(id);
    if (user !== this.user) throw '';
    const others = this.list.value.filter(({ Id }) => Id !== id);
    const left = await this.load(true).catch(() => others);
    if (user !== this.user) throw '';
    if (left.some(({ Id }) => Id === id)) throw '删除失败，请稍后重试';
    this.list.next(left);
    this.removed.next(id);
  }
}
