import { expect, login, test } from './support';

const checkout = '/#/tmc-checkout-success?tabId=2&isApproval=true&cityCode=3101&cityName=上海';
const hotels = 'TmcApiHotelUrl-Home-RecommendHotel';

test.beforeEach(({ page }) => login(page, 'staff'));

test('a booking ends with hotels at its destination, and not on the way back', async ({ page }) => {
  await page.goto('/#/tmc-bulletin-list');
  await page.goto(`${checkout}&date=2030-01-31`);
  const screen = page.locator('app-tmc-checkout-success');
  await expect(screen.getByText('稍后请至订单列表查询')).toBeVisible();
  await expect(screen.getByText('上海精品酒店推荐')).toBeVisible();
  await page.goBack();
  await expect(screen).toBeVisible();
  await screen.getByText('查看更多').click();
  await expect(page).toHaveURL(/tmc-hotel-list/);
});

test('without hotels the orders open by themselves', async ({ page, replies }) => {
  await replies.set(hotels, { Data: { HotelDayPrices: [] } });
  await page.goto(checkout);
  await expect(page.getByText('s后跳到订单列表')).toBeVisible();
  await expect(page).toHaveURL(/tmc-order-list\w*\?tabId=2/, { timeout: 8000 });
});

test('the partner’s pay page leads back to the train orders', async ({ page }) => {
  await page.goto('/?path=public-wait-payresult&kxrtrain=true&unroutehome=true');
  await page.getByText('查看订单').click();
  await expect(page).toHaveURL(/public-order-list\w*\?kxrtrain=true&tabId=2/);
});
