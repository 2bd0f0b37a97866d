import { execFileSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

const page = '<head><link rel="icon"></head>';
const settings = 'src/environments/environment.shipped.ts';

test.each([
  ["'https://api.example.org/v1'", 'href="https://api.example.org"'],
  ['location.origin', page],
])('the page built for a backend at %s', (address, expected) => {
  const folder = mkdtempSync(join(tmpdir(), 'build-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const index = join(folder, 'dist/app/www/index.html');
  mkdirSync(join(index, '..'), { recursive: true });
  writeFileSync(index, page);
  writeFileSync(join(folder, 'package.json'), '{ "type": "module" }');
  for (const file of [settings, 'tools/preconnect.ts']) cpSync(file, join(folder, file));
  const text = readFileSync(settings, 'utf8').replace("hostUrl('api')", address);
  writeFileSync(join(folder, settings), text);
  execFileSync('node', ['tools/preconnect.ts'], { cwd: folder });
  expect(readFileSync(index, 'utf8')).toContain(expected);
});
