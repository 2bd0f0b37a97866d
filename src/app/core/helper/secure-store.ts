import { PluginHelper } from '~/platform/bridge/plugin-helper';

/** The phone's encrypted store, for what lets somebody in. A browser has none. */
export const SecureStore = {
  available: (): boolean => PluginHelper.isNativePlatform(),

  get: (key: string): Promise<string | undefined> =>
    PluginHelper.SecureStorage.get({ key }).then(
      ({ value }) => value,
      () => undefined, // how the store says that it holds nothing
    ),

  async set(key: string, value: string): Promise<void> {
    await PluginHelper.SecureStorage.set({ key, value });
  },

  remove: (key: string): Promise<void> =>
    PluginHelper.SecureStorage.remove({ key }).then(
      () => undefined,
      () => undefined,
    ),
};
