/*
 * Offers to bind the account of the host app, WeChat or DingTalk, to the user. The table gives for
 * each host its route, its request and its own test for being inside it; `offerBinding` asks the
 * server only when that test passes, and opens the route only after a yes.
 */
import type { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';

const kinds = {
  wechat: {
    route: 'account-wechat',
    method: 'ApiPasswordUrl-Wechat-Check',
    isHere: () => CoreHelper.isWechatH5() || CoreHelper.isWechatMini(),
    sdkType: () => (CoreHelper.isWechatMini() ? 'Mini' : ''),
  },
  dingtalk: {
    route: 'account-dingtalk',
    method: 'ApiPasswordUrl-DingTalk-Check',
    isHere: () => CoreHelper.isDingtalkH5(),
    sdkType: () => 'DingTalk',
  },
};

/** Inside such a host: asks whether to bind its account, when the server proposes it. */
export async function offerBinding(api: ApiService, kind: keyof typeof kinds): Promise<void> {
  const { route, method, isHere, sdkType } = kinds[kind];
  const start = CoreHelper.getQueryParamers()['path']?.toLowerCase();
  // Compares with the routes of both hosts, so a start at account-dingtalk also silences the
  // WeChat offer.
  const isBindingNow = Object.values(kinds).some((other) => other.route === start);
  if (isBindingNow || !isHere()) return;
  const reply = await api.getPromise(requestFor(method, { SdkType: sdkType() }));
  if (!reply.Status || !reply.Message) return;
  if (await CoreHelper.alert(reply.Message, true, '是', '否')) {
    await CoreHelper.open(route);
  }
}
