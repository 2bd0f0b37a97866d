// Names the browsers that tests run in, unless somebody has: CHROME_BIN, and WEBKIT_DRIVER.
import { execSync } from 'node:child_process';

const find = (name, search) =>
  (process.env[name] ||= execSync(`${search} || true`, { encoding: 'utf8' }).trim());

/** Its path; empty where none is installed. The shell alone takes half the full browser's time. */
export const findChromium = () =>
  find('CHROME_BIN', 'command -v chromium-headless-shell || command -v chromium');

/** The path of its driver; empty where that or a screen to draw on is not installed. */
export const findWebKit = () =>
  find('WEBKIT_DRIVER', 'command -v Xvfb >/dev/null && command -v WebKitWebDriver');

findChromium();
findWebKit();
