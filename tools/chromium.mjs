// Names Chromium in CHROME_BIN, where the unit tests look for it, unless somebody has named one.
import { execSync } from 'node:child_process';

const search = 'command -v chromium-headless-shell || command -v chromium || true';

/** Its path; empty where none is installed. The shell alone takes half the full browser's time. */
export const findChromium = () =>
  (process.env.CHROME_BIN ||= execSync(search, { encoding: 'utf8' }).trim());

findChromium();
