import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { withVariables } from '~/core/helper/variables';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { isAgent } from '~/core/identity/roles';
import { userLoad } from '~/core/load/user-load';
import { ConfigService } from '~/core/storage/config.service';
import {
  ApprovedProduct,
  BookRight,
  hasTravelForms,
  isApproved,
  isBookable,
} from './company-rules';
import type { AgentEntity, RegionTypes, SelectedCompany, TmcEntity } from './company.records';

/** The company that the user travels for, who serves it, and what it may book. */
@Injectable({ providedIn: 'root' })
export class Company {
  private readonly api = inject(ApiService);
  private readonly configService = inject(ConfigService);
  private readonly identity = currentIdentity();
  private readonly tmc = userLoad<TmcEntity, [isShowLoading?: boolean]>(
    (isShowLoading) => this.loadTmc(isShowLoading),
    { key: () => 0 }, // whether the loading overlay shows makes no other load
  );
  private readonly agent = userLoad(
    (isShowLoading: boolean, tmcId?: string) => this.loadAgent(isShowLoading, tmcId),
    { key: () => 0, keep: (agent) => !!agent }, // the last one loaded answers, whoever asked for it
  );
  private readonly regionTypes = userLoad(() =>
    this.api.getPromiseData<RegionTypes | null>(requestFor('TmcApiHomeUrl-Home-GetRegionType', {})),
  );
  private readonly selected = new BehaviorSubject<SelectedCompany | null>(null);

  constructor() {
    forEachUser(() => {
      const { Ticket, Numbers } = this.identity() ?? {};
      // Names whom an agent acts for after a reload, too.
      const chosen = CoreHelper.getStorage<SelectedCompany>(SmallKeys.customerChoice);
      const isStill = this.isAgent() && !!chosen && chosen.Id === Numbers?.TmcCompanyId;
      this.selected.next(isStill ? chosen : null);
      if (Ticket && Numbers?.TmcId) void this.reloadLogos(Numbers.TmcId);
    });
  }

  readonly isAgent = (): boolean => isAgent(this.identity());

  readonly getTmc = (force = false, isShowLoading = true): Promise<TmcEntity> =>
    force ? this.tmc.fresh(isShowLoading) : this.tmc.get(isShowLoading);

  readonly getTmcVariablesValue = async (key: string): Promise<unknown> =>
    (await this.getTmc()).VariablesObj?.[key] ?? null;

  readonly getAgent = (force = false, tmcId?: string): Promise<AgentEntity | null> =>
    force ? this.agent.fresh(true, tmcId) : this.agent.get(true, tmcId);

  /** Puts the serving company's logos wherever the configured ones show. */
  readonly reloadLogos = async (tmcId?: string): Promise<void> => {
    try {
      const { HotelLogoImageUrl } = await this.configService.getConfigAsync();
      if (HotelLogoImageUrl || !tmcId) return;
      const agent = await this.agent.fresh(false, tmcId);
      this.configService.replaceConfigProperty({
        LogoImageUrl: agent?.LogoUrl,
        HotelLogoImageUrl: agent?.HotelLogoUrl,
      });
    } catch (failure) {
      console.error('reloadLogos', failure); // the configured logos stay
    }
  };

  readonly getGetRegionType = (force = false): Promise<RegionTypes | null> =>
    force ? this.regionTypes.fresh() : this.regionTypes.get();

  /** Rejects when it cannot be told: that is no "no". */
  readonly hasBookRight = async (kind: BookRight | ''): Promise<boolean> =>
    !!kind && isBookable(kind, await this.getGetRegionType());

  readonly checkHasHotelBookRight = (): Promise<boolean> =>
    this.hasBookRight('hotel').catch(() => false);

  /** By the company's record as far as it is loaded, like the next one. */
  readonly isShowApprove = (product: ApprovedProduct, hasRules: boolean): boolean =>
    isApproved(this.tmc.held(), product, hasRules);

  readonly hasGetTravelUrl = (): boolean => hasTravelForms(this.tmc.held());

  readonly setSelectedCompanySource = (company: SelectedCompany | null): void =>
    this.selected.next(company);

  readonly getSelectedCompanySource = () => this.selected.asObservable();

  /** False for an agent who has still to choose the customer to act for. */
  readonly checkShouldAndHasSelectTmc = (): boolean =>
    !this.isAgent() || !!this.identity()?.Numbers?.TmcId;

  private async loadTmc(IsShowLoading = true): Promise<TmcEntity> {
    const request = requestFor('TmcApiHomeUrl-Tmc-GetTmc', undefined, { IsShowLoading });
    return withVariables((await this.api.getPromiseData<TmcEntity | null>(request)) ?? {});
  }

  private async loadAgent(IsShowLoading: boolean, TmcId?: string): Promise<AgentEntity | null> {
    const agent = await this.api.getPromiseData<AgentEntity | null>(
      requestFor('TmcApiHomeUrl-Home-Agent', undefined, {
        IsShowLoading,
        ...(TmcId && { TmcId }),
      }),
    );
    return (
      agent && {
        ...agent,
        LogoFullFileName: agent.LogoUrl,
        HotelLogoFullFileName: agent.HotelLogoUrl,
      }
    );
  }
}
