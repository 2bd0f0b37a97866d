/*
 * Searches and pages through an agent's customers, shows the companies of the one he taps and
 * sends the company he picks to AgentService. Searching and pulling both end in load, which
 * restarts the paged list, and that list asks queryCustomers for its pages. The customer signal
 * ties the steps together: onSelect sets it, the choice of a company needs its Id, and onClear
 * empties it along with the companies. A choice that comes back with both numbers leads to the
 * app's root.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';
import type { SelectedCompany } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { AgentCustomer, AgentService, CustomerCompany } from '../agent.service';
import { LoginService } from '../login.service';

/** An agent chooses the customer, and then the customer's company, that he acts for. */
@Component({
  selector: 'app-tmc-switch-company',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, OrComponent, RefresherComponent],
  templateUrl: './tmc-switch-company.page.html',
})
export class TmcSwitchCompanyPage {
  private readonly agentService = inject(AgentService);
  private readonly loginService = inject(LoginService);
  private readonly current = toSignal(inject(TmcService).getSelectedCompanySource());

  private readonly choosing = new SingleRun();
  /**
   * Whose companies are shown; `selectedTmc` may also be the company of now. The agent acts for him only
   * once he has chosen one of them.
   */
  protected readonly customer = signal<AgentCustomer | null>(null);

  protected readonly keyword = signal('');
  protected readonly customers = new PagedList<AgentCustomer>({
    fetch: (page) => this.queryCustomers(page),
    pageSize: 20,
  });
  /**
   * Set by load and never set back, so after the first search or pull an empty list reads as a
   * result and no longer as an invitation to search.
   */
  private readonly isAsked = signal(false);
  /** An empty list means that there are none only once something was asked for. */
  protected readonly emptyText = computed(() =>
    this.isAsked() || this.customer() ? '无数据' : '请搜索客户名称，或下拉加载',
  );
  /**
   * Follows the company of now, yet onSelect and onClear may write over it. What they write holds
   * until the source gives another company, which then replaces it.
   */
  protected readonly selectedTmc = linkedSignal<SelectedCompany | null>(
    () => this.current() ?? null,
  );
  protected readonly companies = signal<CustomerCompany[]>([]);

  protected async onSearch(text: string): Promise<void> {
    // Trimmed, so a search for mere spaces counts as no keyword and lists the customers page by
    // page.
    this.keyword.set(text.trim());
    await this.load();
  }

  protected async doRefresh(event: RefresherCustomEvent): Promise<void> {
    // The refresher is closed before loading begins, so its spinner does not wait for the server.
    await event.target.complete();
    await this.load();
  }

  protected async onSelect(customer: AgentCustomer): Promise<void> {
    this.customer.set(customer);
    this.selectedTmc.set(customer);
    // Emptied before the request, or the last customer's companies would stand under the new name
    // meanwhile.
    this.companies.set([]);
    try {
      const companies = await this.agentService.getTmcCompanies(customer.Id);
      // Replies may come late: if A is tapped and then B, the reply for A finds B in the signal
      // and is dropped. The same happens after onClear, when the signal holds null.
      if (this.customer() === customer) this.companies.set(companies ?? []);
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  /** Back to the customers. */
  protected onClear(): void {
    this.customer.set(null);
    this.selectedTmc.set(null);
    this.companies.set([]);
  }

  protected async onSelectTmcCompany(company: CustomerCompany): Promise<void> {
    const tmcId = this.customer()?.Id;
    if (!tmcId) return;
    try {
      const choice = this.choosing.run(() => this.agentService.selectTmcCompay(company, tmcId));
      // A reply without Numbers gives two undefined values, and the page then stays open.
      const { TmcId, TmcCompanyId } = (await choice)?.Numbers ?? {};
      if (TmcId && TmcCompanyId) this.goHome();
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  protected readonly goHome = (): void => void CoreHelper.goRoot('');

  protected onSwitchAccount(): void {
    void this.loginService.logout();
  }

  /** A search shows one page: the agent types on to find the others. */
  private async load(): Promise<void> {
    this.isAsked.set(true);
    if (this.keyword() || !this.customer()) this.onClear(); // customers would not show among companies
    await this.customers.restart();
    // Comes after the awaited restart, so that this value is the one that stands once the first
    // page is in.
    if (this.keyword()) this.customers.hasMore.set(false);
  }

  private async queryCustomers(page: number): Promise<AgentCustomer[]> {
    const reply = await firstValueFrom(this.agentService.queryTmc(this.keyword(), page));
    // A refusal is thrown, so that the list does not take it for an empty page.
    if (!reply.Status) throw reply.Message;
    return reply.Data ?? [];
  }
}

export const TmcSwitchCompanyPageModule = screenRoutes(TmcSwitchCompanyPage, StyleRouteGuard);
