import { defineConfig } from 'vitest/config';

process.env['TZ'] = 'Asia/Shanghai'; // the browser's, too: tests write times as the server does

// What `ng test` adds to its own settings: on a busy machine the browser takes its time.
export default defineConfig({
  test: {
    testTimeout: 60_000,
    env: { VITEST_BROWSER_IFRAME_TIMEOUT: '300000' },
    browser: { connectTimeout: 300_000 },
  },
});
