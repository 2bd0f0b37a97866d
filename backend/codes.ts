import { Refusal } from './methods.ts';
import type { Session } from './session.ts';

const sent = (session: Session) => session.state('codes sent', () => new Map<string, string>());

/** Sends a code: the last six digits of the number, so that whoever tries the app knows it. */
export function sendCode(session: Session, mobile: string): { SendInterval: number } {
  if (!/^1[3-9]\d{9}$/.test(mobile)) throw new Refusal('请输入正确的手机号');
  sent(session).set(mobile, mobile.slice(-6));
  return { SendInterval: 60 };
}

/** Each code counts once. */
export function useCode(session: Session, mobile: string, code: string): void {
  if (!code || sent(session).get(mobile) !== code) throw new Refusal('验证码错误或已失效');
  sent(session).delete(mobile);
}
