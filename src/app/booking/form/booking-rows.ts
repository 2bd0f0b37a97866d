import { computed, Directive, inject, signal } from '@angular/core';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { hasTravelForms } from '~/core/company/company-rules';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { startedTravelNumber } from '~/core/company/travel-form-number';
import { add } from '~/core/helper/money';
import { withVariables } from '~/core/helper/variables';
import type { IllegalReasonEntity, PassengerDto } from '~/core/records/booking';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { Approver } from '~/core/records/people';
import { isSameTraveller, type TravellerEntry } from '~/booking/traveller-entry';
import type { BookingProfile } from './booking-profile';
import type { CombindInfo } from './combind-info';
import { accountGroups, arranged } from './rules/account-groups';
import { isApprovedRow, withApprover, withApprovers, withSkips } from './rules/named-approvers';
import { asksReason, isFree } from './rules/policy-breaks';
import { newRow, renewedInsurances } from './rules/new-row';
import { travelFormRequests, withTravelForms } from './rules/out-numbers';
import { outNumbersOf, passengerFields } from './rules/passenger-fields';
import { PayTypeOption, payTypeOptions } from './rules/pay-types';
import { type TypedRow, typedIn, withTyped } from './rules/typed-row';
import { switchesFor } from './rules/typed-texts';

const { Company } = OrderTravelPayType;

/** What a form is made of. */
export interface BookingSource<Entry extends TravellerEntry> {
  readonly profile: BookingProfile<Entry>;
  /** The travellers for whom something is chosen. */
  readonly entries: readonly Entry[];
  readonly reply: InitializeBookReply;
  /** Takes a traveller whose document has been changed: the booking outlives the form. */
  readonly changed?: (entry: Entry) => void;
  /** What was typed before the user had to leave the form. */
  readonly typed?: TypedForm;
}

/** What the user has typed and chosen. */
export interface TypedForm {
  readonly payType?: OrderTravelPayType;
  /** By the ids of the book infos. */
  readonly rows: Readonly<Record<string, TypedRow>>;
}

/** What all rows of an account have in common. */
const accountFields = ['appovalStaff', 'isSkipApprove', 'notifyLanguage'] as const;

/** Those of the named fields that are given. */
const fieldsOf = <Fields extends object>(
  given: Fields,
  names: readonly (keyof Fields)[] = [],
): Partial<Fields> =>
  Object.fromEntries(
    names.filter((name) => name in given).map((name) => [name, given[name]]),
  ) as Partial<Fields>;

/** The rows of a booking form: how they come about, hold together and end up in the order. */
@Directive()
export abstract class BookingRows<Entry extends TravellerEntry> {
  protected readonly tmcService = inject(TmcService);
  protected readonly hrService = inject(HrService);

  protected readonly source = signal<BookingSource<Entry> | undefined>(undefined);
  private readonly list = signal<readonly CombindInfo<Entry>[]>([]);
  /** The rows before anything was typed. */
  protected readonly start = signal<readonly CombindInfo<Entry>[]>([]);

  readonly rows = this.list.asReadonly();
  readonly profile = computed(() => this.source()?.profile);
  readonly reply = computed(() => this.source()?.reply);
  readonly illegalReasons = computed<IllegalReasonEntity[]>(() =>
    (this.reply()?.IllegalReasons ?? []).map((Name) => ({ Name })),
  );
  readonly expenseTypes = computed(() => this.reply()?.ExpenseTypes ?? []);
  /** What goes beyond the policy is paid by the traveller. */
  readonly isFreeBooking = computed(() => {
    const source = this.source();
    return !!source && isFree(source);
  });
  /** The ways to pay on offer, and the one chosen for the whole order. */
  readonly orderTravelPayTypes = signal<readonly PayTypeOption[]>([]);
  readonly orderTravelPayType = signal<OrderTravelPayType | undefined>(undefined);
  /** It follows from what is booked: there is nothing to choose. */
  readonly isPayTypeSettled = signal(false);
  /** The way to pay that the form came with, and the one chosen before: it waits while it is not on offer. */
  private readonly preset = signal<Record<'type' | 'chosen', OrderTravelPayType | undefined>>({
    type: undefined,
    chosen: undefined,
  });

  /** Builds the rows and the ways to pay; of what was typed before, only what the source holds stays. */
  async initCombindInfos(given: BookingSource<Entry>): Promise<void> {
    const { profile, entries, reply, typed } = given;
    const isSelf = await this.hrService.isSelfBookType();
    const isTold = Object.keys(reply.Tmc).length > 0;
    const Tmc = isTold ? withVariables(reply.Tmc) : await this.tmcService.getTmc();
    const source = { ...given, reply: { ...reply, Tmc } };
    this.source.set(source);
    const startNumber = startedTravelNumber();
    const details = { ...source, isSelf, hasTravelForms: hasTravelForms(Tmc), startNumber };
    const start = entries.map((entry) => newRow(entry, details));
    const before: TypedRow = Object.assign({}, ...Object.values(typed?.rows ?? {}));
    const common = typed && fieldsOf(before, profile.common);
    const rows = withApprovers(
      start.map((row) => withTyped(row, common && { ...common, ...typed.rows[row.id] }, source)),
      source,
      before.appovalStaff,
    );
    this.start.set(withApprovers(start, source));
    this.list.set(this.arrange(profile.sharesOutNumbers ? this.withOneList(rows) : rows));
    for (const row of rows) {
      // What was chosen for an account is for who has joined it, too.
      const chosen = accountFields.filter((name) => name in (typed?.rows[row.id] ?? {}));
      this.update(row, fieldsOf(row, chosen));
    }
    this.offerPayTypes(source, typed?.payType);
    void this.initTmcOutNumberInfos(source);
  }

  /** What the form takes again when it is built anew for the same booking. */
  typed(): TypedForm {
    const start = new Map(this.start().map((row) => [row.id, row]));
    const rows = this.list().map((row) => [row.id, typedIn(row, start.get(row.id)!)]);
    return { payType: this.chosenPayType(), rows: Object.fromEntries(rows) };
  }

  /** Takes the offers of another provider; what was typed stays. */
  takeOffers(offers: InitializeBookReply): void {
    const source = this.source();
    if (!source) return;
    const reply = { ...offers, Tmc: source.reply.Tmc };
    const renewed = { ...source, reply };
    this.source.set(renewed);
    const rows = this.list().map((row) => ({
      ...row,
      ...renewedInsurances(row, reply, source.profile),
    }));
    this.list.set(this.arrange(rows));
    this.offerPayTypes(renewed, this.chosenPayType());
  }

  /** Writes into a row, and into the others what they have in common with it. */
  update({ id }: { id: string }, change: Partial<CombindInfo<Entry>>): void {
    const target = this.row(id);
    if (!target) return;
    const { sharesOutNumbers, common } = this.source()!.profile;
    const ofAll = fieldsOf(change, common);
    const ofAccount = {
      ...fieldsOf(change, accountFields),
      ...(sharesOutNumbers && fieldsOf(change, ['tmcOutNumberInfos'])),
    };
    const account = this.accountOf(target);
    this.list.update((rows) =>
      rows.map((row) => {
        if (row.id === id) return { ...row, ...change, ...switchesFor(row, change) };
        return { ...row, ...ofAll, ...(this.accountOf(row) === account && ofAccount) };
      }),
    );
  }

  /** For the traveller's account, or for all travellers where the booking has one approver. */
  nameApprover(row: CombindInfo<Entry>, appovalStaff: Approver): void {
    if (this.source()?.profile.approver === 'booking') {
      this.list.update((rows) => withApprover(rows, appovalStaff));
    } else {
      this.update(row, { appovalStaff });
    }
  }

  /** All travellers follow the choice made at one of them. */
  skipApproval(isSkipApprove: boolean): void {
    this.list.update((rows) => rows.map((row) => ({ ...row, isSkipApprove })));
  }

  /**
   * The travellers as the order carries them, in its order and without what is booked for them. Where
   * the rows of an account share the company's numbers, they go with each traveller's first one.
   */
  passengers(): { row: CombindInfo<Entry>; passenger: PassengerDto }[] {
    const { sharesOutNumbers: isShared, isSkipFree } = this.source()?.profile ?? {};
    const isApproved = isSkipFree || this.isFreeBooking() || this.rows().some(isApprovedRow);
    return accountGroups(this.rows(), this.accountOf).flatMap((group) =>
      group.map((row, i) => {
        const isFurther = group.slice(0, i).some((one) => isSameTraveller(one.modal, row.modal));
        const OutNumbers = isShared && isFurther ? undefined : outNumbersOf(row.tmcOutNumberInfos);
        const passenger = { ...passengerFields(row), ...(OutNumbers && { OutNumbers }) };
        // What a choice beyond the policy asked for waits in the row for the next such one.
        if (!this.isReasonDue(row)) passenger.IllegalReason = '';
        if (!isApproved) passenger.IsSkipApprove = false;
        if (this.isFreeBooking() && this.rulesOf(row).length) passenger.IllegalReason = '随心住';
        return { row, passenger: { ClientId: this.accountOf(row), ...passenger } };
      }),
    );
  }

  /** The rules of the travel policy that the row's choice breaks. */
  rulesOf({ modal }: CombindInfo<Entry>): readonly string[] {
    return this.source()?.profile.rulesOf(modal) ?? [];
  }

  /** The traveller has to tell why he breaks the policy, where the company wants to know. */
  isReasonDue({ modal }: CombindInfo<Entry>): boolean {
    const profile = this.source()?.profile;
    return !!profile && !this.isFreeBooking() && asksReason(modal, profile);
  }

  /** The account that a row is booked under; travellers without one stand under the company's. */
  readonly accountOf = ({ modal }: { modal: Entry }): string =>
    modal.passenger.AccountId || this.reply()?.Tmc.Account?.Id || '';

  /** The row as it is now: the one that a screen holds may be older. */
  row(id: string): CombindInfo<Entry> | undefined {
    return this.list().find((one) => one.id === id);
  }

  private arrange(rows: readonly CombindInfo<Entry>[]): CombindInfo<Entry>[] {
    const source = this.source()!;
    const { profile, reply } = source;
    const feeOf = (group: readonly CombindInfo<Entry>[]) =>
      add(...group.map(({ id }) => reply.ServiceFees[id]));
    return arranged(withSkips(rows, source), this.accountOf, feeOf, profile);
  }

  /** The rows of an account hold the list of numbers of its first one. */
  private withOneList(rows: readonly CombindInfo<Entry>[]): CombindInfo<Entry>[] {
    return accountGroups(rows, this.accountOf).flatMap((group) =>
      group.map((row) => ({ ...row, tmcOutNumberInfos: group[0]!.tmcOutNumberInfos })),
    );
  }

  private chosenPayType(): OrderTravelPayType | undefined {
    const { type, chosen } = this.preset();
    return this.orderTravelPayType() === type ? chosen : this.orderTravelPayType();
  }

  /** No other way to pay takes the place of the chosen one: when it is not on offer, the user is asked. */
  private offerPayTypes(source: BookingSource<Entry>, chosen?: OrderTravelPayType): void {
    const { profile, entries, reply } = source;
    const { isAgent } = this.tmcService;
    const isFreeOne = isFree(source);
    const allowed = entries.map((entry) => profile.payTypesOf?.(entry, reply.Tmc, isAgent));
    const options = payTypeOptions(reply.PayTypes, allowed).filter(
      ({ label }) => !isFreeOne || (profile.freeWays?.includes(label) ?? true),
    );
    const offered = (type?: OrderTravelPayType) =>
      options.find(({ value }) => value === type)?.value;
    const settled = isFreeOne ? Company : profile.settledPayType?.(entries, reply, isAgent);
    const usual = reply.Tmc[`${profile.product}PayType`];
    const type = (isFreeOne && offered(chosen)) || settled || offered(chosen ?? usual);
    this.preset.set({ type, chosen });
    this.orderTravelPayTypes.set(options);
    this.isPayTypeSettled.set(!!settled);
    this.orderTravelPayType.set(type);
  }

  /** Looks for the travel forms of the travellers; the form can be filled in meanwhile. */
  private async initTmcOutNumberInfos(source: BookingSource<Entry>): Promise<void> {
    const { profile } = source;
    const requests = travelFormRequests(
      this.list().map(({ tmcOutNumberInfos: numbers, vmCredential }) => ({
        numbers,
        AccountId: vmCredential?.Account?.Id,
      })),
      profile,
    );
    if (!requests.length) return;
    const answers = await this.tmcService.getStaffsTravelNumbers(requests, profile.travelType);
    if (this.source()?.entries !== source.entries) return; // the form has been built anew
    const finding = { ...profile, startNumber: startedTravelNumber() };
    this.list.update((rows) =>
      rows.map((row) => ({
        ...row,
        tmcOutNumberInfos: withTravelForms(row.tmcOutNumberInfos, answers, finding),
      })),
    );
  }
}
