import {
  computed,
  Directive,
  EnvironmentInjector,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { CanActivateFn, Params } from '@angular/router';
import { requestFor } from '~/core/api/request';
import { BookingRegistry } from '~/core/booking-registry';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { idle } from '~/core/helper/idle';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { isAgent, isLoggedIn } from '~/core/identity/roles';
import { SharedLoad } from '~/core/load/shared-load';
import { userData } from '~/core/load/user-data';
import { entered, type Entering } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import type { HomeItem } from '../workbench/open-item';
import { WorkbenchMenu } from '../workbench/workbench-menu';

/** Starts the company's services, whose loads then run while the home is being drawn. */
export const startLoads: CanActivateFn = () => !!inject(TmcService);

/**
 * The home of company users. Each look shows a part of what stands here, and only what it shows is
 * loaded: anew for another user or company.
 */
@Directive()
export abstract class CorporateHome {
  protected readonly tmcService = inject(TmcService);
  protected readonly hrService = inject(HrService);
  private readonly bookings = inject(BookingRegistry);
  private readonly injector = inject(EnvironmentInjector);

  private readonly checks = new SharedLoad(async () => {
    await idle(); // not before the home shows
    const { ArrivalChecks } = await import('./arrival-checks');
    return runInInjectionContext(this.injector, () => new ArrivalChecks());
  });
  private readonly hasSettled = signal(false);

  protected readonly identity = currentIdentity();
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });
  protected readonly canSelectCompany = computed(() => isAgent(this.identity()));
  protected readonly banners = userData(() => this.tmcService.getBanners());
  protected readonly notices = userData(async () =>
    this.tmcService.getFilteredNotices(await this.tmcService.getAgentNotices(0)),
  );
  protected readonly menu = new WorkbenchMenu(this.tmcService);
  protected readonly workbenches = computed(() => {
    const groups = this.menu.groups();
    return groups && this.tmcService.getFilteredWorkbench([...groups]);
  });

  constructor() {
    entered((query, why) => this.arrive(query, why));
    inject(IdentityService)
      .getUserChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.settle());
    void this.completePayment();
  }

  /** Loads again what may have changed while the user was elsewhere. */
  protected refresh(): void {
    this.menu.refresh();
  }

  /** Opens a banner or an item of the menu. */
  protected abstract open(item: HomeItem): void;

  private arrive({ selectedCompany }: Params, why: Entering): void {
    this.hrService.setRoleSource('tmc');
    // Requests no longer act for the shop that an individual came from.
    const started = CoreHelper.getQueryParamers();
    for (const name of ['MmsId', 'TmcId', 'TouristTmcId', 'TouristMmsId']) started[name] = '';
    this.tmcService.clearTravelFormNumberFromQueryParamers();
    this.bookings.forgetAll();
    if (selectedCompany) this.tmcService.setSelectedCompanySource({ Name: selectedCompany });
    if (why === 'returned') this.refresh();
    if (why !== 'returned' || !this.hasSettled()) void this.settle();
  }

  private async settle(): Promise<void> {
    if (!isLoggedIn(this.identity())) return;
    this.hasSettled.set(false);
    const checks = await this.checks.get();
    this.hasSettled.set(await checks.run());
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
