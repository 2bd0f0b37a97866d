import { registerPlugin } from '@capacitor/core';

/** The phone's own key store: values lie encrypted outside the web view. */
interface KeyStorePlugin {
  get(options: { key: string }): Promise<{ value: string | null }>;
  set(options: { key: string; value: string }): Promise<void>;
  remove(options: { key: string }): Promise<void>;
}

export interface SecureStore {
  /** False in a browser, which has no such store. */
  available(): boolean;
  get(key: string): Promise<string | undefined>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}
