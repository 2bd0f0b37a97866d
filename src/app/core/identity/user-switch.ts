import { inject, Injectable, Injector } from '@angular/core';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { orderUnderWay } from '~/core/orders/order-under-way';
import { roleHome } from '~/core/routes/role-home';
import { IdentityService, type Orderer } from './identity.service';

/**
 * Takes the user away from what was begun for the former user or customer, and tells him why: it would
 * be ordered in the name of the new one.
 */
@Injectable({ providedIn: 'root' })
export class UserSwitch {
  private readonly injector = inject(Injector);
  private readonly identityService = inject(IdentityService);
  private readonly backService = inject(BackService);
  private readonly leaving = new SharedLoad((former: Orderer) => this.goHome(former), {
    keep: false,
    key: () => 0,
  });
  private left = Promise.resolve();

  leave(former: Orderer): Promise<void> {
    return (this.left = this.leaving.get(former));
  }

  /** Names the account that has an order which the present user does not see. */
  async tellOwner(former: Orderer): Promise<void> {
    await this.left.catch(() => undefined); // what opens sooner closes with the former user's screen
    await this.nameOwner(former);
  }

  private async nameOwner({ id, name }: Orderer): Promise<void> {
    const isSameAccount = id === this.identityService.getOrderer().id;
    await CoreHelper.alert(
      isSameAccount
        ? '客户已切换，订单属于原客户，请切换回该客户后查看'
        : `订单属于账号“${name}”，请登录该账号查看`,
    );
  }

  private async goHome(former: Orderer): Promise<void> {
    const { url } = CoreHelper.Router;
    const hasOrder = orderUnderWay() === 'made' || (await this.isPaying());
    orderUnderWay.set(undefined); // else the screen refuses to be left
    // Not the home that the screen leads back to: that may be the former user's.
    const home = roleHome(await this.identityService.whoIsThere()) ?? '';
    await this.backService.follow(() => CoreHelper.goRoot(home));
    if (!former.id || CoreHelper.Router.url === url) return;
    if (hasOrder) await this.nameOwner(former);
    // Another user is named already.
    else if (former.id === this.identityService.getOrderer().id)
      void CoreHelper.toast('客户已切换，请重新预订', 5000);
  }

  private async isPaying(): Promise<boolean> {
    try {
      const { PayService } = await import('~/core/pay/pay.service'); // who pays has it
      return this.injector.get(PayService).isPaying();
    } catch {
      return false;
    }
  }
}
