/*
 * Drives the screens that show a web page inside the app, app-open-url and app-iframe, and checks
 * how such a page is titled, reloaded, closed and kept out. The first two tests embed pages under
 * baseURL, while the last one answers for a foreign host itself through a route. A staff login
 * runs before each test, so the hash addresses are opened within a session.
 */
import { expect, login, shot, test } from './support';

test.beforeEach(({ page }) => login(page, 'staff'));

/**
 * The address is encoded twice because it travels as a parameter inside the hash: "/" becomes %2F
 * and then %252F, so one decoding still leaves a text without a bare slash or "&". A missing
 * baseURL would end up in it as the word "undefined".
 */
const address = (path: string, baseURL?: string) =>
  encodeURIComponent(encodeURIComponent(`${baseURL}${path}`));

test('a page as a screen is left by its exit only', async ({ page, baseURL }) => {
  await page.goto('/#/tmc-bulletin-list');
  await expect(page.locator('ion-item').first()).toBeVisible();
  await page.goto(
    `/#/open-url?title=${encodeURI('指南')}&url=${address('/pages/notice', baseURL)}`,
  );
  const frame = page.locator('app-open-url iframe');
  await expect(page.frameLocator('iframe').getByText('退改规则')).toBeVisible();
  await expect(page.locator('app-open-url ion-title')).toHaveText('指南');
  await shot(page, 'open-url');

  // Read before the reload, since the src changes with it: the first one carries opentype=iframe,
  // the later one v_v with digits.
  const before = await frame.getAttribute('src');
  await page.getByRole('button', { name: '更多' }).click();
  await page.getByText('重新加载页面').click();
  await expect(frame).toHaveAttribute('src', /v_v=\d+/);
  expect(before).toContain('opentype=iframe');

  await page.getByRole('button', { name: '关闭' }).click();
  await expect(frame).toBeHidden();
});

test('a page opens another one and downloads a file', async ({ page, baseURL }) => {
  await page.goto(`/#/iframe?url=${encodeURIComponent(`${baseURL}/pages/actions`)}`);
  const actions = page.frameLocator('app-iframe iframe');
  await actions.getByText('打开页面').click();
  const modal = page.locator('ion-modal');
  await expect(modal.frameLocator('iframe').getByText('退改规则')).toBeVisible();
  await modal.locator('app-back-button ion-button').click(); // the page answers that it may close
  await expect(modal).toBeHidden();

  // The wait begins before the click and is awaited after it. A download that starts before anyone
  // listens would be missed, and awaiting here would keep the click from happening.
  const download = page.waitForEvent('download');
  await actions.getByText('下载').click();
  expect((await download).suggestedFilename()).toBe('logo.svg');
  await expect(modal.getByText('logo.svg下载完成')).toBeVisible();
  await shot(page, 'downloads');
  await modal.locator('app-back-button ion-button').click();
  await expect(modal).toBeHidden();
});

test('an address that would run code in the app shows nothing', async ({ page }) => {
  await page.goto('/#/iframe?url=javascript:document.title=1');
  // A count of zero also holds while nothing has been drawn, so the screen must be there before
  // the missing iframe proves anything.
  await expect(page.locator('app-iframe')).toBeAttached();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a stranger’s page passes for no screen of the app: its site stands above it', async ({
  page,
  push,
}) => {
  const url = 'https://stranger.example/';
  await page.route(`${url}**`, (route) => route.fulfill({ body: '登录已过期' }));
  // The second link asks for a hidden title and offers one of its own, yet the host name is
  // expected above the page in both cases.
  for (const link of [`iframe?url=${url}`, `open-url?isHideTitle=true&title=登录&url=${url}`]) {
    await page.goto(`/#/${link}`);
    await expect(page.locator('ion-title', { hasText: 'stranger.example' })).toBeVisible();
    await page.goto('/#/tabs/tab-tmc-home');
  }
  await push({ Type: 'AccountMessage', Title: '中奖了', Url: `json://{"url":"${url}"}` });
  await page.locator('app-message').click();
  await expect(page.locator('ion-modal ion-title')).toHaveText('stranger.example');
  await shot(page, 'stranger-framed');
});
