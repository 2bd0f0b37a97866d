import { startParams } from './start-params';

const key = 'address-language';

/**
 * The style and language that an address names hold until the tab closes: the app's own addresses
 * leave the query out, so a reload and the way back from a pay page come without it.
 */
export function keepAddressLanguage(): void {
  const { style, language } = startParams;
  try {
    if (style || language) sessionStorage.setItem(key, JSON.stringify({ style, language }));
    else Object.assign(startParams, JSON.parse(sessionStorage.getItem(key) ?? '{}'));
  } catch (error) {
    console.error(error); // a barred store: they hold for this run
  }
}

/** The user has chosen a language himself. */
export function forgetAddressLanguage(): void {
  try {
    sessionStorage.removeItem(key);
  } catch (error) {
    console.error(error);
  }
}
