import { SmallKeys } from '~/core/catalogue/storage-keys';
import { handles } from './handles';
import { SecureStore } from './secure-store';
import { smallStore } from './small-store';

const key = SmallKeys.loginToken;

/**
 * The token that logs this device in without a password. The installed app keeps it in the phone's
 * secure store and reads it once at start, so that it is at hand at once. Elsewhere only test builds
 * remember it.
 */
export const loginToken = {
  value: undefined as string | undefined,

  async load(): Promise<void> {
    const plain = smallStore.get<string>(key);
    if (!SecureStore.available()) {
      loginToken.value = handles.CONFIG.mockProBuild ? plain : undefined;
      return;
    }
    // Earlier versions kept it in plain sight.
    if (plain) await SecureStore.set(key, plain);
    smallStore.set(key, null);
    loginToken.value = await SecureStore.get(key);
  },

  set(value: string | null): void {
    loginToken.value = value ?? undefined;
    if (SecureStore.available()) {
      const stored = value ? SecureStore.set(key, value) : SecureStore.remove(key);
      stored.catch((error) => console.error('loginToken', error));
    } else if (handles.CONFIG.mockProBuild) smallStore.set(key, value);
  },
};
