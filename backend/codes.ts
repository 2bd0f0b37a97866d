import { Refusal } from './methods.ts';
import type { Session } from './session.ts';

interface Code {
  text: string;
  usedFor: Set<string>;
}

const sent = (session: Session) => session.state('codes sent', () => new Map<string, Code>());

/** Sends a code: the last six digits of the number, so that whoever tries the app knows it. */
export function sendCode(session: Session, mobile: string): { SendInterval: number } {
  if (!/^1[3-9]\d{9}$/.test(mobile)) throw new Refusal('请输入正确的手机号');
  sent(session).set(mobile, { text: mobile.slice(-6), usedFor: new Set() });
  return { SendInterval: 60 };
}

/** Sends a code to an e-mail address: always 123456. */
export function sendMailCode(session: Session, email: string): { SendInterval: number } {
  if (!/^\S+@\S+\.\S+$/.test(email)) throw new Refusal('请输入正确的邮箱');
  sent(session).set(email, { text: '123456', usedFor: new Set() });
  return { SendInterval: 60 };
}

/**
 * Each code counts once for a purpose: the app registers and then logs in, or binds a device and a
 * number, with the same code.
 */
export function useCode(session: Session, mobile: string, text: string, purpose: string): void {
  const code = sent(session).get(mobile);
  if (!text || code?.text !== text || code.usedFor.has(purpose)) {
    throw new Refusal('验证码错误或已失效');
  }
  code.usedFor.add(purpose);
}
