import {
  computed,
  Directive,
  EnvironmentInjector,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type CanActivateFn, type Params, Router } from '@angular/router';
import { requestFor } from '~/core/api/request';
import { BookingRegistry } from '~/core/booking-registry';
import { Company } from '~/core/company/company';
import { CompanyHome } from '~/core/company/company-home';
import { HrService } from '~/core/company/hr.service';
import { filterNotices, filterWorkbench } from '~/core/company/personal-content';
import { clearTravelFormNumberFromQueryParamers } from '~/core/company/travel-form-number';
import { CoreHelper } from '~/core/helper/core-helper';
import { idle } from '~/core/helper/idle';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { isAgent, isLoggedIn, isTmcHome } from '~/core/identity/roles';
import { SharedLoad } from '~/core/load/shared-load';
import { onNewDay } from '~/core/time/today';
import { within } from '~/core/time/within';
import { type UserData, userData } from '~/core/load/user-data';
import { entered, type Entering } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import type { HomeItem } from '../workbench/open-item';
import { WorkbenchMenu } from '../workbench/workbench-menu';

/** When the app starts, waits a moment for the menu: the home is then drawn once, with its menu. */
export const menuFirst: CanActivateFn = async () => {
  if (inject(Router).navigated) return true;
  const home = inject(CompanyHome);
  if (await inject(IdentityService).whoIsThere()) {
    await within(200, home.getWorkbenches(), () => null).catch(() => null); // the home says why
  }
  return true;
};

/**
 * The home of company users. Each look shows a part of what stands here, and only what it shows is
 * loaded: anew for another user or company.
 */
@Directive()
export abstract class CorporateHome {
  protected readonly company = inject(Company);
  protected readonly companyHome = inject(CompanyHome);
  protected readonly hrService = inject(HrService);
  private readonly bookings = inject(BookingRegistry);
  private readonly injector = inject(EnvironmentInjector);

  private readonly menuDrawn = idle();
  private readonly checks = new SharedLoad(async () => {
    await this.menuDrawn;
    const { ArrivalChecks } = await import('./arrival-checks');
    return runInInjectionContext(this.injector, () => new ArrivalChecks());
  });
  /** Under which login the arrival checks came to their end. */
  private readonly settledTicket = signal('');

  protected readonly identity = currentIdentity();
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });
  protected readonly canSelectCompany = computed(() => isAgent(this.identity()));
  protected readonly banners = this.afterMenu(() => this.companyHome.getBanners());
  protected readonly notices = this.afterMenu(async () =>
    filterNotices(await this.companyHome.getAgentNotices(0)),
  );
  protected readonly menu = new WorkbenchMenu(this.companyHome);
  protected readonly workbenches = computed(() => {
    const groups = this.menu.groups();
    return groups && filterWorkbench([...groups]);
  });

  constructor() {
    entered((query, why) => this.arrive(query, why));
    onNewDay(() => this.refresh());
    inject(IdentityService)
      .getUserChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Another company brings the identity's first role, but leads to no other home.
        if (isTmcHome(this.identity())) this.hrService.setRoleSource('tmc');
        void this.settle();
      });
    void this.completePayment();
  }

  /** What the home shows beside its menu, and loads once that is drawn. */
  protected afterMenu<T>(load: () => Promise<T>): UserData<T> {
    return userData(async () => {
      await this.menuDrawn;
      return load();
    });
  }

  /** Loads again what may have changed while the user was elsewhere. */
  protected refresh(): void {
    this.menu.refresh();
    for (const missing of [this.banners, this.notices])
      if (!missing.value()?.length) missing.reload();
  }

  /** Opens a banner or an item of the menu. */
  protected abstract open(item: HomeItem): void;

  private arrive({ selectedCompany }: Params, why: Entering): void {
    this.hrService.setRoleSource('tmc');
    // Requests no longer act for the shop that an individual came from.
    const started = CoreHelper.getQueryParamers();
    for (const name of ['MmsId', 'TmcId', 'TouristTmcId', 'TouristMmsId']) started[name] = '';
    if (!this.bookings.isOnWayBack) {
      clearTravelFormNumberFromQueryParamers();
      this.bookings.forgetAll();
    }
    if (selectedCompany) this.company.setSelectedCompanySource({ Name: selectedCompany });
    if (why === 'returned') this.refresh();
    if (why !== 'returned' || this.settledTicket() !== CoreHelper.getTicket()) void this.settle();
    else void this.checks.get().then((checks) => checks.goOn());
  }

  private async settle(): Promise<void> {
    if (!isLoggedIn(this.identity())) return;
    const ticket = CoreHelper.getTicket();
    this.settledTicket.set('');
    const checks = await this.checks.get();
    if (await checks.run()) this.settledTicket.set(ticket);
  }

  /** A payment in WeChat's mini program ends with a new start; its outcome is not for this screen. */
  private async completePayment(): Promise<void> {
    const OutTradeNo = CoreHelper.getQueryParamers()['wechatPayResultNumber'];
    if (!OutTradeNo) return;
    const { PayService } = await import('~/core/pay/pay.service');
    const data = { OutTradeNo, Type: '3' };
    const request = requestFor('TmcApiOrderUrl-Pay-Process', data, { Version: '2.0' });
    await this.injector
      .get(PayService)
      .process(request)
      .catch(() => undefined);
  }
}
