import { SmallKeys } from '~/core/catalogue/storage-keys';
import { smallStore } from '~/core/helper/small-store';
import { startParams } from './start-params';

/** "" for the default screens, "en", "df" or "qlv" for their variants. */
export const getStyle = (): string => smallStore.get(SmallKeys.style, '');

export function setStyle(style: string): void {
  smallStore.set(SmallKeys.style, style);
}

/** "en" or "cn". */
export const getLanguage = (): string =>
  startParams['language'] || smallStore.get(SmallKeys.language, '') || 'cn';
