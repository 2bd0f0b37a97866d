import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  filter,
  firstValueFrom,
  from,
  Observable,
  ObservableInput,
  of,
  takeUntil,
  tap,
  throwIfEmpty,
} from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { ResponseEntity } from '~/core/api/response-entity';
import { IdentityService } from '~/core/identity/identity.service';
import { userLoad } from '~/core/load/user-load';
import { IdNumberHelper } from '~/core/records/id-number';
import type { AccountEntity, CredentialsEntity } from '~/core/records/people';
import { findAddress, withAddress, withChanged, withDefault, without, withPage } from './addresses';
import { CredentialForms } from './credential-forms';
import { MemberCalls } from './member-calls';
import type {
  AddressEntity,
  CouponEntity,
  CouponStatus,
  CredentialsChange,
  DistrictEntity,
  FrequentPassengerEntity,
  MemberEntity,
} from './member-records';
import { named, withCountryNames } from './traveller-rules';

/** Of the delivery addresses; a shorter page is the last. */
const pageSize = 20;

const one = { key: () => 0 }; // whether the loading overlay shows makes no other load

/**
 * The data of the logged-in account: the member, his frequent travellers, identity documents,
 * delivery addresses and coupons. What is held is forgotten when another user is there.
 */
@Injectable({ providedIn: 'root' })
export class MemberService extends CredentialForms {
  private readonly api = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly identity = toSignal(this.identityService.getIdentitySource());
  private readonly userChange = this.identityService.getUserChange();

  private readonly choices = signal(0);
  /** Grows with every choice of an address, also of the same one again. */
  readonly addressChoices = this.choices.asReadonly();

  private readonly member = userLoad(
    (isShowLoading: boolean) => this.send<MemberEntity>('member', undefined, isShowLoading),
    one,
  );
  private readonly passengers = userLoad(
    (isShowLoading: boolean) => this.freqPassengerList(isShowLoading),
    one,
  );
  private readonly addressSource = new BehaviorSubject<AddressEntity[]>([]);
  private readonly credentialsChanges = new BehaviorSubject<CredentialsChange | undefined>(
    undefined,
  );
  /** Chosen in the address list, for the next order. */
  private selectedAddressId: AddressEntity['Id'];
  /** What was typed for an address (or for a new one) when the login ended. */
  unsavedAddress?: { id: AddressEntity['Id']; typed: AddressEntity };

  constructor() {
    super();
    this.userChange.subscribe(() => this.disposal());
  }

  disposal(): void {
    this.member.forget();
    this.passengers.forget();
    this.selectedAddressId = undefined;
    this.unsavedAddress = undefined;
    this.addressSource.next([]);
  }

  // ---- member

  getAccount(): Promise<AccountEntity> {
    return this.send('account', {});
  }

  getMember(force = false, isShowLoading = false): Promise<MemberEntity> {
    return force ? this.member.fresh(true) : this.member.get(isShowLoading);
  }

  /** He has another mobile number, which stands on his documents, too. */
  forgetMember(): void {
    this.member.forget();
    this.credentialsChanges.next({ action: 'modify' });
  }

  async saveMember(member: MemberEntity): Promise<unknown> {
    const reply = await this.send('saveMember', member);
    this.member.forget();
    return reply;
  }

  /** The same without the loading overlay. */
  save(member: MemberEntity): Promise<unknown> {
    return this.send('saveMember', member, false);
  }

  // ---- frequent travellers

  async passengerList(force = false, isShowLoading = false): Promise<FrequentPassengerEntity[]> {
    const held = force ? undefined : this.passengers.held(isShowLoading);
    return [...(held?.length ? held : await this.passengers.fresh(isShowLoading))];
  }

  async freqPassengerList(isShowLoading = false): Promise<FrequentPassengerEntity[]> {
    const list = await this.send<FrequentPassengerEntity[] | null>(
      'passengers',
      undefined,
      isShowLoading,
    );
    return (list ?? []).map((passenger) => ({
      ...withCountryNames(named(passenger)),
      ...(passenger.Number && { HideNumber: IdNumberHelper.getHideNumber(passenger.Number) }),
    }));
  }

  /** Some servers answer with the new `Id` alone. */
  passengerAdd(
    passenger: FrequentPassengerEntity,
  ): Promise<FrequentPassengerEntity | string | null> {
    return this.send('addPassenger', passenger);
  }

  passengerModify(passenger: FrequentPassengerEntity): Promise<FrequentPassengerEntity> {
    return this.send('modifyPassenger', passenger);
  }

  passengerRemove(id: string): Promise<unknown> {
    return this.send('removePassenger', { Id: id });
  }

  // ---- identity documents

  /** No documents when they cannot be loaded. */
  getCredentials(accountId: string): Promise<CredentialsEntity[]> {
    return this.loadCredentials(accountId).catch(() => []);
  }

  /** For the user's own account alone; `StaffDocuments` has those of others. */
  async loadCredentials(accountId: string): Promise<CredentialsEntity[]> {
    const data = { accountId };
    const reply = await this.send<{ Credentials?: CredentialsEntity[] } | null>(
      'credentials',
      data,
    );
    return (reply?.Credentials ?? []).map(named);
  }

  addCredentials(credential: CredentialsEntity): Promise<string> {
    const data = { ...credential, Id: undefined, IsQlv: true };
    return this.changeCredentials('add', this.send('addCredentials', data));
  }

  modifyCredentials(credential: CredentialsEntity): Promise<string> {
    const data = { ...credential, IsQlv: true };
    return this.changeCredentials('modify', this.send('modifyCredentials', data));
  }

  removeCredentials(credential: CredentialsEntity): Promise<unknown> {
    return this.changeCredentials('remove', this.send('removeCredentials', credential));
  }

  /** For a traveller outside the staff list, whose document is a frequent traveller's record. */
  noEmAddCredentials(credential: CredentialsEntity): Promise<unknown> {
    const data = { ...credential, Id: undefined };
    return this.changeCredentials('add', this.send('addPassenger', data, true));
  }

  noEmModifyCredentials(credential: CredentialsEntity): Promise<unknown> {
    return this.changeCredentials('modify', this.send('modifyPassenger', credential, true));
  }

  noEmRemoveCredentials(id: string): Promise<unknown> {
    return this.changeCredentials('remove', this.send('removePassenger', { Id: id }, true));
  }

  /** The last change at once, when there was one, then every further one. */
  getCredentialsChangeSource(): Observable<CredentialsChange> {
    return this.credentialsChanges.pipe(filter((change) => !!change));
  }

  // ---- delivery addresses

  getAddressList(query?: {
    PageIndex?: number;
    PageSize?: number;
  }): Observable<ResponseEntity<AddressEntity[]>> {
    const { Ticket, Id } = this.identity() ?? {};
    if (!Ticket || !Id || Id === '0') return of({ Status: true, Data: [] });
    const request = this.request('addresses', { ...query }, (query?.PageIndex ?? 0) <= 1);
    return this.ofThisUser(this.api.getResponse<AddressEntity[]>(request)).pipe(
      tap(({ Data }) => this.setAddressSource(withPage(this.addressSource.value, Data ?? []))),
    );
  }

  async addAddress(address: AddressEntity): Promise<AddressEntity> {
    const data = { ...address, IsDefault: !!address.IsDefault };
    const reply = await this.sendAsThisUser<AddressEntity>('addAddress', data);
    if (!reply?.Id) return reply;
    address.Id = reply.Id;
    if (address.IsDefault) this.checkIsDefault(address);
    this.addToLocalAddress(address);
    return reply;
  }

  async modifyAddress(address: AddressEntity): Promise<AddressEntity> {
    const reply = await this.sendAsThisUser<AddressEntity>('modifyAddress', { ...address });
    if (!reply?.Id) return reply;
    address.Id = reply.Id;
    const changed = withChanged(this.addressSource.value, address);
    this.setAddressSource(address.IsDefault ? withDefault(changed, address.Id) : changed);
    return reply;
  }

  /** The whole reply; an address that the server refuses to remove stays in the list. */
  async removeAddress(
    ids: AddressEntity['Id'] | AddressEntity['Id'][],
  ): Promise<ResponseEntity<unknown>> {
    const list = [ids].flat();
    const request = this.request('removeAddress', { Id: list.join(',') });
    const reply = await firstValueFrom(this.ofThisUser(this.api.getPromise(request)));
    if (reply.Status) this.setAddressSource(without(this.addressSource.value, list));
    return reply;
  }

  /** Puts a new address first in the held list. */
  addToLocalAddress(address: AddressEntity): void {
    this.setAddressSource(withAddress(this.addressSource.value, address));
  }

  /** Makes the address the only default. */
  checkIsDefault(address: AddressEntity): void {
    this.setAddressSource(withDefault(this.addressSource.value, address.Id));
  }

  findAddress(id: AddressEntity['Id']): AddressEntity | undefined {
    return findAddress(this.addressSource.value, id);
  }

  findAddressBy(isWanted: (address: AddressEntity) => boolean): AddressEntity | undefined {
    return this.addressSource.value.find(isWanted);
  }

  setSelectedAddress(address?: AddressEntity): void {
    this.choices.update((count) => count + 1);
    this.selectedAddressId = address?.Id;
  }

  /** A copy of the chosen address, else of the default one, else of the first; without any an empty record. */
  getSelectedAddress(): AddressEntity {
    const held = this.addressSource.value;
    const chosen = findAddress(held, this.selectedAddressId);
    return { ...(chosen ?? held.find(({ IsDefault }) => IsDefault) ?? held[0]) };
  }

  /** The held address, or that of a page still to come: after a reload none is held. */
  async loadAddress(id: AddressEntity['Id']): Promise<AddressEntity | undefined> {
    for (let PageIndex = 0; !this.findAddress(id); PageIndex++) {
      const { Status, Message, Data } = await firstValueFrom(this.getAddressList({ PageIndex }));
      if (!Status) throw Message;
      if ((Data?.length ?? 0) < pageSize) break;
    }
    return this.findAddress(id);
  }

  setAddressSource(addresses: AddressEntity[]): void {
    this.addressSource.next(addresses);
  }

  getAddressSource(): Observable<AddressEntity[]> {
    return this.addressSource;
  }

  /** 0 gives the provinces, a province its cities, a city its counties. */
  getDistrictList(query: { ParentId: DistrictEntity['Id'] }): Promise<DistrictEntity[]> {
    return this.send('districts', { ...query });
  }

  // ---- coupons

  getCoupons(
    status: CouponStatus,
    pageIndex: number,
    pageSize = 20,
  ): Observable<ResponseEntity<CouponEntity[]>> {
    const data = { Status: status, PageSize: pageSize, PageIndex: pageIndex };
    return this.api.getResponse(this.request('coupons', data));
  }

  removeCoupons(ids: string[]): Promise<unknown> {
    return this.send('removeCoupons', { Id: ids.join(',') });
  }

  private request(
    call: keyof typeof MemberCalls,
    data?: object,
    isShowLoading: boolean = MemberCalls[call][1],
  ): RequestEntity {
    const request = new RequestEntity();
    request.Method = MemberCalls[call][0];
    request.IsShowLoading = isShowLoading;
    if (data) request.Data = data;
    return request;
  }

  private send<T>(
    call: keyof typeof MemberCalls,
    data?: object,
    isShowLoading?: boolean,
  ): Promise<T> {
    return this.api.getPromiseData<T>(this.request(call, data, isShowLoading));
  }

  private sendAsThisUser<T>(call: keyof typeof MemberCalls, data: object): Promise<T> {
    return firstValueFrom(this.ofThisUser(this.send<T>(call, data)));
  }

  /** The reply, or the empty failure, which shows nothing, when another user is there by then. */
  private ofThisUser<T>(reply: ObservableInput<T>): Observable<T> {
    return from(reply).pipe(
      takeUntil(this.userChange),
      throwIfEmpty(() => ''),
    );
  }

  private async changeCredentials<T>(
    action: CredentialsChange['action'],
    reply: Promise<T>,
  ): Promise<T> {
    const data = await reply;
    this.credentialsChanges.next({ action });
    return data;
  }
}
