/*
 * Covers the screen that follows a booking: the hotels it recommends, the ways off it, and what it
 * says about payment. Its input comes from the query of the address, so each test builds an
 * address, opens it and checks where the next step leads. All tests start logged in as the same
 * user, and one logs in again as another. The empty import brings in types alone and loads no
 * code.
 */
import type {} from '../src/app/platform/bridge/simulated/simulated-phone';
import { expect, login, test } from './support';

const checkout = '/#/tmc-checkout-success?tabId=2&isApproval=true&cityCode=3101&cityName=上海';
const hotels = 'TmcApiHotelUrl-Home-RecommendHotel';

test.beforeEach(({ page }) => login(page, 'staff'));

test('a booking ends with hotels at its destination; back leads to the orders', async ({
  page,
}) => {
  // Puts another page into the history, so that going back has somewhere else to land than the
  // orders.
  await page.goto('/#/tmc-bulletin-list');
  await page.goto(`${checkout}&date=2030-01-31`);
  const screen = page.locator('app-tmc-checkout-success');
  await expect(screen.getByText('稍后请至订单列表查询')).toBeVisible();
  await expect(screen.getByText('上海精品酒店推荐')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=2/);
  await expect(screen).toHaveCount(0);

  await page.goto(`${checkout}&date=2030-01-31`);
  await screen.getByText('查看更多').click();
  await expect(page).toHaveURL(/tmc-hotel-list/);
});

for (const Style of ['cn', 'qlv']) {
  test(`a hotel after a flight is on its travel form, for who is picked: ${Style}`, async ({
    page,
    replies,
    requests,
  }) => {
    // The real settings are fetched and only Style is replaced, so the rest of the app sees what
    // it would otherwise see.
    const settings = await (await page.request.get('/Home/Setting')).json();
    await replies.set('Home-Setting', { Data: { ...settings.Data, Style } });
    // Replaces the user from beforeEach by one who has travel forms.
    await login(page, 'forms');
    await page.goto('/#/tmc-bulletin-list');
    const onForm = 'endDate=2030-02-02&travelFormId=100123&travelNumber=CC3';
    // The date lies 40 minutes after midnight on the 31st, so the first night needed is the one
    // that began on the 30th.
    await page.goto(`${checkout}&date=2030-01-31T00:40:00&${onForm}`);
    await page.locator('app-tmc-checkout-success ion-item').first().click();
    const room = page.locator('app-hotel-room').first();
    await room.getByRole('button', { expanded: false }).click();
    const answer = (text: string) =>
      page.locator('ion-alert').getByRole('button', { name: text, exact: true }).click();
    await answer('确定');
    await page.getByText('张明轩').click();
    // Only this style asks for a document when a traveller is picked.
    if (Style === 'cn') await page.getByRole('radio', { name: '身份证' }).click();
    await page.getByRole('button', { name: '确 认' }).click();
    await answer('完成');
    await room.getByRole('button', { expanded: false }).click();
    await room.locator('ion-button', { hasText: '预订' }).first().click();
    await expect(page).toHaveURL(Style === 'qlv' ? /tmc-hotel-book_qlv/ : /tmc-hotel-book$/);
    const [{ data }] = await requests('TmcApiBookUrl-Hotel-Initialize');
    // The stay begins a day before the date in the address, and ends on the endDate given there.
    const [BeginDate, EndDate] = ['2030-01-30', '2030-02-02'].map((day) =>
      expect.stringContaining(day),
    );
    const RoomPlan = expect.objectContaining({ BeginDate, EndDate });
    expect(data).toMatchObject({ TravelFormId: '100123', Passengers: [{ RoomPlan }] });
  });
}

test('a partner’s container, a phone’s button and a message all lead on from there', async ({
  page,
  push,
}) => {
  const orders = /tmc-order-list\?tabId=2/;
  await page.addInitScript(() => Object.assign(window, { KXRBridge: {} }));
  await page.goto(checkout);
  await page.getByText('跳转订单列表').click(); // there is no arrow
  await expect(page).toHaveURL(orders);
  await expect(page.locator('app-tmc-checkout-success')).toHaveCount(0);

  await page.goto(checkout);
  await expect(page.getByText('上海精品酒店推荐')).toBeVisible();
  await push({ Type: 'AccountMessage', Title: '新公告', Url: 'path://tmc-bulletin-list' });
  await page.locator('app-message').click();
  await expect(page).toHaveURL(/tmc-bulletin-list/);

  // Without the '/#' the address is a real path with a real query, so phone=android stands in the
  // page's own query and not behind the hash.
  await page.goto(checkout.replace('/#', '').replace('?', '?phone=android&'));
  await expect(page.getByText('上海精品酒店推荐')).toBeVisible();
  // window.phone is a promise, so it is awaited in the page before the button is pressed.
  await page.evaluate(async () => (await window.phone!).back());
  await expect(page).toHaveURL(orders);
});

test('an order paid meanwhile is not called unpaid', async ({ page, replies }) => {
  // The address below says that payment failed, while the order itself is complete; the order has
  // to win.
  await replies.set('TmcApiOrderUrl-Order-Detail', { Data: { Order: { Status: '交易完成' } } });
  await page.goto(
    '/#/tmc-checkout-success?tabId=1&isCheckPay=true&payResult=false&orderId=7100001',
  );
  await expect(page.getByText('您的订单正在预订，稍后请至订单列表查询')).toBeVisible();
});

test('without hotels the orders open by themselves', async ({ page, replies }) => {
  // An empty list, not a failure: with nothing to recommend, the countdown starts and nobody taps.
  await replies.set(hotels, { Data: { HotelDayPrices: [] } });
  await page.goto(checkout);
  await expect(page.getByText('s后跳到订单列表')).toBeVisible();
  // \w* lets the route carry a suffix, such as one for a style or language.
  await expect(page).toHaveURL(/tmc-order-list\w*\?tabId=2/);
});

test('the partner’s pay page leads back to the train orders', async ({ page }) => {
  await page.goto('/?path=public-wait-payresult&kxrtrain=true&unroutehome=true');
  await page.getByText('查看订单').click();
  await expect(page).toHaveURL(/public-order-list\w*\?kxrtrain=true&tabId=2/);
});
