import type { Locator, Page } from '@playwright/test';
import { expect, logIn, openLogin, shot, test, typeAccount } from './support';

const book = 'TmcApiBookUrl-Flight-Book';

/** The screen in front: the others stay behind it. */
const screen = (page: Page) =>
  page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();
const amount = async (price: Locator) =>
  Number((await price.textContent())!.replace(/[^\d.]/g, ''));
const tapFoot = (page: Page, text: RegExp) =>
  screen(page).locator('ion-footer ion-button', { hasText: text }).click();

/** From the login to the fares of the second flight, which is within everybody's policy. */
async function findFares(page: Page, address?: string): Promise<void> {
  await openLogin(page, address);
  await typeAccount(page, 'staff');
  await logIn(page);
  await screen(page).getByText('机票').first().click();
  await screen(page)
    .locator('ion-button', { hasText: /查询航班|Search/ })
    .click();
}

for (const style of ['', 'en', 'qlv']) {
  test(`one price from the flight to the paid order, style "${style}"`, async ({
    page,
    replies,
  }) => {
    if (style === 'qlv') {
      const settings = await (await page.request.get('/Home/Setting')).json();
      await replies.set('Home-Setting', { Data: { ...settings.Data, Style: style } });
    }
    await page.clock.install();
    await findFares(page, style === 'en' ? '/?style=en&language=en' : '/');
    await expect(page).toHaveURL(new RegExp(`tmc-flight-list${style && `_${style}`}$`));
    const flight = screen(page).locator('.ui-flight:has(.ui-time)').nth(1);
    const fare = await amount(flight.locator('.ui-price'));
    await flight.click();
    const cheapest = screen(page).locator('app-cabin-row').first();
    expect(await amount(cheapest.locator('.ui-price'))).toBe(fare);
    await cheapest.locator('ion-button').click();
    await expect(screen(page).locator('.amounts .ui-price').first()).toHaveText(`￥${fare}`);
    await tapFoot(page, /下一步|Next/);

    const total = screen(page).locator('app-price-bar .ui-price');
    await expect(total).toHaveText(`￥${fare + 70}`); // with its taxes
    await screen(page).locator('ion-radio', { hasText: '个人支付' }).click();
    const price = `￥${fare + 80}`; // he pays the fee himself
    await expect(total).toHaveText(price);
    await screen(page).locator('app-agreement ion-checkbox').click();
    await tapFoot(page, /生成订单/);
    const cashier = page.locator('ion-popover');
    await expect(async () => {
      await page.clock.runFor(3000); // the app asks every three seconds whether it can be paid
      expect(await cashier.count()).toBe(1);
    }).toPass();
    await expect(cashier.locator('.ui-price')).toHaveText(price);
    await cashier.locator('ion-button').last().click();

    // The pay page of a browser leads to the orders.
    await expect(page).toHaveURL(new RegExp(`tmc-order-list${style && `_${style}`}\\?`));
    const order = screen(page).locator('.ui-card', { hasText: '7200001' });
    await expect(order).toContainText('交易完成');
    await expect(order.locator('.ui-price')).toHaveText(price);
    await order.click();
    await expect(screen(page)).toContainText('出票中');
    await expect(screen(page).locator('.ui-price').first()).toHaveText(price);
    await shot(page, `journey${style}`);
  });
}

test('a forbidden fare is not sold, one against the policy waits for approval', async ({
  page,
  requests,
}) => {
  await findFares(page);
  await screen(page).locator('app-flight-segment-item').nth(1).click();
  const fares = screen(page).locator('app-cabin-row ion-button');
  await screen(page).getByText('商务/头等').click();
  await expect(fares.first()).toHaveText('不可预订');
  await fares.first().click({ force: true });
  await screen(page).getByText('经济/超经').click();
  await screen(page).getByText('违规预订').first().click();
  await expect(screen(page).getByText('机票票价')).toHaveCount(1);
  await tapFoot(page, /下一步/);

  await screen(page).getByLabel('其他原因').fill('客户变更');
  await screen(page).locator('app-agreement ion-checkbox').click();
  await tapFoot(page, /生成订单/);
  await page.locator('ion-alert').getByText('确定').click();
  await expect(screen(page)).toContainText('您的订单需要审批，稍后请至订单列表查询');
  expect(await requests(book)).toHaveLength(1);
  await page.reload();
  await expect(screen(page)).toContainText('您的订单需要审批');
  await page.goBack(); // the form has nothing left to send
  await expect(page).toHaveURL(/tmc-order-list/);
  const order = screen(page).locator('.ui-card', { hasText: '7200001' });
  await expect(order).toContainText('等待审批');

  await page.goto('/#/tmc-approval-task');
  await screen(page).getByText('机票 7200001').click();
  await page.frameLocator('iframe').getByText('拒绝').click();
  await expect(page.locator('iframe')).toHaveCount(0);
  await page.goto('/#/tmc-order-list');
  await expect(order).toContainText('交易取消');
});
