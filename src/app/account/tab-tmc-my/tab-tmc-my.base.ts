import { computed, Directive, inject } from '@angular/core';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { Rights } from '~/core/rights/authorize.service';
import { AppEnvironment } from '../../../environments/environment';
import type { MenuRow } from '../menu-rows/menu-row';
import { myMember } from '../my-member';
import type { ProductTile } from '../product-tiles.component';

/** The "my" tab of company users. What cannot be loaded stays empty. */
@Directive()
export abstract class TabTmcMyBase {
  protected readonly tmcService = inject(TmcService);

  private readonly identity = currentIdentity();

  protected readonly isAgent = computed(() => !!this.identity()?.Numbers?.AgentId);
  protected readonly Model = myMember((isNew) => this.tmcService.getMemberDetail(isNew, isNew));
  protected readonly tasks = computed((): MenuRow => ({
    text: '我的待办',
    path: 'workflow-list',
    shown: AppEnvironment.mockProBuild && this.isAgent(),
  }));
  protected readonly invitations: MenuRow = {
    text: '我的邀请',
    path: 'hr-invitation-list',
    isDirect: true,
    right: Rights.invitations,
  };

  protected onProductClick({ value }: ProductTile): void {
    const path = CoreHelper.getRoutePath('tmc-order-list');
    void CoreHelper.go(path, { queryParams: { tabId: value } });
  }
}
