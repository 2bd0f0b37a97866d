/*
 * Checks which host `hostOf` reads from typical user agents.
 */
import { hostOf } from './host-info';

// The order of the patterns counts: the wxwork text also holds MicroMessenger. The last text has
// MiniProgram without MicroMessenger, so it stays a browser.
it.each([
  ['MicroMessenger/8.0.68(0x1800442b) NetType/WIFI Language/zh_CN', 'wechat'],
  ['MicroMessenger/8.0.68(0x1800442b) Language/zh_CN miniProgram/wx4e4ed37286c816c2', 'wechatMini'],
  ['wxwork/5.0.8 MicroMessenger/7.0.1 Language/zh ColorScheme/Light', 'wechatWork'],
  ['AliApp(DingTalk/8.1.11) com.alibaba.android.rimet/51255538', 'dingtalk'],
  ['Safari/537.36 Lark/7.20.5 LarkLocale/zh_CN ChannelName/Feishu', 'lark'],
  ['AliApp(AP/10.8.36.8000) AlipayClient/10.8.36.8000 MiniProgram APXWebView', 'browser'],
])('%s is %s', (userAgent, host) => expect(hostOf(userAgent)).toBe(host));
