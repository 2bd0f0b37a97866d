/*
 * Builds a bridge whose plugins are proxies: reading a plugin's name gives a proxy, and calling a
 * method on that waits for the phone and hands it the plugin's name, the method's name and the
 * arguments. The address or the tab's store decides whether there is such a phone.
 */
import { tabStore } from '~/core/helper/small-store';
import { barcodeScanner } from '../barcode-scanner';
import type { PackagedPlugins, PhoneBridge, PhonePlugins } from '../phone-bridge';
import { speech } from '../speech';
import { withOwn } from '../with-own';
import { bridgeFault } from './carried';
import type { Phone, PhoneSystem } from './phone';

declare global {
  interface Window {
    /** The simulated phone, for whoever plays its user: `(await phone).back()`. */
    phone?: Promise<Phone>;
  }
}

/** The phone that `?phone=android` or `?phone=ios` asks for, until the tab closes. */
export function simulatedPhone(): PhoneBridge | undefined {
  const wanted = new URLSearchParams(location.search).get('phone');
  // Without the parameter the tab's earlier choice stands; another value, such as "?phone=off",
  // replaces it and so ends the simulation.
  if (wanted !== null) tabStore.set('phone', wanted);
  const system = tabStore.get('phone');
  if (system !== 'android' && system !== 'ios') return undefined;
  window.phone = import('./phone').then(({ Phone }) => Phone.ofTab(system));
  return bridgeTo(system, window.phone);
}

/** The app's side of a simulated phone. */
export function bridgeTo(system: PhoneSystem, phone: Phone | Promise<Phone>): PhoneBridge {
  const plugin = (name: string) =>
    new Proxy(
      {},
      {
        get(_, method) {
          // Awaiting an object reads its "then"; without this the proxy would offer a function
          // there and the await would turn into a call on the phone.
          if (method === 'then') throw bridgeFault(`${name}: a plugin is no value for "await"`);
          return async (...options: unknown[]) =>
            (await phone).call(name, String(method), ...options);
        },
      },
    );
  const native = new Proxy({} as PhonePlugins & PackagedPlugins, {
    get: (_, name) => plugin(String(name)),
  });
  return {
    getPlatform: () => system,
    isNativePlatform: () => true,
    isPluginAvailable: () => true,
    convertFileSrc: (path) => path.replace(/^file:\/\//, `${location.origin}/_phone_file_`),
    plugins: withOwn<PhonePlugins>(native, {
      BarcodeScanner: barcodeScanner(native),
      TTS: speech(native),
    }),
  };
}
