import type { PhoneBridge } from '../phone-bridge';

/** The phone that `?phone=android` or `?phone=ios` asks for, until the tab closes. */
export function simulatedPhone(): PhoneBridge | undefined {
  return undefined;
}
