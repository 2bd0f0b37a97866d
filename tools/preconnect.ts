// Follows `npm run build`: browsers connect to the backend while the app's first file is still coming.
import { readFileSync, writeFileSync } from 'node:fs';
import { EnvironmentConfig } from '../src/environments/environment.shipped.ts';

const file = 'dist/app/www/index.html';
const origin = backendOrigin();
if (origin) {
  const link = `<link rel="preconnect" href="${origin}" crossorigin>`;
  const page = readFileSync(file, 'utf8');
  if (!page.includes('<link')) throw new Error(`${file} has no head to add to.`);
  writeFileSync(file, page.replace('<link', `${link}\n    <link`));
}

/** Nothing where only a browser can tell it: the backend then lies on the site's own address. */
function backendOrigin(): string | undefined {
  try {
    return new URL(EnvironmentConfig.getApiUrl()).origin;
  } catch {
    return undefined;
  }
}
