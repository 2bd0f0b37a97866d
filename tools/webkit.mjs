// Names WebKit's driver in WEBKIT_DRIVER, unless somebody has named one: journeys in WebKit need it.
import { execSync } from 'node:child_process';

const search = 'command -v Xvfb >/dev/null && command -v WebKitWebDriver || true';

/** Its path; empty where it is not installed, or has no screen to draw on. */
export const findWebKit = () =>
  (process.env.WEBKIT_DRIVER ||= execSync(search, { encoding: 'utf8' }).trim());

findWebKit();
