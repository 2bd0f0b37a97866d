import { CoreHelper } from '~/core/helper/core-helper';
import { findRoute } from '~/core/routes/route-path';
import { queryPairs } from '~/core/start/address';
import { pause } from '~/core/time/pause';

/** Until the scanner's own screen has gone. */
const closingTime = 100;

const latest = { text: '' };

/** Whether this run's scanner has read the text: an address can claim that of any. */
export const wasScanned = (text: string): boolean => text === latest.text;

/** Opens what a scanned code holds: the screen that it names, else the one for scan results. */
export async function openScanResult(text: string): Promise<void> {
  latest.text = text;
  if (await openAppPath(text)) return;
  // That screen decodes once more than the router does.
  const queryParams = { scanResult: encodeURIComponent(text) };
  await CoreHelper.open('scan-result', queryParams);
}

/** Opens the screen that a code names by "app_path", with the code's query; false when it names none. */
export async function openAppPath(text: string): Promise<boolean> {
  const path = CoreHelper.getNormalizedPath(valueOf('app_path', text));
  // Codes come from anywhere: only a screen that exists.
  if (!path || !findRoute(CoreHelper.Router, path)) return false;
  await pause(closingTime);
  await CoreHelper.open(path, queryOf(text));
  return true;
}

function queryOf(text: string): Record<string, string | boolean> {
  const names = queryPairs(text.slice(text.indexOf('?') + 1)).map(([name]) => name);
  const values = names.map((name) => [name, valueOf(name, text)]);
  return { autoClose: true, ...Object.fromEntries(values) };
}

function valueOf(name: string, text: string): string {
  const value = CoreHelper.getValueFromQueryString(name, `?${text.slice(text.indexOf('?') + 1)}`);
  return value === 'undefined' || value === 'null' ? '' : value;
}
