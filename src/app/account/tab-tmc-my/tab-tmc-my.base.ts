import { computed, Directive, inject, signal } from '@angular/core';
import { withQuery } from '~/core/api/system-hosts';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { userData } from '~/core/load/user-data';
import type { MemberEntity } from '~/core/member/member-records';
import { Rights } from '~/core/rights/authorize.service';
import { entered } from '~/core/screen/entered';
import { AppEnvironment } from '../../../environments/environment';
import type { MenuRow } from '../menu-rows/menu-row';
import type { ProductTile } from '../product-tiles.component';

/** The "my" tab of company users. What cannot be loaded stays empty. */
@Directive()
export abstract class TabTmcMyBase {
  protected readonly tmcService = inject(TmcService);

  private readonly identity = currentIdentity();
  /** When the avatar was last asked for anew; part of its address, so that no old copy shows. */
  private readonly avatarTime = signal(0);

  protected readonly isAgent = computed(() => !!this.identity()?.Numbers?.AgentId);
  protected readonly Model = userData(() => this.load());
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

  constructor() {
    entered((_query, why) => why !== 'created' && this.Model.reload());
  }

  protected onProductClick({ value }: ProductTile): void {
    const path = CoreHelper.getRoutePath('tmc-order-list');
    void CoreHelper.go(path, { queryParams: { tabId: value } });
  }

  /** Asks the server again while there is no avatar, and after the user has changed it. */
  private async load(): Promise<MemberEntity | undefined> {
    const isNew = !!CoreHelper.getRouteData() || !this.Model.value()?.HeadUrl;
    CoreHelper.setRouteData(false);
    if (isNew) this.avatarTime.set(Date.now());
    try {
      const member = await this.tmcService.getMemberDetail(isNew, isNew);
      const HeadUrl = member?.HeadUrl && withQuery(member.HeadUrl, { v: this.avatarTime() });
      return { ...member, HeadUrl };
    } catch (failure) {
      console.error('Member', failure);
      return undefined;
    }
  }
}
