/*
 * Keeps the plugin's values in localStorage, where they outlive a reload. A key that was never set
 * reads as null.
 */
import { WebPlugin } from '@capacitor/core';
import type { StoragePlugin } from '../bridge-plugins';

/**
 * The prefix keeps these entries apart from others of the same origin; changing it would orphan
 * values already stored.
 */
const stored = (key: string) => `phone-storage.${key}`;

export class StorageWeb extends WebPlugin implements StoragePlugin {
  async get({ key }: { key: string }): Promise<{ value: string | null }> {
    return { value: localStorage.getItem(stored(key)) };
  }

  async set({ key, value }: { key: string; value: string }): Promise<void> {
    localStorage.setItem(stored(key), value);
  }

  async remove({ key }: { key: string }): Promise<void> {
    localStorage.removeItem(stored(key));
  }
}
