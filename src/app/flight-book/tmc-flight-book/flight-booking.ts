import { computed, inject, Injectable, InjectionToken, signal } from '@angular/core';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { priceEntries, shownFees, totalPrice } from '~/flight-book/rules/flight-price';
import { initializeDto } from '~/flight-book/rules/flight-requests';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import type { BookingProfile } from '~/travellers/booking-form/booking-profile';
import { CorporateBookingForm } from '~/travellers/booking-form/corporate-booking-form';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import type { Provider } from '~/widgets/booking/select-provider.component';

/** In what the form of the screen's look differs. */
export const FLIGHT_PROFILE = new InjectionToken<BookingProfile>('flight profile');

/** The chosen flights on their way to an order: the form that the server has filled, and its price. */
@Injectable()
export class FlightBooking {
  private readonly flightService = inject(TmcFlightService);
  private readonly tmcService = inject(TmcService);
  private readonly form = inject<CorporateBookingForm>(CorporateBookingForm);
  private readonly profile = inject(FLIGHT_PROFILE);
  private readonly building = new SharedLoad(() => this.build(), { keep: false });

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
  readonly totalPrice = computed(() =>
    totalPrice(this.vmCombindInfos(), this.passengerServiceFeesObj()),
  );
  readonly priceEntries = computed(() =>
    priceEntries(this.vmCombindInfos(), this.passengerServiceFeesObj()),
  );
  /** The pages of the booking notice; where there are any, the user has to agree to them. */
  readonly rules = computed<NoticeRule[]>(() => {
    const first = this.vmCombindInfos()[0]?.modal.bookInfo?.flightSegments[0];
    return Object.entries(first?.FlightRule ?? {}).map(([key, src]) => ({ key, src: String(src) }));
  });

  /** An issued ticket is being changed. */
  isExchangeBook(): boolean {
    return this.flightService.getBookInfos().some(({ exchangeInfo }) => exchangeInfo);
  }

  /** Fills the form anew; what was typed is gone. */
  refresh(): Promise<void> {
    return this.building.get();
  }

  /** Asks for the offers of another provider; what was typed stays. The last one chosen counts. */
  async onSelectProvider(agent: Provider): Promise<void> {
    const isOutdated = () => this.selectedTmcAgent() !== agent;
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
    this.errors.set('');
    this.isFilled.set(false);
    this.isBuilding.set(true);
    try {
      this.askSwitches();
      const reply = await this.initializeBookDto();
      if (!this.isExchangeBook()) this.offer(reply.TmcServices ?? []);
      await this.form.initCombindInfos({
        profile: this.profile,
        entries: this.entries(),
        reply,
        changed: (entry) => this.flightService.replacePassengerBookInfo(entry, entry),
      });
      this.isFilled.set(true);
    } catch (failure) {
      this.errors.set(CoreHelper.getMsg(failure) || 'please retry');
    } finally {
      this.isBuilding.set(false);
    }
  }

  private initializeBookDto(): Promise<InitializeBookReply> {
    return this.flightService.getInitializeBookDto(
      initializeDto(this.entries(), {
        AgentId: this.selectedTmcAgent()?.Id,
        travelForm: this.tmcService.getTravelFormNumberFromQueryParamers(),
      }),
    );
  }

  private entries(): PassengerBookInfo[] {
    return this.flightService.getBookInfos().filter(({ bookInfo }) => bookInfo);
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
