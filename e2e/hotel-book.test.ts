import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const book = 'TmcApiBookUrl-Hotel-Book';

const form = (page: Page) => page.locator('app-tmc-hotel-book');

async function choose(page: Page, field: string, value: string): Promise<void> {
  const label = { position: { x: 40, y: 24 } };
  await form(page).locator('ion-item', { hasText: field }).click(label);
  await page.locator('ion-action-sheet').getByText(value).click();
  await expect(page.locator('ion-action-sheet')).toBeHidden();
}

/** Takes a rate of the twin room in a hotel within reach of the policy. */
async function chooseRoom(page: Page, rate: string): Promise<void> {
  await page.goto('/#/tmc-hotel-list');
  await page.locator('app-hotel-list-item', { hasText: '虹桥枢纽远舟酒店' }).click();
  const room = page.locator('app-hotel-room', { hasText: '商务双床房' });
  await room.getByRole('button', { expanded: false }).click();
  await room
    .locator('app-room-plan-item', { hasText: rate })
    .locator('ion-button', { hasText: '预订' })
    .click();
}

test('a room paid by the traveller himself: one order, its payment, then the order list', async ({
  page,
  requests,
}) => {
  await login(page, 'staff');
  await chooseRoom(page, '标准价');
  await choose(page, '床型需求', '双床');
  await choose(page, '到店时间', '05:30');
  await form(page).locator('ion-radio', { hasText: '个付' }).click();
  await shot(page, 'hotel-book');
  await form(page).getByRole('button', { name: '生成订单' }).click();
  const notice = page.locator('app-warranty');
  await notice.getByRole('button', { name: '确定' }).click(); // unread, it stays
  await expect(notice.getByText('请先阅读并勾选')).toBeVisible();
  await expect(notice.getByRole('checkbox')).toBeFocused();
  await notice.getByText('我已阅读以上温馨提示').click();
  await notice.getByRole('button', { name: '确定' }).click();

  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=3/);
  await expect(page.locator('.ui-order', { hasText: '虹桥枢纽远舟酒店' }).first()).toBeVisible();
  const sent = (await requests(book)).map(({ data }) => data);
  expect(sent).toHaveLength(1);
  expect(sent[0]).toMatchObject({
    TravelPayType: 2,
    Passengers: [{ RoomPlan: { Remark: '双床', Room: { Name: '商务双床房' } } }],
  });
});

test('a hotel without rooms scrolls far enough for its travellers', async ({ page, replies }) => {
  await replies.set('TmcApiHotelUrl-Home-Detail', { Data: { Hotel: { Id: '1', Name: '云栖' } } });
  await login(page, 'booker');
  await page.goto('/#/tmc-hotel-search');
  await page.getByRole('button', { name: /添加出行人/ }).waitFor(); // he may add some
  await page.goto('/#/tmc-hotel-detail?hotelId=1');
  await expect(page.getByRole('heading', { name: '云栖' })).toBeFocused();
  await page.getByRole('heading', { name: '云栖' }).hover();
  await page.mouse.wheel(0, 400);
  await expect(page.getByRole('button', { name: '添加旅客' })).toBeInViewport();
  await expect(page.locator('app-tmc-hotel-detail ion-header')).toHaveCSS('opacity', '1');
});

test('a hotel that the phone loads anew is still offered for the chosen nights', async ({
  page,
  requests,
}) => {
  const asked = async () => (await requests('TmcApiHotelUrl-Home-Detail')).map(({ data }) => data);
  await login(page, 'staff');
  await page.goto('/#/tmc-hotel-search?FromCityCode=3101&ToCityCode=4401&StartDate=2099-05-01');
  await expect(page.getByText('05月01日')).toBeVisible();
  await page.getByRole('button', { name: /查\s*询/ }).click();
  await page.locator('app-hotel-list-item').first().click();
  await expect(page.getByText('2099-05-01')).toBeVisible();
  await page.reload();
  await expect(page.getByText('2099-05-01')).toBeVisible();
  const [first, again] = await asked();
  expect(first).toMatchObject({ CityCode: '4401', BeginDate: '2099-05-01' });
  expect(again).toEqual(first);
});
