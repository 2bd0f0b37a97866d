import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { untilClosed } from './back-from-app';
import { PayChannelType } from './pay-channel';

/**
 * Pays on the server's own page for phones, which leads back to the path. The installed app waits for its
 * end, a browser leaves for it; false when nothing can have been paid there.
 */
export async function payMobile(request: RequestEntity, path: string): Promise<boolean> {
  const address = payPageAddress(request, path);
  if (!CoreHelper.isApp()) {
    CoreHelper.redirect(address);
    return true;
  }
  if (CoreHelper.isIos) {
    return untilClosed((onBrowserClose) =>
      CoreHelper.openInAppBrowser(address, { onBrowserClose }),
    );
  }
  try {
    const { payResultCode } = (await CoreHelper.payH5Url(address)) ?? {};
    const { Type } = request.Data as { Type?: string };
    if (payResultCode && Number(Type) === PayChannelType.Ali)
      await CoreHelper.alert(getAliPayResultCodeMsg(payResultCode));
    return !isUnpaid(payResultCode);
  } catch (failure) {
    await CoreHelper.alert(failure);
    return false;
  }
}

/** The address holds the whole request. What a link brought along never repeats one of its names. */
export function payPageAddress(request: RequestEntity, path: string): string {
  const ticketName = CoreHelper.getTicketName();
  const ofPath = path.split(/[?&]/).slice(1);
  const taken = new Set([ticketName.toLowerCase(), 'path', 'openid']);
  for (const pair of ofPath) taken.add(pair.split('=')[0]!.toLowerCase());
  const fromLink = CoreHelper.getQueryParamers();
  const fields = Object.entries(request).filter(([, value]) => value !== undefined);
  const isFromLink = ([name, value]: [string, unknown]) => fromLink[name] === value;
  const ownFirst = [...fields].sort((a, b) => Number(isFromLink(a)) - Number(isFromLink(b)));
  const query = [
    `${encodeURIComponent(ticketName)}=${encodeURIComponent(CoreHelper.getTicket())}`,
    // The path's own parameters stand beside it.
    `path=${path.replace('?', '&')}`,
    `openid=${encodeURIComponent(WechatHelper.getOpenId())}`,
  ];
  for (const [name, value] of ownFirst) {
    if (taken.has(name.toLowerCase())) continue;
    taken.add(name.toLowerCase());
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    query.push(`${encodeURIComponent(name)}=${encodeURIComponent(text)}`);
  }
  return `${CoreHelper.getApiUrl()}/home/Pay?${query.join('&')}`;
}

const resultCodes: Record<string, string> = {
  '9000': '订单支付成功',
  '8000': '正在处理中，请稍后查询支付结果',
  '4000': '订单支付失败',
  '5000': '重复请求',
  '6001': '用户取消',
  '6002': '网络连接出错',
  '6004': '支付结果未知，请稍后查询',
};

/** The Alipay app itself says that the payment failed or was given up. */
export const isUnpaid = (code = ''): boolean => ['4000', '6001'].includes(code);

/** What a code of the Alipay app means. */
const getAliPayResultCodeMsg = (code: string): string => resultCodes[code] ?? `支付结果：${code}`;
