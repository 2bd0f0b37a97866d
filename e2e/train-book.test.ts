import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const book = 'TmcApiBookUrl-Train-Book';

const form = (page: Page) => page.locator('app-tmc-train-book');
const close = (page: Page, text: string | RegExp) =>
  page.locator('ion-alert', { hasText: text }).getByRole('button', { name: '确定' }).click();

/** Takes the second class of tomorrow's first train that has it. */
async function chooseTrain(page: Page): Promise<void> {
  await page.getByRole('button', { name: '查询车票' }).click();
  await page.locator('app-tmc-train-list .ui-day', { hasText: '明天' }).click();
  await takeTrain(page, 0);
}

async function takeTrain(page: Page, position: number): Promise<void> {
  const trains = page.locator('app-train-list-item', { hasText: /二等座：(有|\d)/ });
  const train = trains.nth(position);
  await train.locator('.head').click();
  await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
  await page.getByRole('button', { name: '确 定' }).click();
}

test('a ticket through the railway account, whose SMS comes first, then paid', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-train-search');
  await chooseTrain(page);
  await form(page).getByRole('button', { name: 'F 靠窗' }).click();
  await form(page).locator('ion-radio', { hasText: '个人支付' }).click();
  await shot(page, 'train-book');

  const refusal = { Status: false, Code: 'MessageCodeValidate', Message: '请先完成短信核验' };
  await replies.set(book, { ...refusal, times: 1 });
  await form(page).getByRole('button', { name: '12306预订' }).click();
  const account = page.locator('app-validate12306');
  await account.getByRole('button', { name: '登录12306' }).click();
  await close(page, '请先完成短信核验');
  await account.getByRole('textbox', { name: '验证码' }).fill('000001');
  await account.getByRole('button', { name: '完成核验' }).click();

  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click();
  await expect(page).toHaveURL(/tmc-checkout-success\?.*payResult=false/);
  const sent = (await requests(book)).map(({ data }) => data as Record<string, unknown>);
  expect(sent).toHaveLength(2);
  expect(sent[1]).toMatchObject({
    IsOfficialBooked: true,
    Passengers: [{ Train: { BookSeatLocation: '1F', BookSeatType: 10 } }],
  });
});

test('another train for a ticket: the old one is paid back', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-order-list?tabId=2');
  await page
    .locator('.ui-order', { hasText: 'G1367' })
    .getByRole('button', { name: '改签' })
    .click();
  await expect(page.getByText('正在改签')).toBeVisible();
  await page.reload(); // no new ticket comes of it
  await expect(page.getByText('正在改签')).toBeVisible();
  await chooseTrain(page);
  await expect(form(page).getByRole('button', { name: '改签预订' })).toBeEnabled();
  await page.reload(); // the change goes on
  await expect(page.getByText('正在改签')).toBeVisible();
  await chooseTrain(page);
  await form(page).getByText('明细').click();
  await expect(form(page).locator('app-price-sheet')).toContainText('原票价-39.50元');
  await form(page).getByText('明细').click();
  await form(page).getByRole('button', { name: '改签预订' }).click();
  await close(page, /李雨桐.*\s*原行程 .* G1367 .*\s*新行程/);
  await expect(page).toHaveURL(/tmc-checkout-success/);
  await page.goto('/#/tmc-train-search'); // the change is over
  await expect(page.getByText('正在改签')).toBeHidden();
});

test('another train for an individual user’s ticket, not for that of his way out', async ({
  page,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-order-list?tabId=2');
  const order = page.getByRole('article').filter({ hasText: '7100049' });
  await order.getByText('改签', { exact: true }).last().click();
  await page.getByRole('button', { name: '查询车票' }).click();
  const train = page
    .locator('app-public-train-list app-train-list-item-df', { hasText: /二等座：(有|\d)/ })
    .first();
  await train.locator('.head').click();
  await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
  await page.getByRole('button', { name: '确 定' }).click();

  const changed = page.locator('app-public-train-book');
  await changed.getByText('明细').click();
  const price = changed.locator('app-price-sheet');
  await expect(price).toContainText(/原票价\s*-87\.50元\s*服务费\s*5元/);
  const [, fare] = /火车票\s*([\d.]+)元/.exec(await price.innerText())!;
  await expect(changed.locator('app-price-bar')).toContainText(
    `￥${(Number(fare) - 87.5 + 5).toFixed(2)}`,
  );
  await changed.getByText('明细').click();
  await changed.getByRole('button', { name: '改签预订' }).dblclick();
  await close(page, /林晓彤.*\s*原行程 .*\s*新行程/);
  await expect(page).toHaveURL(/public-order-train-detail\?orderId=\d+$/);
  expect(await requests('TmcTouristBookUrl-Train-Book')).toEqual([]);
  const changes = await requests('TmcTouristBookUrl-Train-ExchangeBook');
  expect(changes.map(({ data }) => data)).toMatchObject([
    { TicketId: '8031006', Passengers: [{ Credentials: { Surname: '林', Givenname: '晓彤' } }] },
  ]);

  const change = page.url(); // the order waits for its payment
  await page.goto('/#/public-order-list?tabId=2');
  await order.getByText('退票', { exact: true }).last().click();
  await page.locator('ion-alert', { hasText: '等待支付' }).getByText('查看订单').click();
  await expect(page).toHaveURL(new RegExp(`orderId=${change.split('=').at(-1)}$`));
  expect(await requests('TmcTouristTrainUrl-Home-GetTrainPassenger')).toEqual([]);
});

test.describe('a change without an answer', () => {
  test.use({ noise: /ERR_CONNECTION_RESET/ });

  test('is not repeated unasked with another train, and is found among the orders', async ({
    page,
  }) => {
    await login(page, 'staff');
    await page.route('**/Train/ExchangeBook', async (route) => {
      await route.fetch();
      await route.abort('connectionreset');
    });
    await page.goto('/#/tmc-order-list?tabId=2');
    const orders = page.locator('.ui-order');
    await orders.filter({ hasText: 'G1367' }).getByRole('button', { name: '改签' }).click();
    await chooseTrain(page);
    const send = form(page).getByRole('button', { name: '改签预订' });
    await send.click();
    await close(page, '是否确认更改');
    await close(page, '订单可能已经生成');
    await expect(send).toBeEnabled();
    await page.goBack();
    await takeTrain(page, 1);
    await send.click();
    await close(page, '是否确认更改');
    const question = page.locator('ion-alert', { hasText: '上次提交没有得到回复' });
    await question.getByRole('button', { name: '取消' }).click();
    await expect(send).toBeEnabled();
    await page.goBack();
    await expect(page.locator('app-train-list-item').first()).toBeVisible();
    await page.goBack();
    await expect(page.getByText('查询车票')).toBeVisible();
    await page.goBack();
    await close(page, '是否放弃改签');
    await expect(orders.first()).toContainText('7200001');
  });
});
