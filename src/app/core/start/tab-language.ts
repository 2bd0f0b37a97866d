import { tabStore } from '~/core/helper/small-store';
import { startParams } from './start-params';

const key = 'address-language';

/**
 * The style and language that an address names hold until the tab closes: the app's own addresses
 * leave the query out, so a reload and the way back from a pay page come without it.
 */
export function keepAddressLanguage(): void {
  const { style, language } = startParams;
  if (style || language) tabStore.set(key, { style, language });
  else Object.assign(startParams, tabStore.get(key, {}));
}

/** The user has chosen a language himself. */
export const forgetAddressLanguage = (): void => tabStore.set(key, null);
