/*
 * Follows an order from its pay button to what the screens show afterwards: paid, given up,
 * refused, unconfirmed or cut off by a login. The hook opens a flight order with phone=android on
 * the page fixture, and the browser tests open a second page in the same context, which shares
 * cookies and local storage but not that parameter. What a test proves is mostly a pair: the state
 * of the pay button and the number of payment requests sent.
 */
import type { Page } from '@playwright/test';
import type {} from '../src/app/platform/bridge/simulated/simulated-phone';
import { expect, login, test } from './support';

const create = 'TmcApiOrderUrl-Pay-Create';
const detail = (page: Page) => page.locator('app-tmc-order-flight-detail');

/** Opens the order that waits for its payment, in the installed app. */
test.beforeEach(async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/tmc-order-flight-detail?orderId=7100001&phone=android');
});

/**
 * The page must already show an order detail with its pay button. It returns once the confirmation
 * is clicked, before an outcome is known, so callers have to wait for the result themselves.
 */
async function pay(page: Page, way: string): Promise<void> {
  await detail(page).getByText('去支付').click();
  await page.locator('ion-popover').getByText(way).click();
  await page.locator('ion-popover').getByText('确认').click();
}

/** Reads what the app says, and closes it. */
async function answered(page: Page, text: string): Promise<void> {
  // The text picks out the expected alert, so another one is not dismissed by mistake. Waiting for
  // it to vanish keeps its overlay from catching the next click.
  const alert = page.locator('ion-alert').filter({ hasText: text });
  await alert.getByText('确定').click();
  await expect(alert).toHaveCount(0);
}

test('a paid order is paid once, and shows at once what becomes of its ticket', async ({
  page,
  requests,
}) => {
  // Both steps are double clicked on purpose: two quick clicks may open one popover and send one
  // payment request, which the last line counts.
  await detail(page).getByText('去支付').dblclick();
  await expect(page.locator('ion-popover')).toHaveCount(1);
  await page.locator('ion-popover').getByText('确认').dblclick();
  await answered(page, '订单支付成功');
  await expect(detail(page).locator('.status')).toContainText(/出票中|已出票/);
  await expect(detail(page).getByText('去支付')).toHaveCount(0);
  expect(await requests(create)).toHaveLength(1);
});

test('a payment that is given up or refused leaves the order to be paid', async ({
  page,
  replies,
  requests,
}) => {
  await detail(page).getByText('去支付').click();
  await page.locator('ion-popover').getByText('取消').click();
  await expect(detail(page).getByText('去支付')).toBeEnabled();
  expect(await requests(create)).toEqual([]);

  // From here on the simulated phone answers Ali.pay as if the user had stopped. The payment is
  // still created on the server first, hence one request, and yet the order stays payable.
  await page.evaluate(async () => {
    const value = { resultStatus: '6001', memo: '用户中途取消', result: '' };
    (await window.phone!).change({ outcomes: { 'Ali.pay': { value } } });
  });
  await pay(page, '支付宝');
  await expect.poll(() => requests(create)).toHaveLength(1);
  await expect(detail(page).getByText('去支付')).toBeEnabled();

  // This time the refusal comes from the server when the payment is created, so its message has to
  // reach the user in an alert.
  await replies.set(create, { Status: false, Message: '账户余额不足' });
  await pay(page, '支付宝');
  await answered(page, '账户余额不足');
  await expect(detail(page).getByText('去支付')).toBeEnabled();
  await expect(detail(page).locator('.status')).toContainText('预订成功');
});

test('a pay page that closes without a payment is not taken for one', async ({ page }) => {
  await page.evaluate(() => {
    // The original is kept because hurried would otherwise end up calling itself. A delay of
    // exactly 3000 becomes 100, others pass unchanged, so 500 stays 500. It has to be in place
    // before pay, as timers already set are not affected.
    const wait = window.setTimeout;
    const hurried = (run: () => void, ms?: number) => wait(run, ms === 3000 ? 100 : ms);
    window.setTimeout = hurried as typeof setTimeout; // the app asks every three seconds
  });
  await pay(page, '快捷支付');
  await page.frameLocator('iframe').getByText('确认支付').waitFor();
  await page.locator('ion-modal app-back-button').click();
  await answered(page, '支付结果尚未确认');
  await expect(detail(page).getByText('去支付')).toBeEnabled();
});

test('the bank’s page has a way back in a browser, too', async ({ context }) => {
  const browser = await context.newPage();
  await browser.goto('/#/tmc-order-flight-detail?orderId=7100001');
  await pay(browser, '工商银行');
  const bank = browser.locator('ion-modal');
  await bank.frameLocator('iframe').getByText('确认支付').waitFor();
  await bank.locator('app-back-button').click();
  await expect(bank).toHaveCount(0);
});

test('who has paid on the page for phones comes back to the orders of the product', async ({
  context,
}) => {
  const browser = await context.newPage();
  await browser.goto('/#/tabs/tab-public-home'); // a private journey of an employee
  await browser.goto('/#/public-order-train-detail?orderId=7100046');
  // tap works only in a context with touch enabled; Playwright throws without it.
  await browser.getByText('去支付').tap();
  await browser.locator('ion-popover').getByText('确认').click();
  await expect(browser).toHaveURL(/#\/public-order-list\?tabId=2$/);
  await expect(browser.locator('app-public-order-list')).toContainText('G7369');
  await expect(browser.getByText('去支付')).toHaveCount(0);
});

test('who has to log in again finds no payment over the login', async ({ page, replies }) => {
  await detail(page).getByText('去支付').click();
  await expect(page.locator('ion-popover')).toContainText('请选择支付方式');
  const ended = { Status: false, Code: 'NoLogin', Message: '登录已过期' };
  // The reply is replaced after the popover is open, so that the session ends under an open
  // payment and the popover has something to outlive.
  await replies.set('TmcApiOrderUrl-Order-Detail', ended); // it is asked for every three seconds
  await expect(page).toHaveURL(/login/);
  await expect(page.locator('ion-popover', { hasText: '请选择支付方式' })).toHaveCount(0);
});
