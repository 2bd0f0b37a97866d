import type { Page } from '@playwright/test';
import { expect, login, test } from './support';

const list = 'TmcApiOrderUrl-Order-List';
const orders = (page: Page) => page.locator('app-order-item');
const order = (page: Page, id: string) => orders(page).filter({ hasText: id });

test.beforeEach(({ page }) => login(page, 'staff'));

test('pages through all orders, and shows an opened one as it is now', async ({
  page,
  replies,
}) => {
  await page.goto('/#/tmc-order-list');
  await expect(page.getByText('全部 (45)')).toBeVisible();
  for (const count of [20, 40, 45]) {
    await expect(orders(page)).toHaveCount(count);
    await orders(page).last().scrollIntoViewIfNeeded();
  }
  await order(page, '7100040').click();
  await expect(page).toHaveURL(/tmc-order-flight-detail\w*\?.*orderId=7100040/);
  const cancelled = { Id: '7100040', Status: '交易取消', OrderFlightTickets: [{ Id: '1' }] };
  await replies.set(list, { Data: { Orders: [cancelled] } });
  await page.goBack();
  await expect(order(page, '7100040')).toContainText('交易取消');
  await expect(order(page, '7100040')).toBeInViewport();
  await expect(orders(page)).toHaveCount(45);
});

test('back from the list that a message has opened leads to the screen below', async ({
  page,
  push,
}) => {
  await page.goto('/#/tmc-flight-search');
  await expect(page.getByText('查询航班')).toBeVisible();
  await push({ Type: 'AccountMessage', Title: '已出票', Url: 'path://tmc-order-list' });
  await page.locator('app-message').click();
  await page.locator('app-tmc-order-list').getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tmc-flight-search$/);
});

test('products follow the address, and back leaves them all', async ({ page }) => {
  await page.goto('/#/tmc-product-list');
  await page.getByText('酒店').click();
  await expect(order(page, '北京国贸云栖酒店')).not.toHaveCount(0);
  const tab = (name: string) => page.locator('app-tabs-container').getByText(name);
  await tab('用车').click();
  await expect(page).toHaveURL(/tabId=7/);
  await expect(page.getByText('首都机场').first()).toBeVisible();
  await expect(page.getByText('待出行')).toBeHidden();
  await tab('火车票').click();
  await page.getByText('待出行').click();
  await expect(page.locator('app-train-trip')).not.toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/tmc-product-list/);
});

test('searches anew each time', async ({ page, requests }) => {
  await page.goto('/#/tmc-order-list');
  await expect(orders(page)).toHaveCount(20);
  const search = async (field: string, text: string) => {
    await page.getByRole('button', { name: '搜索' }).dblclick();
    await page.getByRole('textbox', { name: field }).fill(text);
    await page.locator('ion-modal').getByRole('button', { name: '搜索' }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  };
  await search('订单编号', '7100003');
  await expect(orders(page)).toHaveCount(1);
  await search('到达城市', '昆明');
  await expect(order(page, '昆明')).toHaveCount(1);
  expect((await requests(list)).at(-1)).toMatchObject({ data: { toCityName: '昆明' } });
});

test('one wish is one request, however often it is tapped', async ({ page, requests, replies }) => {
  await page.goto('/#/tmc-order-list');
  const unpaid = order(page, '7100001');
  const answer = (overlay: string, name: string) =>
    page.locator(overlay).getByRole('button', { name, exact: true }).click();

  await unpaid.getByText('去支付').dblclick();
  await expect(page.locator('app-pay-comp')).toHaveCount(1);
  await answer('ion-popover', '取消');

  await order(page, '7100002').getByText('退票').dblclick();
  await answer('ion-popover', '确定');
  await answer('ion-alert', '确定');
  await expect(order(page, '7100002')).toContainText('退票申请中');
  expect(await requests('TmcApiOrderUrl-Order-RefundFlight')).toHaveLength(1);

  const cancel = 'TmcApiOrderUrl-Order-AbolishOrder';
  await replies.set(cancel, { Status: false, Message: '订单正在出票', times: 1 });
  await unpaid.getByText('取消').dblclick();
  await answer('ion-alert', '确定');
  await expect(page.getByText('订单正在出票')).toBeVisible();
  await answer('ion-alert', '确定');
  await unpaid.getByText('取消').click();
  await answer('ion-alert', '确定');
  await expect(unpaid).toContainText('交易取消');
  await expect(
    page.getByRole('button', { name: /交易取消$/ }).and(page.locator(':focus')),
  ).toBeVisible();
  expect(await requests(cancel)).toHaveLength(2);
});

test('says why there are no orders, and can be asked again', async ({ page, replies }) => {
  await replies.set(list, { Status: false, Message: '系统维护中' });
  await page.goto('/#/tmc-order-list');
  await expect(page.getByText('系统维护中')).toBeVisible();
  await expect(page.getByText('暂无数据')).toBeHidden();
  await replies.clear();
  await page.getByText('全部').click();
  await expect(orders(page)).toHaveCount(20);
});

test.describe('an answer that never arrives', () => {
  test.use({ noise: /ERR_CONNECTION_RESET/ });

  test('leaves no refunded ticket to be refunded again', async ({ page }) => {
    await page.route('**/Train/Refund', async (route) => {
      await route.fetch();
      await route.abort('connectionreset');
    });
    await page.goto('/#/tmc-order-list?tabId=2');
    await order(page, '7100047').getByText('退票').click();
    await page.getByText('确认退票').click();
    const alert = page.locator('ion-alert', { hasText: '操作可能已经生效' });
    await alert.getByText('确定').click();
    await expect(order(page, '7100047').getByText('退票', { exact: true })).toHaveCount(0);
  });
});

test('a ticket is changed on the flights of another day', async ({ page }) => {
  await page.goto('/#/tmc-order-list');
  await order(page, '7100002').getByText('改签').dblclick();
  await expect(page.getByText('请选择改签日期')).toHaveCount(1);
  await page.locator('ion-modal').getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tmc-flight-list\w*\?doRefresh=true/);

  const flights = page.locator('app-flight-segment-item:visible');
  const take = async () => {
    await flights.nth(1).click();
    await page.locator('app-cabin-row:visible ion-button').first().click();
  };
  await take();
  await page.locator('app-tmc-flight-selected-bookinfos').getByText('重选').click();
  const day = page.locator('app-tmc-flight-list .ui-day').nth(3);
  await day.click();
  await expect(day).toHaveClass(/active/);
  await take();
  await expect(page).toHaveURL(/tmc-flight-selected-bookinfos/);
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect(page).toHaveURL(/tmc-flight-item-cabins/);
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect(flights).not.toHaveCount(0);
  await expect(day).toHaveClass(/active/); // that of the flight taken last

  await flights.first().click();
  await expect(page).toHaveURL(/tmc-flight-item-cabins/);
  await page.reload(); // forgets the change: a search like any other would end in a second ticket
  await expect(page).toHaveURL(/tmc-order-list/);
});
