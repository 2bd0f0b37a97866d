import { hostInfo } from '~/core/helper/host-info';

/** The SMS with which the railway wants a traveller to prove his mobile. */
export interface SmsInstruction {
  /** What the user is told. */
  readonly text: string;
  /** What he sends to 12306. */
  readonly body: string;
}

/**
 * The SMS that a refusal asks for: "13800001234-1234/13900001234-5678", or a sentence with a mobile, a
 * code and 12306. Any other message speaks for itself.
 */
export function smsInstruction(message = ''): SmsInstruction | undefined {
  const pairs = [...message.matchAll(/(?:^|\D)(1\d{10})-(\w+)/g)];
  if (pairs.length) {
    const lines = pairs.map(
      ([, mobile, code]) =>
        `使用手机号${mobile},发送验证码${code}到12306进行手机身份验证(验证码30分钟内有效)`,
    );
    return { text: lines.join('\r\n'), body: pairs.at(-1)![2]! };
  }
  const runs: string[] = message.match(/\d+/g) ?? [];
  const mobile = runs.find((run) => /^1\d{10}$/.test(run));
  const body = runs.find((run) => run !== mobile && run !== '12306');
  if (!message.includes('发') || !runs.includes('12306') || !mobile || !body) return undefined;
  return { text: `请使用${mobile}发短信${body}到12306`, body };
}

export const smsLink = (body: string, isIos: boolean): string =>
  `sms:12306${isIos ? '&' : '?'}body=${encodeURIComponent(body)}`;

/** Opens the phone's messages with an SMS to the railway. */
export function openSms(body: string): void {
  window.open(smsLink(body, hostInfo.system === 'ios'), '_self');
}
