import { CoreHelper } from '~/core/helper/core-helper';
import { findRoute } from '~/core/routes/route-path';
import { queryPairs } from '~/core/start/address';

/** Until the scanner's own screen has closed. */
const closingTime = 100;

/**
 * Opens what a scanned code holds: a screen of the app that it names by "app_path", with the code's
 * query; any other text on the screen for scan results.
 */
export async function openScanResult(text: string): Promise<void> {
  if (!text) return;
  const target = appPathOf(text);
  if (target) {
    await new Promise((resolve) => setTimeout(resolve, closingTime));
    await CoreHelper.go(CoreHelper.getRoutePath(target), { queryParams: queryOf(text) });
  } else {
    await CoreHelper.go(CoreHelper.getRoutePath('scan-result'), {
      queryParams: { scanResult: text },
    });
  }
}

/** The screen that the text names; codes come from anywhere, so only one that exists. */
function appPathOf(text: string): string | undefined {
  if (!/app_path/i.test(text)) return undefined;
  const path = CoreHelper.getNormalizedPath(valueOf('app_path', text));
  return path && findRoute(CoreHelper.Router, path) ? path : undefined;
}

function queryOf(text: string): Record<string, string | boolean> {
  const query = text.slice(text.indexOf('?') + 1);
  const names = queryPairs(query).map(([name]) => name);
  return {
    autoClose: true,
    ...Object.fromEntries(names.map((name) => [name, valueOf(name, text)])),
  };
}

function valueOf(name: string, text: string): string {
  const value = CoreHelper.getValueFromQueryString(name, `?${text.slice(text.indexOf('?') + 1)}`);
  return value === 'undefined' || value === 'null' ? '' : value;
}
