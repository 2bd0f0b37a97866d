import { computed, type Signal, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Provider } from '~/widgets/booking/select-provider.component';

/** Who serves an order, and whose offers its form shows. */
export abstract class ProviderOffers<Offers> {
  /** The newest question for offers: what an earlier one brings is out of date. */
  private question = {};
  /** Whose prices are shown. */
  private readonly pricedAgent = signal<Provider | undefined>(undefined);

  /** Who can serve the order. */
  readonly tmcAgents = signal<readonly Provider[]>([]);
  readonly selectedTmcAgent = signal<Provider | undefined>(undefined);
  /** The server is asked for what the form holds. */
  readonly isBuilding = signal(false);

  /** Shown in place of the form. */
  readonly errors = signal('');
  abstract readonly totalPrice: Signal<number>;
  /** Nobody knows what a form costs that could not be loaded. */
  readonly shownTotal = computed(() => (this.errors() ? '--' : this.totalPrice()));

  protected abstract initialize(AgentId?: string): Promise<Offers>;
  /** Shows other offers; what was typed stays. */
  protected abstract takeOffers(offers: Offers): void;
  /** The names of the insurances in the order. */
  protected abstract insured(): readonly string[];

  /**
   * Asks for the offers of another provider, or anew for those of the present one. The last one chosen
   * counts. False when there are none and the former ones stay.
   */
  async onSelectProvider(agent = this.selectedTmcAgent()): Promise<boolean> {
    this.selectedTmcAgent.set(agent);
    try {
      await this.ask((offers) => this.exchangeOffers(offers));
      return true;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }

  /**
   * Fills the form, with the chosen provider, or the one `before`, while he serves the order. After a failure
   * it opens without him: he may be the one who cannot answer. Then he is asked once more, and the user hears
   * why.
   */
  protected async fill(
    take: (offers: Offers) => void | Promise<void>,
    before?: Provider,
  ): Promise<void> {
    const chosen = this.selectedTmcAgent() ?? before;
    const hasFailed = !!this.errors();
    this.selectedTmcAgent.set(hasFailed ? undefined : chosen);
    this.errors.set('');
    await this.ask(async (offers) => {
      await take(offers);
      const isLeftOut = hasFailed && this.selectedTmcAgent()?.Id !== chosen?.Id;
      const offered = this.tmcAgents().find(({ Id }) => Id === chosen?.Id);
      if (isLeftOut && offered) await this.onSelectProvider(offered);
    });
  }

  /** Has the chosen provider's offers taken, unless another question has been asked since. */
  private async ask(take: (offers: Offers) => void | Promise<void>): Promise<void> {
    const question = (this.question = {});
    const agent = this.selectedTmcAgent();
    this.isBuilding.set(true);
    try {
      const offers = await this.initialize(agent?.Id);
      if (question !== this.question) return;
      this.pricedAgent.set(agent);
      await take(offers);
    } catch (failure) {
      if (question !== this.question) return;
      this.selectedTmcAgent.update((chosen) => this.pricedAgent() ?? chosen);
      throw failure;
    } finally {
      if (question === this.question) this.isBuilding.set(false);
    }
    // Who was asked may serve the order no longer: the prices are to be those of who does.
    const isReplaced = !!agent && agent.Id !== this.selectedTmcAgent()?.Id;
    if (!isReplaced || question !== this.question) return;
    const text = `${agent.Name}无法服务本次预订，已更换服务商，请核对价格`;
    await this.ask((next) => this.exchangeOffers(next, text));
  }

  /** Tells the user in one note, as a second would close the first, why and which insurances he loses. */
  private exchangeOffers(offers: Offers, why = ''): void {
    const chosen = new Set(this.insured());
    this.takeOffers(offers);
    const missing = [...chosen].filter((name) => !this.insured().includes(name)).join('、');
    const loss = missing && `该服务商不提供${missing}，订单将不含此保险`;
    const news = [why, loss].filter(Boolean).join('。');
    if (news) void CoreHelper.alert(news);
  }

  /** The provider chosen before stays while he is among them. */
  protected offer(given?: readonly Provider[] | null): void {
    const agents = given ?? [];
    const { Id } = this.selectedTmcAgent() ?? {};
    const agent = agents.find((one) => one.Id === Id) ?? agents[0];
    this.tmcAgents.set(agents);
    this.selectedTmcAgent.set(agent);
    this.pricedAgent.set(agent);
  }
}
