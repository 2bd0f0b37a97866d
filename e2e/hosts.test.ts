import type { Page, Request } from '@playwright/test';
import type {} from '../src/app/platform/bridge/simulated/simulated-phone';
import { fakeWechat } from '../src/app/platform/hosts/fake-wechat';
import { expect, login, shot, test } from './support';

const scanButton = (page: Page) => page.getByRole('button', { name: '扫一扫' });

/** Holds a code in front of the camera. */
async function hold(page: Page, content: string): Promise<void> {
  await expect(page.locator('app-qrscan .scan-bar')).toBeVisible();
  await page.evaluate(async (text) => {
    const phone = await window.phone!;
    while (!phone.isScanning) await new Promise((resolve) => setTimeout(resolve, 20));
    phone.scan(text);
  }, content);
}

/** Closes the scanner, which covers the app. */
const closeScanner = (page: Page) => page.evaluate(async () => (await window.phone!).back());

test('a scanned code opens the screen that it names, and a left scan nothing', async ({
  page,
  push,
}) => {
  await login(page, 'staff');
  await page.goto('/tabs/tab-tmc-home?phone=android');
  await scanButton(page).click();
  const scanner = page.locator('app-qrscan');
  await expect(scanner.locator('.scan-bar')).toBeVisible();
  await page.getByRole('button', { name: '手电筒' }).click();
  await shot(page, 'qrscan');
  await closeScanner(page);
  await expect(scanner).toBeHidden();
  await expect(page.locator('.qr-scanning')).toHaveCount(0);

  await scanButton(page).click();
  await page.waitForURL(/qrscan/);
  await closeScanner(page); // which has yet to open
  await expect(scanner).toBeHidden();
  expect(await page.evaluate(async () => (await window.phone!).isScanning)).toBe(false);

  await scanButton(page).click();
  await hold(page, 'https://m.example.com/?app_path=tmc-bulletin-list');
  await expect(page).toHaveURL(/\/tmc-bulletin-list\?.*autoClose=true/);
  await page.locator('app-tmc-bulletin-list').getByRole('button', { name: '返回' }).click();
  await expect(scanButton(page)).toBeVisible();

  await scanButton(page).click();
  await expect(scanner.locator('.scan-bar')).toBeVisible();
  await push({ Type: 'AccountMessage', Title: '新公告', Url: 'path://tmc-bulletin-list' });
  await page.locator('app-message').click();
  await closeScanner(page);
  await page.locator('app-tmc-bulletin-list').getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tab-tmc-home/); // the scan is over

  await scanButton(page).click();
  await hold(page, '提货码 a%26b?');
  await expect(page.locator('app-scan-result textarea')).toHaveValue('提货码 a%26b?');
});

test('a scanned code logs in on the own web site, a link never', async ({ page, baseURL }) => {
  const code = `${baseURL}/home/setidentity?key=1`;
  const logins: Request[] = [];
  page.on('request', (request) => request.url().startsWith(code) && logins.push(request));
  await login(page, 'staff');
  await page.goto('/tabs/tab-tmc-home?phone=android');
  await scanButton(page).click();
  await hold(page, code);
  await expect(page.locator('app-scan-result').getByText('李雨桐')).toBeVisible();
  await expect(page.getByText('在电脑网页上登录')).toBeVisible();
  await page.getByRole('button', { name: '允许登录' }).click();
  await expect(page.getByText('登录成功!')).toBeVisible();
  await page.getByRole('button', { name: '允许登录' }).click(); // once is enough
  await expect(page).toHaveURL(/tab-tmc-home$/);
  expect(logins).toHaveLength(1);

  for (const screen of ['scan-result', 'scan']) {
    await page.goto(`/${screen}?scanResult=${encodeURIComponent(code)}`);
    await expect(page.locator(`app-${screen} textarea`)).toHaveValue(code);
    await expect(page.getByText('允许登录')).toBeHidden();
  }
});

test('in the installed app the pages of strangers open in its browser alone', async ({
  page,
  push,
  replies,
}) => {
  const opened = () =>
    page.evaluate(async () =>
      (await window.phone!).calls
        .filter(({ method }) => method === 'open')
        .map(({ options }) => (options as { url: string }).url.split('?')[0]),
    );
  const url = 'https://stranger.example/';
  await login(page, 'staff');
  for (const link of [`open-url?url=${url}`, `iframe?url=${url}`, `scan?scanResult=${url}`]) {
    await page.goto(`/${link}${link.startsWith('open') ? '&phone=ios' : ''}`);
    await expect.poll(opened).toEqual([url]);
    await expect(page.getByText('网页已在浏览器中打开')).toBeVisible();
    await expect(page.locator('iframe')).toHaveCount(0);
  }
  await shot(page, 'stranger');
  await page.goto('/tabs/tab-tmc-home');
  await push({ Type: 'AccountMessage', Title: '中奖了', Url: url });
  await page.locator('app-message').click();
  await expect.poll(opened).toEqual([url]);
  await expect(page.locator('iframe')).toHaveCount(0);

  const parcel = { Url: `json://${JSON.stringify({ title: '查看物流', url })}` };
  await replies.set('MmsApiOrderUrl-Order-Detail', {
    Status: true,
    Data: { Id: '1', Expresses: [parcel] },
  });
  await page.goto('/mms-order-detail?id=1');
  await page.getByRole('button', { name: '查看物流' }).click();
  await expect.poll(opened).toEqual([url]);
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a camera that may not be used leads to the phone’s settings', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/tabs/tab-tmc-home?phone=ios');
  await page.evaluate(async () => (await window.phone!).change({ grants: false }));
  await scanButton(page).click();
  await page.getByRole('button', { name: '拒绝' }).click();
  await expect(page.getByText('您拒绝使用相机功能')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await scanButton(page).click();
  await page.getByRole('button', { name: '允许' }).click();
  const methods = () =>
    page.evaluate(async () => (await window.phone!).calls.map(({ method }) => method));
  await expect.poll(methods).toContain('open');
  expect(await methods()).not.toContain('scanBarcode');
});

test('messages go to whoever uses the phone now', async ({ page, requests }) => {
  const tickets = async () =>
    (await requests('ApiPasswordUrl-Push-Bind')).map(({ fields }) => fields['Ticket']);
  await login(page, 'staff');
  await page.goto('/tabs/tab-tmc-home?phone=android');
  await page.waitForFunction(() => localStorage.getItem('pushdevicetoken'));
  await page.reload();
  await expect(scanButton(page)).toBeVisible();
  await login(page, 'booker');
  await page.goto('/tabs/tab-tmc-home');
  await expect.poll(tickets).toEqual(['staff', 'booker']);
});

test('only the hidden taps open the developer options', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('isreadprivacy', 'true'));
  const options = page.locator('app-developer-options');
  await page.goto('/#/developer-options');
  await expect(page.locator('app-login')).toBeVisible();
  await expect(options).toHaveCount(0);
  await page.goto('/?path=developer-options');
  const title = page.locator('app-login ion-title');
  await expect(title).toBeVisible();
  await expect(options).toHaveCount(0);

  for (let tap = 0; tap <= 10; tap++) await title.click();
  await page.getByRole('button', { name: '是' }).click();
  await options.getByText('example.org').click();
  await page.getByRole('button', { name: '否' }).click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0); // HTTPS is no question here
  await shot(page, 'developer-options');
});

test.describe('without a network', () => {
  test.use({ noise: /^$|ERR_FAILED|ERR_INTERNET|网络|No network/ });

  test('an English user is told in English, until it is back', async ({ page }) => {
    await login(page, 'staff');
    await page.goto('/tabs/tab-tmc-home?phone=android&language=en');
    await expect(page.getByText('[en]').first()).toBeVisible(); // what the server translates
    await page.waitForLoadState('networkidle'); // else what is under way brings the help at once
    await page.route('**/*', (route) =>
      route.request().method() === 'POST' ? route.abort() : route.continue(),
    );
    await page.evaluate(async () => (await window.phone!).connect(false));
    await expect(page.getByText('No network. Please')).toBeVisible();
    await page.getByRole('tab').nth(1).click();
    await expect(page.getByText('There is no network!')).toBeVisible();
    await shot(page, 'offline-help');
    await page.unroute('**/*');
    await page.evaluate(async () => (await window.phone!).connect(true));
    await expect(page.locator('app-network-prompt')).toBeHidden();
  });
});

test.describe('in WeChat', () => {
  test.use({
    userAgent:
      'Mozilla/5.0 (iPad; CPU OS 18_7 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148 MicroMessenger/8.0.68(0x1800442b) NetType/WIFI Language/zh_CN',
  });
  const script = `window.wx = {
    ...(${fakeWechat})(() => true),
    miniProgram: { getEnv: (answer) => answer({ miniprogram: false }) },
    scanQRCode: ({ success }) => success({ resultStr: '提货码' }),
  }`;

  test('the app starts before WeChat’s script has come, and then scans', async ({ page }) => {
    const late = Promise.withResolvers<void>();
    await page.route('https://res.wx.qq.com/**', async (route) => {
      await late.promise;
      await route.fulfill({ contentType: 'text/javascript', body: script });
    });
    await login(page, 'staff');
    await page.goto('/tabs/tab-tmc-home', { waitUntil: 'commit' });
    await expect(page.getByRole('tab').first()).toBeVisible();
    await expect(scanButton(page)).toHaveCount(0);
    late.resolve();
    await scanButton(page).tap();
    await expect(page.locator('app-scan-result textarea')).toHaveValue('提货码');
  });
});
