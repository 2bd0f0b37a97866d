import { computed, inject, Injectable, signal } from '@angular/core';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { IdNumberHelper } from '~/core/records/id-number';
import type { TypedForm } from '~/booking/form/booking-rows';
import type { TypedRow } from '~/booking/form/rules/typed-row';
import type { AddContactEntity } from '~/booking/form/contacts';
import { LeftForms, withoutJourney } from '~/booking/left-forms';
import { ProviderOffers } from '~/booking/provider-offers';
import { shownFees } from './fees';
import { add } from '~/core/helper/money';
import type { CombindInfo } from '~/booking/form/combind-info';
import {
  isSameRecord,
  isSameTraveller,
  type Traveller,
  type TravellerEntry,
} from '~/booking/traveller-entry';
import { BookedProduct } from './booked-product';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { PriceEntry } from '~/widgets/booking/price-sheet.component';
import type { Provider } from '~/widgets/booking/select-provider.component';

/** What the user had typed when he left the form. */
interface LeftForm extends TypedForm {
  /** What each traveller had, the newest first: whose policy refuses one choice may take the next. */
  readonly travellers: readonly (readonly [Traveller, TypedRow])[];
  readonly journeys: Readonly<Record<string, string>>;
  readonly contacts: readonly AddContactEntity[];
  readonly agent?: Provider;
}

/** What is chosen on its way to an order: the form that the server has filled, and its price. */
@Injectable()
export class CompanyBooking<
  Entry extends TravellerEntry = TravellerEntry,
> extends ProviderOffers<InitializeBookReply> {
  private readonly product = inject<BookedProduct<Entry>>(BookedProduct);
  private readonly tmcService = inject(TmcService);
  private readonly form = inject<CorporateBookingForm<Entry>>(CorporateBookingForm);
  private readonly leftForms = inject(LeftForms);
  private readonly building = new SharedLoad(() => this.build(), { keep: false });

  private readonly isFilled = signal(false);
  /** Who else may see the order. */
  readonly addContacts = signal<readonly AddContactEntity[]>([]);
  readonly isShowOrganizations = signal(true);
  readonly isShowCostCenter = signal(true);

  /** The rows of the form, once it is filled. */
  readonly vmCombindInfos = computed(() => (this.isFilled() ? this.form.rows() : []));
  /** The fees by the ids of the book infos; none for who must not see them. */
  readonly passengerServiceFeesObj = computed(() =>
    shownFees({
      isAgent: this.tmcService.isAgent,
      payType: this.form.orderTravelPayType(),
      reply: this.isFilled() ? this.form.reply() : undefined,
    }),
  );
  /** The price line by line. */
  readonly priceEntries = computed(() => this.vmCombindInfos().map((row) => this.entryOf(row)));
  readonly totalPrice = computed(() =>
    add(...this.priceEntries().flatMap(({ lines }) => lines.map(({ amount }) => amount))),
  );

  /** Fills the form anew, with what was typed before the user had to leave it. */
  refresh(): Promise<void> {
    return this.building.get();
  }

  /** Keeps what is typed for when the user comes back to the same booking. */
  leave(): void {
    if (!this.isFilled() || !this.product.entries().length) return;
    const typed = this.form.typed();
    // Without what was chosen for them: flights hold on to the whole list that they are from.
    const own = this.form.rows().map(({ id, modal: { passenger, credential } }) => {
      return [{ passenger, credential }, typed.rows[id]!] as const;
    });
    const left: LeftForm = {
      ...typed,
      travellers: [...own, ...(this.leftForms.of<LeftForm>(this.key())?.travellers ?? [])],
      journeys: this.journeys(),
      contacts: this.addContacts(),
      agent: this.selectedTmcAgent(),
    };
    this.leftForms.keep(this.key(), left);
  }

  /** The next form starts without what was typed: an order has been made of it, or it was given up. */
  forget(): void {
    this.leftForms.forget(this.key());
  }

  protected initialize(AgentId?: string): Promise<InitializeBookReply> {
    return this.product.initialize(AgentId);
  }

  protected takeOffers(offers: InitializeBookReply): void {
    this.form.takeOffers(offers);
  }

  protected insured(): string[] {
    return this.form.rows().flatMap((row) => this.form.hasInsurance(row)?.Name ?? []);
  }

  private async build(): Promise<void> {
    this.isFilled.set(false);
    this.askSwitches();
    try {
      await this.fill((reply) => this.takeReply(reply), this.left()?.agent);
    } catch (failure) {
      this.errors.set(CoreHelper.reasonOf(failure, 'please retry'));
    }
  }

  private async takeReply(reply: InitializeBookReply): Promise<void> {
    if (!this.product.isChange()) this.offer(reply.TmcServices);
    const left = this.left();
    await this.form.initCombindInfos({
      profile: this.product.profile,
      entries: this.product.entries(),
      reply,
      changed: (entry) => this.product.replace(entry),
      typed: left,
    });
    if (left) this.addContacts.set(left.contacts);
    this.isFilled.set(true);
  }

  /**
   * What was typed for this booking; for another journey without the former one's. It may be a further one
   * of a traveller, as his way back.
   */
  private left(): LeftForm | undefined {
    const left = this.leftForms.of<LeftForm>(this.key());
    if (!left) return undefined;
    const now = this.journeys();
    // What all shared is for who joins those who stay, not for the next ones.
    const isJoined = Object.keys(left.rows).some((id) => now[id]);
    const rows = Object.entries(isJoined ? left.rows : {}).map(([id, row]) => [
      id,
      now[id] === left.journeys[id] ? row : withoutJourney(row),
    ]);
    for (const entry of this.product.entries().filter(({ id }) => !left.rows[id])) {
      const isHe = (one: Traveller) => isSameTraveller(one, entry) && isSameRecord(one, entry);
      const own = left.travellers.find(([one]) => isHe(one));
      if (!own) continue;
      const typed = withoutJourney(own[1]);
      // What all share has been told since by those who stayed.
      rows.unshift([entry.id, isJoined ? this.withoutCommon(typed) : typed]);
    }
    return { ...left, rows: Object.fromEntries(rows) };
  }

  private withoutCommon(typed: TypedRow): TypedRow {
    const { shared } = this.product.profile;
    return Object.fromEntries(
      Object.entries(typed).filter(([name]) => shared[name as keyof TypedRow] !== 'booking'),
    );
  }

  /** One form for each product; the change of a ticket has its own. */
  private key(): string {
    const changed = this.product.entries().find(({ exchangeInfo }) => exchangeInfo);
    return changed?.id ?? this.product.profile.product;
  }

  /** Who travels when on what, by the ids of the book infos. */
  private journeys(): Record<string, string> {
    const wishes = this.product.wishes();
    return Object.fromEntries(this.product.entries().map(({ id }, i) => [id, wishes[i]!]));
  }

  private entryOf(row: CombindInfo<Entry>): PriceEntry {
    const { Name = '' } = row.vmCredential ?? {};
    const number = IdNumberHelper.hiddenNumberOf(row.vmCredential ?? {});
    const fee = this.passengerServiceFeesObj()[row.id];
    const lines = [...this.product.price(row)];
    if (Number(fee)) lines.push({ text: '服务费', amount: fee });
    return { title: `${Name}(${number})`, isName: true, lines };
  }

  /** Whether the company uses departments and cost centres; the form does not wait for it. */
  private askSwitches(): void {
    const { isShowOrganizations, isShowCostCenter } = this;
    this.tmcService.checkIfHasOrganizations().then(isShowOrganizations.set, console.error);
    this.tmcService.checkIfHasCostCenter().then(isShowCostCenter.set, console.error);
  }
}
