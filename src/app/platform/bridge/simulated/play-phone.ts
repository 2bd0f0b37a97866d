/*
 * Swaps the shared bridge and host facts for those of a simulated phone and puts both back when
 * the running test finishes, so it must be called while a test runs.
 */
import { onTestFinished } from 'vitest';
import { hostInfo } from '~/core/helper/host-info';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { Phone, type PhoneState, type PhoneSystem } from './phone';
import { bridgeTo } from './simulated-phone';

/** For one test: the app runs installed on a phone of its own. */
export function playPhone(system: PhoneSystem, changes: Partial<PhoneState> = {}): Phone {
  const { bridge } = PluginHelper;
  // A copy is needed, because the assignment below changes the shared object in place.
  const info = { ...hostInfo };
  const phone = Phone.fresh(system, changes);
  PluginHelper.bridge = bridgeTo(system, phone);
  Object.assign(hostInfo, { host: 'app', system });
  onTestFinished(() => {
    PluginHelper.bridge = bridge;
    Object.assign(hostInfo, info);
  });
  return phone;
}
