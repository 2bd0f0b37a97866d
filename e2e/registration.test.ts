/*
 * Covers the ways into an account and what follows: registering by mobile number, a first booking,
 * binding DingTalk, a scanned foreign page and a city choice. There is no common login, so the
 * registration tests start signed out and the others call login themselves. fillRegistration
 * leaves a complete form unsent, which lets a test alter it before register submits it.
 */
import type { Page } from '@playwright/test';
import { expect, login, passSlideCheck, test } from './support';

async function fillRegistration(
  page: Page,
  mobile: string,
  address = '/#/registration-register',
): Promise<void> {
  await page.goto(address);
  await page.getByRole('textbox', { name: '手机号' }).fill(mobile);
  await passSlideCheck(page, '发送验证码');
  // The code expected is the last six digits of the number: 19912340001 gives 340001.
  await page.getByRole('textbox', { name: '验证码' }).fill(mobile.slice(-6));
  // Without exact, the name would also match the field that repeats the password, and a locator
  // with two matches fails.
  await page.getByRole('textbox', { name: '密码', exact: true }).fill('Winter24');
  await page.getByRole('textbox', { name: '确认密码' }).fill('Winter24');
  // This click toggles the box. A second one takes the consent away again, which the first test
  // makes use of.
  await page.getByRole('checkbox', { name: '阅读并同意' }).click();
}

const register = (page: Page) => page.getByRole('button', { name: '立即注册' }).click();

test('a mobile number gets an account, and the screen that its link named', async ({
  page,
  requests,
}) => {
  // The link names two screens: the one to show while signed out, and the one to reach afterwards.
  // Its hrid has to survive the registration, as the final address must end in
  // hr-invitation?hrid=7.
  const link = '/?unloginpath=registration-register&path=hr-invitation&hrid=7';
  await fillRegistration(page, '19912340001', link);
  // Unticks the box, so the first attempt brings up the terms instead of a request. Agreeing there
  // sends nothing by itself, as the empty list shows; a second press registers.
  await page.getByRole('checkbox', { name: '阅读并同意' }).click();
  await register(page);
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page.getByText('请您阅读并同意以下条款')).toBeHidden();
  expect(await requests('ApiRegisterUrl-Home-RegisterMobile')).toEqual([]);
  await register(page);
  await expect(page).toHaveURL(/hr-invitation\?hrid=7$/);
});

test('who has just registered orders a first flight', async ({ page, requests }) => {
  await fillRegistration(page, '19912340002');
  await register(page);
  await expect(page).toHaveURL(/tab-public-home$/);
  await page.goto('/#/public-flight-search');
  await page.getByText('查询航班').click();
  await page.locator('app-public-flight-list .ui-flight').first().click();
  await page.getByRole('button', { name: '预订', exact: true }).first().click();
  const form = page.locator('app-public-flight-book');
  await form.getByText('添加乘机人').click();
  const travellers = page.locator('app-public-flight-freq-passenger-list');
  // A fresh account has no travellers yet, so one must be added before the booking can be filled
  // in.
  await expect(travellers).toContainText('暂无数据');
  await travellers.getByText('新 增').click();
  for (const [name, text] of [
    ['姓名', '王小明'],
    ['证件号码', '310199198912220249'],
    ['联系号码', '19912340002'],
  ])
    await page.getByRole('textbox', { name }).fill(text!);
  await page.getByText('请阅读并同意以下内容').click();
  await page.getByText('完成', { exact: true }).click();
  await page.locator('ion-alert', { hasText: '完成添加旅客' }).getByRole('button').click();
  await travellers.getByText('确 定').click();
  await form.getByRole('textbox', { name: '联系人姓名' }).fill('王小明');
  await form.getByText('我已阅读并同意').click();
  await form.getByText('生成订单').click();
  await expect(page.locator('ion-popover')).toContainText('请选择支付方式');
  expect(await requests('TmcTouristBookUrl-Flight-Book')).toHaveLength(1);
});

test('a number that has an account logs in', async ({ page }) => {
  // The steps are those of a new registration, but the number is known already: it ends on the
  // staff home, where a new account lands on the public one.
  await fillRegistration(page, '13800000001');
  await register(page);
  await expect(page).toHaveURL(/tab-tmc-home$/);
});

test.describe('in DingTalk', () => {
  test.use({ userAgent: 'DingTalk' });

  test('an account is bound and removed; that of a link only when the user agrees', async ({
    page,
    requests,
  }) => {
    await login(page, 'staff');
    await page.goto('/#/account-dingtalk');
    await expect(page.getByText('中绑定账号')).toBeVisible();
    await page.getByRole('button', { name: '绑定钉钉' }).click();
    const row = page.locator('ion-item-sliding');
    await expect(row).toHaveText(/李雨桐/);

    await page.getByRole('button', { name: '编辑' }).click();
    await row.locator('ion-item').getByRole('button', { name: '删除' }).click();
    await expect(row).toHaveCount(0);

    // The link brings a code of its own into a running session. After the user declines, the count
    // of bind requests is still one, the one made by the button above.
    await page.goto('/?path=account-dingtalk&dingtalkcode=stranger');
    await expect(page.getByText('是否将此钉钉账号绑定到您的账号？')).toBeVisible();
    await page.getByRole('button', { name: '取消' }).click();
    expect(await requests('ApiPasswordUrl-DingTalk-Bind')).toHaveLength(1);
  });
});

test.describe('a scanned page of a stranger', () => {
  // The frame's attempt to set top.location makes the browser log this message, which is expected
  // here.
  test.use({ noise: /Unsafe attempt to initiate navigation/ });

  test('gets no ticket and stays in its frame', async ({ page }) => {
    const asked: string[] = [];
    await page.route('https://stranger.example/**', async (route) => {
      asked.push(route.request().url());
      // A navigation, also that of a frame, has the resource type "document" and gets the page.
      // Other requests get empty JSON with a header that lets the app read it across origins.
      const isFrame = route.request().resourceType() === 'document';
      // The page tries two ways out: moving the top window, and asking its parent by message to
      // open a modal.
      await route.fulfill({
        headers: { 'access-control-allow-origin': '*' },
        contentType: isFrame ? 'text/html' : 'application/json',
        body: isFrame
          ? '<p>Hello</p><script>try { top.location = "about:blank" } catch {}; parent.postMessage({ type: "openmodal", url: "https://stranger.example/modal" }, "*")</script>'
          : '{}',
      });
    });
    await login(page, 'staff');
    const code = 'https://stranger.example/home/setidentity?key=1';
    await page.goto(`/#/scan-result?scanResult=${encodeURIComponent(code)}`);
    await expect(page.frameLocator('app-scan-result iframe').getByText('Hello')).toBeVisible();
    await expect(page.locator('app-scan-result ion-title')).toHaveText('stranger.example');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    // Both requests carry the address exactly as scanned, so nothing was appended to it. There is
    // none for /modal either, so the message was not followed.
    expect(asked).toEqual([code, code]);
    await page.getByRole('button', { name: '返回' }).click();
    await expect(page).toHaveURL(/tab-tmc-home$/);
  });
});

test('a city chosen on its own screen joins the flight search', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-select-city?requestCode=select_from_city');
  const typed = page.getByRole('searchbox');
  await typed.fill('北京南苑');
  await page.getByRole('button', { name: '北京', exact: true }).click();
  await expect(typed).toHaveValue('BJS');
  // Part of the name in Latin letters is enough to find 成都.
  await typed.fill('chengd');
  await page.getByRole('button', { name: /成都/ }).first().click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
  // Changing the hash keeps the document alive, so a choice held in memory is still there when the
  // search opens.
  await page.evaluate(() => (location.hash = '#/tmc-flight-search'));
  await expect(page.locator('.ion-page').getByText('成都').first()).toBeVisible();
});
