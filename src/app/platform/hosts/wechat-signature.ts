/*
 * Has the backend sign a page address, and lists the functions that WeChat is asked to open to
 * that page. `WechatHelper` chooses the address, passes signature and list together to the SDK's
 * `config`, and keeps the signature until it is refused. Nothing is kept here: each call posts a
 * new request.
 */
import { copyStartQuery, wholeQuery } from '~/core/api/stamp';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';

/** Proves to WeChat that a page is ours. */
export interface WechatSignature {
  appid: string;
  timestamp: number | string;
  noncestr: string;
  signature: string;
}

/** What a page may use of WeChat once it is signed. */
export const jsApiList = [
  ...['updateAppMessageShareData', 'updateTimelineShareData', 'onMenuShareTimeline'],
  ...['onMenuShareAppMessage', 'onMenuShareQQ', 'onMenuShareWeibo', 'onMenuShareQZone'],
  ...['startRecord', 'stopRecord', 'onVoiceRecordEnd', 'playVoice', 'pauseVoice', 'stopVoice'],
  ...['onVoicePlayEnd', 'uploadVoice', 'downloadVoice', 'chooseImage', 'previewImage'],
  ...['uploadImage', 'downloadImage', 'translateVoice', 'getNetworkType', 'openLocation'],
  ...['getLocation', 'hideOptionMenu', 'showOptionMenu', 'hideMenuItems', 'showMenuItems'],
  ...['hideAllNonBaseMenuItem', 'showAllNonBaseMenuItem', 'closeWindow', 'scanQRCode'],
  ...['chooseWXPay', 'openProductSpecificView', 'addCard', 'chooseCard', 'openCard'],
];

/** Has the backend sign a page's address, without what stands behind its "#". */
export async function signPage(address: string): Promise<WechatSignature> {
  const url = `${CoreHelper.getApiUrl()}/Home/WechatJsSdk`;
  const page = { Url: btoa(address.split('#')[0]!) };
  const request = requestFor('ApiPasswordUrl-wechat-jssdk', page, { Url: url });
  copyStartQuery(request, wholeQuery);
  const reply = await CoreHelper.postData<ResponseEntity<WechatSignature>>(url, request);
  // A success without data counts as a failure, too.
  if (reply.Status && reply.Data) return reply.Data;
  throw reply.Message || reply.Code || ' WechatJsSdk 接口异常';
}
