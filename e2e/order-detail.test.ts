import type { Page } from '@playwright/test';
import { expect, login, test } from './support';

const detail = (page: Page) => page.locator('app-tmc-order-flight-detail');
const address = (orderId: number, query = '') =>
  `/#/tmc-order-flight-detail?orderId=${orderId}${query}`;

test.beforeEach(({ page }) => login(page, 'staff'));

test('an order opened from the list follows its ticket until it is issued', async ({
  page,
  requests,
}) => {
  await page.goto('/#/tmc-order-list?tabId=1');
  await page.getByText('7100002').click();
  await expect(detail(page).locator('.status')).toContainText('出票中');
  await expect(detail(page).locator('.status')).toContainText('已出票', { timeout: 10_000 });
  await detail(page).locator('app-back-button').click();
  await expect(page).toHaveURL(/tmc-order-list/);
  expect(await requests('TmcApiOrderUrl-Order-Detail')).toHaveLength(3);
});

test('of two journeys the tapped one opens, with its price first', async ({ page }) => {
  await page.goto('/#/tmc-order-list?tabId=2');
  await page.locator('app-order-item', { hasText: '7100049' }).getByText('G7369').click();
  const trains = page.locator('app-tmc-order-train-detail');
  await expect(trains.locator('.tickets .active')).toContainText('8031005');
  await trains.getByText('应付明细').click();
  await expect(page.locator('app-order-item-price-popover section').first()).toContainText(
    '8031005',
  );
});

test('the trip home of a return flight opens its own ticket, in both languages', async ({
  page,
}) => {
  for (const [style, tab] of [
    ['cn', '.tickets .active'],
    ['en', '.ui-tabs .active'],
  ]) {
    await page.goto(`/?style=${style}&path=tabs/tab-tmc-trip`);
    await page.locator('app-flight-trip', { hasText: 'CA1501' }).click();
    await expect(page.locator(tab)).toContainText('9041014');
  }
  await expect(page.locator('.swiper-slide-active')).toContainText('CA1501');
  await page.getByText('Order', { exact: true }).click();
  await page.getByText('Amount details').click();
  await expect(page.locator('ion-popover section').first()).toContainText('9041014');
});

test('a cancelled order can no longer be paid', async ({ page, requests }) => {
  await page.goto(address(7100001));
  await detail(page).getByText('取消订单').click();
  await page.locator('ion-alert').getByText('否', { exact: true }).click();
  await detail(page).getByText('取消订单').dblclick();
  await page.locator('ion-alert').getByText('是', { exact: true }).click();
  await expect(detail(page).locator('.status')).toContainText('已取消');
  await expect(detail(page).locator('app-pay-footer, app-hold-notice')).toHaveCount(0);
  expect(await requests('TmcApiOrderUrl-Order-AbolishOrder')).toHaveLength(1);
});

test('every ticket of a changed order has its price', async ({ page }) => {
  await page.goto(address(7100007));
  await detail(page).getByText('原始航班信息9041007').click();
  await expect(detail(page).locator('.status')).toContainText('已改签');
  await detail(page).getByText('应付明细').click();
  const prices = page.locator('app-order-item-price-popover');
  await expect(prices.locator('section')).toHaveCount(3);
  await expect(prices.locator('section').first()).toContainText('总计');
});

test('notices go again to whom the user chooses', async ({ page, requests }) => {
  await page.goto(address(7100002));
  await detail(page).getByText('重推zu').click();
  const popover = page.locator('app-train-order-repush-popover');
  await popover.getByText('选择', { exact: true }).click();
  await page.locator('ion-searchbar input').fill('赵国强');
  await page.locator('ion-radio').filter({ hasText: '赵国强' }).click();
  await expect(popover).toContainText('赵国强');
  await popover.getByText('确认重推zu').click();
  await expect(page.getByText('已推送 1 条')).toBeVisible();
  const [{ data }] = await requests('TmcApiOrderUrl-Order-RePush');
  expect(data).toMatchObject([{ OrderId: '7100002', PassengerId: '1', LinkmanName: '赵国强' }]);
});

for (const [query, next] of [
  ['', /tabs/],
  ['&isExchange=true', /tmc-order-list/],
] as const) {
  test(`back never leads into the booking that made the order${query}`, async ({ page }) => {
    await page.goto('/#/tmc-flight-book');
    await page.evaluate((to) => (location.hash = to), address(7100002, query).slice(2));
    await expect(detail(page).locator('.status')).toContainText('出票中');
    await page.goBack();
    await expect(page).toHaveURL(next);
    await expect(detail(page)).toHaveCount(0);
  });
}
