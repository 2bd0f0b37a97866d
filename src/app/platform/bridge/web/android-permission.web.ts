/*
 * Answers permission questions in a browser without asking anyone: location counts as enabled and
 * rights as granted.
 */
import { WebPlugin } from '@capacitor/core';
import type { AndroidPermissionPlugin } from '../own-plugins';

/** The browser asks the user by itself, so every right counts as given. */
export class AndroidPermissionWeb extends WebPlugin implements AndroidPermissionPlugin {
  async checkLocationEnabled(): Promise<{ locationEnabled: boolean }> {
    return { locationEnabled: true };
  }

  async requestPermissions(options?: {
    names?: string[];
  }): Promise<Record<string, true>[] | undefined> {
    // The names ['camera'] give [{ camera: true }]; without options or names the result is
    // undefined, not an empty list.
    return options?.names?.map((name) => ({ [name]: true }));
  }

  async hasPermission(): Promise<boolean> {
    return true;
  }

  async checkPermission(): Promise<{ hasPermission: boolean }> {
    return { hasPermission: true };
  }

  async requestPermission(): Promise<{ hasPermission: boolean }> {
    return { hasPermission: true };
  }
}
