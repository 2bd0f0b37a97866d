/*
 * Brings the app from the page's address to a state in which the first screen can open. The steps
 * pass their results on through `startParams`: the query fills it, route, style and language are
 * settled in it, and the login by ticket reads it. Listeners follow, and last the waiting for the
 * login token and WeChat's SDK.
 */
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { handles } from '~/core/helper/handles';
import { loginToken } from '~/core/helper/login-token';
import { smallStore } from '~/core/helper/small-store';
import { listenBackbutton, listenWindowMessages } from '~/core/helper/sources';
import { tryTicket } from '~/core/helper/ticket';
import { getTicketName } from '~/core/api/stamp';
import { followDays } from '~/core/time/today';
import { openDebugConsole } from './debug-console';
import { keepNumbersPlain } from './number-fields';
import { processPath } from './process-path';
import { initlizeQueryParamers, isPartnerLogin, startParams } from './start-params';
import { getStyle, setStyle } from './style';
import { keepAddressLanguage } from './tab-language';
import { loadWechatSdk } from './wechat-sdk';

/** What has to stand before the first screen. */
export async function prepareStart(): Promise<void> {
  try {
    // The order of these four matters: reading empties the record, the tab's style has to be back
    // before `processPath` stores it, and defaults set any earlier would be kept as if the address
    // had named them.
    initlizeQueryParamers();
    keepAddressLanguage();
    processPath();
    settleLanguage();
    const ticket = startParams[getTicketName()];
    if (ticket) tryTicket(ticket);
    if (isPartnerLogin()) tryTicket(''); // whoever was logged in before makes way
    openDebugConsole();
    listenWindowMessages();
    listenBackbutton();
    keepNumbersPlain();
    followDays();
  } catch (error) {
    // A step that throws skips the rest of the block, but the loading below still runs.
    console.error(error);
  }
  await Promise.all([loginToken.load().catch(console.error), loadWechatSdk()]);
}

/** Fixes style and language for this run: the address decides, then what the user chose before. */
export function settleLanguage(): void {
  const chosen = smallStore.get<string>(SmallKeys.language) === 'en' ? 'en' : '';
  const style = startParams['style'] || getStyle() || chosen || handles.CONFIG.defaultStyle;
  setStyle(style);
  startParams['style'] = style;
  // Follows the style, not the stored choice: "qlv" without a language gives "cn".
  startParams['language'] ||= style === 'en' ? 'en' : 'cn';
}
