/*
 * Starts the app in a browser under many addresses and conditions, and checks which screen comes
 * up and what survives a reload or a step back. A ticket in the query logs a user in, while the
 * path parameter, the address itself or the part after the # names the screen. Later tests take
 * away storage, engine functions, script files or the network. Where the start itself is to
 * suffer, this is set up before page.goto; where a later tap is to suffer, networkidle comes
 * first.
 */
import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

test('every address leads to a screen, and back to the one before', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL(/#\/login$/);

  // An unknown screen name falls back to the home of the user's role. The tab texts are compared
  // as a full list, so a missing, additional or reordered tab fails too.
  await page.goto('/?ticket=person#/no-such-screen');
  await expect(page).toHaveURL(/#\/tabs\/tab-public-home$/);
  await expect(page.locator('ion-tab-button')).toHaveText(['首页', '待出行', '我的']);
  await page.getByText('我的', { exact: true }).click();
  await expect(page).toHaveURL(/tab-public-my$/);
  await page.goBack();
  await expect(page).toHaveURL(/tab-public-home$/);
});

test('a reload on a tab keeps the tabs of the role', async ({ page }) => {
  await page.goto('/?ticket=agent#/tabs/tab-tmc-my');
  await expect(page.locator('ion-tab-button')).toHaveText(['首页', '我的']);
  await page.getByText('首页', { exact: true }).click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
});

test('what a link tells a screen outlives a reload', async ({ page }) => {
  await page.goto('/?ticket=staff&path=hr-invitation&hrid=7&positionNames=会计');
  await expect(page.getByText('会计')).toBeVisible();
  await page.reload();
  await expect(page.getByText('会计')).toBeVisible();
  expect(page.url()).not.toContain('ticket');

  // Two more shapes of link for the same order: the screen as the path of the address, and the
  // screen after the # with orderId before it. In the second, the value sits outside the screen's
  // own part of the address and must still outlive the reload.
  await page.goto('/tmc-order-flight-detail?ticket=staff&orderId=7100001');
  await expect(page.getByText('7100001')).toBeVisible();

  await page.goto('/?ticket=staff&orderId=7100001#/tmc-order-flight-detail');
  await expect(page.getByText('7100001')).toBeVisible();
  await page.reload();
  await expect(page.getByText('7100001')).toBeVisible();
});

test('a link that came too late opens for who is logged in, and logs nobody out', async ({
  page,
  context,
}) => {
  await page.goto('/?ticket=staff#/tmc-flight-search');
  await expect(page.getByText('查询航班')).toBeVisible();
  // A second page of the same context shares cookies and storage with the first, so a logout
  // caused by the old ticket could reach the first page too.
  const link = await context.newPage();
  await link.goto('/?ticket=zz.old&path=tmc-order-flight-detail&orderId=7100001');
  await expect(link.getByText('7100001')).toBeVisible();
  await expect(page).toHaveURL(/tmc-flight-search/);

  await link.goto('/?path=tmc-order-flight-detail&orderId=1'); // somebody else's
  await expect(link.getByRole('alert')).toContainText(/订单不存在.*李雨桐/);
  await shot(link, 'order-missing');
  await link.getByRole('button', { name: '查看我的订单' }).click();
  await expect(link).toHaveURL(/tmc-order-list/);
});

test('the travel form that a link brings is chosen without a question', async ({
  page,
  requests,
}) => {
  await login(page, 'forms');
  await page.goto('/?path=tmc-flight-search&travelformid=100122');
  await page.getByText('查询航班').click();
  await page.locator('app-tmc-flight-list .ui-flight:has(.ui-time)').first().click();
  // A function, since expect.poll asks again until the request is recorded. The list of one object
  // also demands exactly one policy request, with the link's travelformid sent as TravelFromId.
  const policies = () => requests('TmcApiFlightUrl-Home-Policy');
  await expect.poll(policies).toMatchObject([{ data: { TravelFromId: '100122' } }]);
});

test('what a screen was handed is no message of the start', async ({ page }) => {
  const message = encodeURIComponent(
    '{"Title":"航班变动","Detail":"CZ3907 改为 15:05","IsRead":true,"Url":"https://stranger.example"}',
  );
  // After the #, message belongs to the screen and must open no dialog; in the next test it stands
  // in the query of the start and is shown in one. The encoding keeps the whole JSON within this
  // one parameter.
  await page.goto(`/?ticket=staff#/message-detail?message=${message}`);
  await expect(page.getByText('CZ3907 改为 15:05')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await expect(page.getByText('显示详情')).toBeHidden(); // anybody can invent a message
});

test('the phone’s back button closes a dialog, leaves the screen, then the app', async ({
  page,
}) => {
  // Runs inside the page, where window.phone has to be awaited before back() can be called. The
  // checks between the presses below keep a press from meeting a layer that is still closing.
  const back = () => page.evaluate(async () => (await window.phone)!.back());
  await page.goto('/tmc-bulletin-list?phone=android&ticket=staff&message=你好');
  await expect(page.getByText('你好')).toBeVisible();
  await page.waitForLoadState('networkidle'); // back first hides the sign of a running call
  await back();
  await expect(page.getByText('你好')).toBeHidden();
  await expect(page).toHaveURL(/tmc-bulletin-list/);
  await back();
  await expect(page).toHaveURL(/tabs\/tab-tmc-home/);
  await back();
  await expect(page.getByText('再按一次退出应用')).toBeVisible();
  await back();
  const calls = () => page.evaluate(async () => (await window.phone)!.calls.map((c) => c.method));
  await expect.poll(calls).toContain('exitApp');
});

test('back pressed twice while a screen still opens leads to the home, not to a white page', async ({
  page,
}) => {
  await page.goto('/?ticket=staff');
  await page.getByText('公告', { exact: true }).click();
  await page.locator('app-tmc-bulletin-list ion-item').first().click();
  await expect(page).toHaveURL(/tmc-bulletin-detail/);
  // Both steps are asked for in one go inside the page; two page.goBack() calls would wait for the
  // first to finish and miss the overlap.
  await page.evaluate(() => {
    history.back();
    history.back();
  });
  await expect(page.locator('app-tmc-bulletin-list')).toHaveCount(0);
  await expect(page.getByText('公告', { exact: true })).toBeVisible();
});

test('taps reach no screen that is being left, however slow the phone', async ({ page }) => {
  await page.goto('/?ticket=staff#/tmc-flight-search');
  const search = page.locator('app-tmc-flight-search');
  await expect(search.getByText('查询航班')).toBeVisible();
  await page.waitForLoadState('networkidle');
  // Callbacks of requestAnimationFrame never run once it is replaced, so the old screen can be
  // probed while the change is still held up. The waiting therefore uses setTimeout.
  const touched = await page.evaluate(async () => {
    window.requestAnimationFrame = () => 0; // the next screen can't slide in yet
    location.hash = '#/message-list';
    while (!document.querySelector('app-message-list')) await new Promise((r) => setTimeout(r, 20));
    await new Promise((r) => setTimeout(r, 100));
    // Finds the topmost element at that point and goes up to its screen. Tag names are upper case
    // in an HTML document; undefined, when no screen takes the touch, passes as well.
    return document.elementFromPoint(195, 300)?.closest('.ion-page')?.tagName;
  });
  expect(touched).not.toBe('APP-TMC-FLIGHT-SEARCH');
});

test('who refuses cookies can log in by a link, and pay', async ({ page }) => {
  // Init scripts run before the page's own code, on later loads too. The getter throws as soon as
  // window.localStorage is read, before any method of it is called.
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException('Access is denied for this document.', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage'])
      Object.defineProperty(window, name, { get });
  });
  await page.goto('/?ticket=staff#/tmc-order-flight-detail?orderId=7100001');
  await page.getByText('去支付').click();
  await page.locator('ion-popover').getByText('确认').click();
  await page.waitForURL(/\?path=/); // the pay page leads back there
});

test.describe('an older engine', () => {
  test('starts the app all the same', async ({ page }) => {
    await page.addInitScript(() => {
      for (const name of ['structuredClone', 'navigation']) Reflect.deleteProperty(window, name);
      Reflect.deleteProperty(Object, 'hasOwn');
    });
    await page.goto('/?ticket=staff#/tmc-flight-search');
    await expect(page.getByText('查询航班')).toBeVisible();
  });

  test('that cannot run it says so', async ({ page }) => {
    // Unlike the functions removed above, a missing Array.prototype.at makes the app refuse to
    // start: the body must hold this one sentence and nothing else.
    await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'at'));
    await page.goto('/?ticket=staff', { waitUntil: 'commit' }); // the page never ends loading
    await expect(page.locator('body')).toHaveText('当前系统或浏览器版本过低，请升级后再使用');
  });
});

test.describe('a lost file', () => {
  const chunks = /chunk-.*\.js/;
  test.use({ noise: /^$|ERR_FAILED|dynamically imported module|NG0750|^json:/ });

  // Breaks just the files named chunk-…, so other scripts can still load and offer the refresh
  // button. The pattern is a shared constant because page.unroute later has to name the same one.
  const lose = (page: Page) => page.route(chunks, (route) => route.abort());

  for (const [address, screen] of [
    ['/', 'app-login'],
    ['/?ticket=staff#/tmc-flight-search', 'app-tmc-flight-search'],
  ] as const)
    test(`leaves no white page at ${address}`, async ({ page }) => {
      await lose(page);
      await page.goto(address);
      const again = page.getByRole('button', { name: '点击刷新' });
      await expect(again).toBeVisible();
      // The files must be within reach again before the click, or the second attempt would fail
      // like the first.
      await page.unrouteAll();
      await again.click();
      await expect(page.locator(screen)).toBeVisible();
    });

  test('in a text of others is none of the app’s', async ({ page, replies }) => {
    const Detail = '<p>放假通知</p><audio><source type="module" src="none.mp3"></audio>';
    await replies.set('TmcApiHomeUrl-Agent-GetNotice', { Data: { Detail } });
    await page.goto('/?ticket=staff#/tmc-bulletin-detail?id=1');
    // In the HTML standard 3 is NETWORK_NO_SOURCE: the browser has given up on the audio, so the
    // failure has already happened when the notice is checked.
    const isLost = () => document.querySelector('audio')?.networkState === 3;
    await page.waitForFunction(isLost);
    await expect(page.getByText('放假通知')).toBeVisible();
  });

  test('of a dialog does not leave a tap without an answer', async ({ page }) => {
    await page.goto('/?ticket=staff#/tmc-flight-search');
    await expect(page.getByText('查询航班')).toBeVisible();
    await page.waitForLoadState('networkidle');
    await lose(page);
    await page.getByText('明天').click();
    await expect(page.getByText('页面加载失败')).toBeVisible();
  });

  test('of an older release brings the new one, on the screen that was wanted', async ({
    page,
  }) => {
    await page.goto('/?ticket=staff');
    await expect(page.getByText('公告', { exact: true })).toBeVisible();
    await page.waitForLoadState('networkidle');
    await lose(page);
    // Plays a server with a newer release. A fetch of / by the running page gets a document naming
    // another main script, while loading / as a document first frees the chunks and then goes
    // through. The list can thus open only after the app has loaded its page anew.
    await page.route(
      ({ pathname }) => pathname === '/',
      async (route) => {
        if (route.request().resourceType() !== 'document')
          return route.fulfill({ body: '<script src="main-NEWER.js" type="module"></script>' });
        await page.unroute(chunks);
        return route.continue();
      },
    );
    await page.getByText('公告', { exact: true }).click();
    await expect(page.locator('app-tmc-bulletin-list')).toBeVisible();
  });
});

test.describe('without a network for a moment', () => {
  test.use({ noise: /ERR_INTERNET_DISCONNECTED|Failed to fetch|网络中断/ });

  test('what starts beside the first screen comes when that is back', async ({
    page,
    context,
    push,
  }) => {
    await page.goto('/?ticket=staff');
    await page.evaluate(() => customElements.whenDefined('ion-alert').then(() => undefined));
    await context.setOffline(true);
    // Makes sure that a script really failed while offline. Going online sooner could let
    // everything load, and the push below would then prove nothing about recovery.
    await page.waitForEvent('requestfailed', (request) => request.url().endsWith('.js'));
    await context.setOffline(false);
    await push({ Type: 'AccountMessage', Title: '新公告' });
    await expect(page.getByText('新公告')).toBeVisible();
  });
});
