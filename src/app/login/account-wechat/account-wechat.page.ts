import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import {
  type BindingCode,
  OutsideAccountPage,
  outsideAccountImports,
} from '../binding/outside-account.base';
import { OUTSIDE_ACCOUNT, outsideAccounts } from '../binding/outside-accounts';
import { MiniProgram, profilePage, type WechatProfile } from '~/platform/hosts/mini-program';

const fromMiniProgram = (Code?: string, NickName?: string): BindingCode => ({
  Code,
  NickName,
  SdkType: 'Mini',
});

/** Besides the web view's way, the installed app and the mini program have their own to get a code. */
@Component({
  selector: 'app-account-wechat',
  imports: outsideAccountImports,
  providers: [{ provide: OUTSIDE_ACCOUNT, useValue: outsideAccounts.wechat }],
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountWechatPage extends OutsideAccountPage {
  private readonly miniProgram = new MiniProgram();

  protected override readonly hasHint = false;

  protected override async bind(): Promise<void> {
    try {
      if (CoreHelper.isApp()) {
        const Code = await CoreHelper.getWechatCode(CoreHelper.getWechatAppId());
        if (Code) await this.bindCode({ Code, SdkType: 'App' });
      } else if (CoreHelper.isWechatMini()) {
        const profile = await this.miniProgram.ask<WechatProfile>(profilePage);
        if (profile) await this.bindCode(fromMiniProgram(profile.wechatminicode, profile.nickName));
      } else {
        await super.bind();
      }
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  /** The mini program may have started the app with a code of its own. */
  protected override takeStartCode(): BindingCode | undefined {
    const code = super.takeStartCode();
    if (code) return code;
    const { wechatminicode, wechatmininickname } = CoreHelper.getQueryParamers();
    if (!wechatminicode) return undefined;
    CoreHelper.removeQueryParamers('wechatminicode');
    CoreHelper.removeQueryParamers('wechatmininickname');
    return fromMiniProgram(wechatminicode, wechatmininickname);
  }
}

export const AccountWechatPageModule = screenRoutes(AccountWechatPage, AuthorizeGuard);
