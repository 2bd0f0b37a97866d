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
import { isSameTraveller, type TravellerEntry } from '~/booking/traveller-entry';
import type { BookingProfile } from './booking-profile';
import type { CombindInfo } from './combind-info';
import { accountGroups, arranged } from './rules/account-groups';
import { hasOwnApprovers, isApprovedRow, withApprovers, withSkips } from './rules/named-approvers';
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
  /** By the ids of the book infos; of what rows share, the last one tells. */
  readonly rows: Readonly<Record<string, TypedRow>>;
}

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
  /** The ways to pay on offer. */
  readonly orderTravelPayTypes = computed((): readonly PayTypeOption[] => {
    const source = this.source();
    if (!source) return [];
    const { profile, entries, reply } = source;
    const { isAgent } = this.tmcService;
    const allowed = entries.map((entry) => profile.payTypesOf?.(entry, reply.Tmc, isAgent));
    const ways = isFree(source) ? profile.freeWays : undefined;
    return payTypeOptions(reply.PayTypes, allowed).filter(
      ({ label }) => !ways || ways.includes(label),
    );
  });
  /** It follows from what is booked: there is nothing to choose. */
  private readonly settledPayType = computed(() => {
    const source = this.source();
    if (!source) return undefined;
    if (isFree(source)) return Company;
    return source.profile.settledPayType?.(source.entries, source.reply, this.tmcService.isAgent);
  });
  readonly isPayTypeSettled = computed(() => !!this.settledPayType());
  /** What the user wants; it waits while it is not on offer. */
  readonly chosenPayType = signal<OrderTravelPayType | undefined>(undefined);
  /** How the whole order is paid. Nothing takes the place of what is not on offer: the user is asked. */
  readonly orderTravelPayType = computed(() => {
    const { profile, reply } = this.source() ?? {};
    const offered = (type?: OrderTravelPayType) =>
      this.orderTravelPayTypes().find(({ value }) => value === type)?.value;
    const chosen = this.chosenPayType();
    const usual = reply?.Tmc[`${profile!.product}PayType`];
    return (
      (this.isFreeBooking() && offered(chosen)) || this.settledPayType() || offered(chosen ?? usual)
    );
  });

  /** Builds the rows; of what was typed before, only what the source holds stays. */
  async initCombindInfos(given: BookingSource<Entry>): Promise<void> {
    const { entries, reply, typed } = given;
    const isSelf = await this.hrService.isSelfBookType();
    const isTold = Object.keys(reply.Tmc).length > 0;
    const Tmc = isTold ? withVariables(reply.Tmc) : await this.tmcService.getTmc();
    const source = { ...given, reply: { ...reply, Tmc } };
    this.source.set(source);
    const startNumber = startedTravelNumber();
    const details = { ...source, isSelf, hasTravelForms: hasTravelForms(Tmc), startNumber };
    const rows = entries.map((entry) => newRow(entry, details));
    const start = withSkips(withApprovers(this.withOneList(rows), source), source);
    this.start.set(start);
    this.list.set(
      this.arrange(start.map((row) => withTyped(row, this.typedFor(row, typed), source))),
    );
    this.chosenPayType.set(typed?.payType);
    void this.initTmcOutNumberInfos(source);
  }

  /** What the form takes again when it is built anew for the same booking. */
  typed(): TypedForm {
    const start = new Map(this.start().map((row) => [row.id, row]));
    const isSkipShared =
      this.profile()?.shared.isSkipApprove === 'booking' && this.rows().some(isApprovedRow);
    const rows = this.list().map((row) => {
      const first = start.get(row.id)!;
      // Whose choice nobody approves only follows those who are approved: theirs may be given up.
      const { isSkipApprove } = isSkipShared && !isApprovedRow(row) ? first : row;
      return [row.id, typedIn({ ...row, isSkipApprove }, first)];
    });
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
  }

  /** Writes into a row, and into the others what they have in common with it. */
  update({ id }: { id: string }, change: Partial<CombindInfo<Entry>>): void {
    const target = this.row(id);
    if (!target) return;
    this.list.update((rows) =>
      rows.map((row) => ({
        ...row,
        ...this.heldBy(row, change, target),
        ...(row.id === id && switchesFor(row, change)),
      })),
    );
  }

  /** Whose approver is named at the row: one for the whole booking is for those who have none of their own. */
  approvedAt(row: CombindInfo<Entry>): CombindInfo<Entry> {
    const isForAll = this.profile()?.shared.appovalStaff === 'booking';
    return (isForAll && this.rows().find((one) => !hasOwnApprovers(one))) || row;
  }

  /**
   * The travellers as the order carries them, in its order and without what is booked for them. Where
   * the rows of an account share the company's numbers, they go with each traveller's first one.
   */
  passengers(): { row: CombindInfo<Entry>; passenger: PassengerDto }[] {
    const { shared, isSkipFree } = this.source()?.profile ?? {};
    const isApproved = isSkipFree || this.isFreeBooking() || this.rows().some(isApprovedRow);
    return accountGroups(this.rows(), this.accountOf).flatMap((group) =>
      group.map((row, i) => {
        const isFurther = group.slice(0, i).some((one) => isSameTraveller(one.modal, row.modal));
        const hasNumbers = !shared?.tmcOutNumberInfos || !isFurther;
        const OutNumbers = hasNumbers && outNumbersOf(row.tmcOutNumberInfos);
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

  /** What was typed before into the row, and into those that it shares something with. */
  private typedFor(row: CombindInfo<Entry>, typed?: TypedForm): TypedRow | undefined {
    if (!typed) return undefined;
    const start = new Map(this.start().map((one) => [one.id, one]));
    const held = Object.entries(typed.rows).map(([id, one]) =>
      this.heldBy(row, one, start.get(id)),
    );
    return Object.assign({}, ...held);
  }

  /** What a change holds for this row, made `at` the same or another one, which may have left the booking. */
  private heldBy(
    row: CombindInfo<Entry>,
    change: Partial<CombindInfo<Entry>>,
    at?: CombindInfo<Entry>,
  ): Partial<CombindInfo<Entry>> {
    const { shared } = this.source()!.profile;
    const isOfAccount = !!at && this.accountOf(at) === this.accountOf(row);
    const isHeld = (name: string) => {
      const reach = shared[name as keyof TypedRow];
      if (!reach) return at?.id === row.id;
      if (reach === 'account') return isOfAccount;
      return name !== 'appovalStaff' || !hasOwnApprovers(row);
    };
    return Object.fromEntries(Object.entries(change).filter(([name]) => isHeld(name))) as Partial<
      CombindInfo<Entry>
    >;
  }

  /** The rows of an account may share the list of numbers of its first one. */
  private withOneList(rows: readonly CombindInfo<Entry>[]): readonly CombindInfo<Entry>[] {
    if (!this.source()!.profile.shared.tmcOutNumberInfos) return rows;
    return accountGroups(rows, this.accountOf).flatMap((group) =>
      group.map((row) => ({ ...row, tmcOutNumberInfos: group[0]!.tmcOutNumberInfos })),
    );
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
