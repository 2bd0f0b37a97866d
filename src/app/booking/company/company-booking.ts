import { computed, inject, Injectable, signal } from '@angular/core';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { shownFees } from './fees';
import { add } from '~/core/helper/money';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { BookedProduct } from './booked-product';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { PriceEntry } from '~/widgets/booking/price-sheet.component';
import type { Provider } from '~/widgets/booking/select-provider.component';

/** What is chosen on its way to an order: the form that the server has filled, and its price. */
@Injectable()
export class CompanyBooking<Entry extends TravellerEntry = TravellerEntry> {
  private readonly product = inject<BookedProduct<Entry>>(BookedProduct);
  private readonly tmcService = inject(TmcService);
  private readonly form = inject<CorporateBookingForm<Entry>>(CorporateBookingForm);
  private readonly building = new SharedLoad(() => this.build(), { keep: false });

  /** The newest question for offers: what an earlier one brings is out of date. */
  private question = {};

  /** The server is asked for what the form holds. */
  readonly isBuilding = signal(false);
  private readonly isFilled = signal(false);
  /** Shown in place of the form. */
  readonly errors = signal('');
  readonly isShowOrganizations = signal(true);
  readonly isShowCostCenter = signal(true);

  /** Who can serve the order. */
  readonly tmcAgents = signal<readonly Provider[]>([]);
  readonly selectedTmcAgent = signal<Provider | undefined>(undefined);
  /** Whose prices are shown. */
  private readonly pricedAgent = signal<Provider | undefined>(undefined);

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

  /** Fills the form anew; what was typed is gone. */
  refresh(): Promise<void> {
    return this.building.get();
  }

  /** Asks for the offers of another provider; what was typed stays. The last one chosen counts. */
  async onSelectProvider(agent: Provider): Promise<void> {
    const question = (this.question = {});
    const isOutdated = () => question !== this.question;
    this.selectedTmcAgent.set(agent);
    this.isBuilding.set(true);
    try {
      const offers = await this.initializeBookDto();
      if (isOutdated()) return;
      this.form.takeOffers(offers);
      this.pricedAgent.set(agent);
      this.isBuilding.set(false);
    } catch (failure) {
      if (isOutdated()) return;
      this.selectedTmcAgent.set(this.pricedAgent());
      this.isBuilding.set(false);
      await CoreHelper.alert(failure);
    }
  }

  private async build(): Promise<void> {
    this.question = {};
    this.errors.set('');
    this.isFilled.set(false);
    this.isBuilding.set(true);
    try {
      this.askSwitches();
      const reply = await this.initializeBookDto();
      if (!this.product.isChange()) this.offer(reply.TmcServices ?? []);
      await this.form.initCombindInfos({
        profile: this.product.profile,
        entries: this.product.entries(),
        reply,
        changed: (entry) => this.product.replace(entry),
      });
      this.isFilled.set(true);
    } catch (failure) {
      this.errors.set(CoreHelper.getMsg(failure) || 'please retry');
    } finally {
      this.isBuilding.set(false);
    }
  }

  private initializeBookDto(): Promise<InitializeBookReply> {
    return this.product.initialize(this.selectedTmcAgent()?.Id);
  }

  private entryOf(row: CombindInfo<Entry>): PriceEntry {
    const { Name = '', HideNumber = '' } = row.vmCredential ?? {};
    const fee = this.passengerServiceFeesObj()[row.id];
    const lines = [...this.product.price(row)];
    if (Number(fee)) lines.push({ text: '服务费', amount: fee });
    return { title: `${Name}(${HideNumber})`, isName: true, lines };
  }

  private offer(agents: readonly Provider[]): void {
    const { Id } = this.selectedTmcAgent() ?? {};
    this.tmcAgents.set(agents);
    const agent = agents.find((one) => one.Id === Id) ?? agents[0];
    this.selectedTmcAgent.set(agent);
    this.pricedAgent.set(agent);
  }

  /** Whether the company uses departments and cost centres; the form does not wait for it. */
  private askSwitches(): void {
    const { isShowOrganizations, isShowCostCenter } = this;
    this.tmcService.checkIfHasOrganizations().then(isShowOrganizations.set, console.error);
    this.tmcService.checkIfHasCostCenter().then(isShowCostCenter.set, console.error);
  }
}
