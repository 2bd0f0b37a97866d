// Follows `npm run build`: browsers connect to the backend while the app's first file is still coming.
import { readFileSync, writeFileSync } from 'node:fs';
import { EnvironmentConfig } from '../src/environments/environment.shipped.ts';

const file = 'dist/app/browser/index.html';
const { origin } = new URL(EnvironmentConfig.getApiUrl());
const link = `<link rel="preconnect" href="${origin}" crossorigin>`;
const page = readFileSync(file, 'utf8');
if (!page.includes('<link')) throw new Error(`${file} has no head to add to.`);
writeFileSync(file, page.replace('<link', `${link}\n    <link`));
