import { SmallKeys } from '~/core/catalogue/storage-keys';
import { loginToken } from './login-token';
import { smallStore } from './small-store';

const isToken = (key: string) => key.toLowerCase() === SmallKeys.loginToken.toLowerCase();

/** A small value that outlives the run. Who reads a list or a record names what he takes when there is none. */
export function getStorage<T>(key: string): T | undefined;
export function getStorage<T>(key: string, none: T): T;
export function getStorage<T>(key: string, none?: T): T | undefined {
  return isToken(key) ? (loginToken.value as T | undefined) : smallStore.get(key, none);
}

/** null clears the value. */
export function setStorage(key: string, value: unknown): void {
  if (isToken(key)) loginToken.set(value ? String(value) : null);
  else smallStore.set(key, value);
}
