import type { Locator, Page } from '@playwright/test';
import { expect, login, test } from './support';

type Point = [x: number, y: number];

async function centreOf(target: Locator): Promise<Point> {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  return [x + width / 2, y + height / 2];
}

/** A finger goes from point to point; without a time, when it gets there. */
async function touch(page: Page, points: Point[], timestamp?: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) => {
    const touchPoints = points.map(([x, y]) => ({ x, y }));
    return session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
  };
  for (const [step, point] of points.entries())
    await send(step ? 'touchMove' : 'touchStart', [point]);
  await send('touchEnd', []);
}

/** Nobody taps sooner on what he sees opening. */
const notice = (page: Page) => page.waitForTimeout(450);

/** The second tap comes 0.15 s later, also on a slow machine: it falls on what the first one opens. */
async function tapTwice(page: Page, target: Locator, second?: Point): Promise<void> {
  await notice(page);
  const point = await centreOf(target);
  const now = (performance.timeOrigin + performance.now()) / 1000; // the browser's, whatever NOW says
  await touch(page, [point], now);
  await page.waitForTimeout(150);
  await touch(page, [second ?? point], now + 0.15);
}

const drag = (page: Page, [x, y]: Point, [toX, toY]: Point) =>
  touch(
    page,
    Array.from({ length: 11 }, (_, step) => [
      x + ((toX - x) * step) / 10,
      y + ((toY - y) * step) / 10,
    ]),
  );

test('of two quick taps on a field, the second chooses nothing from its list', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  const search = page.locator('app-tmc-flight-search');
  await tapTwice(page, search.getByRole('button', { name: '出发地 北京' }));
  await page.getByRole('dialog', { name: '选择城市' }).getByText('深圳').first().click();
  await expect(search.locator('app-places-row')).toHaveText(/深圳.*上海/s);

  await tapTwice(page, search.locator('app-search-day-comp'));
  await page.locator('ion-modal').getByRole('button', { name: '返回' }).click();

  await page.goto('/#/member-credential-list');
  const list = page.locator('app-member-credential-list');
  await list.getByRole('button', { name: '其他证件' }).click();
  await expect(list).toContainText('护照');
  await list.getByRole('button', { name: '编辑' }).last().click();
  const document = page.locator('app-member-credential-management');
  await tapTwice(page, document.getByText('国籍/地区'));
  await page.getByText('日本--JP').click();
  await expect(document.getByText('日本(JP)')).toBeVisible();
});

test('two quick taps on the order of a room leave its notice open', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-hotel-list');
  await page.locator('app-hotel-list-item', { hasText: '虹桥枢纽远舟酒店' }).click();
  const room = page.locator('app-hotel-room', { hasText: '商务双床房' });
  await room.getByRole('button', { expanded: false }).click();
  await room.locator('app-room-plan-item', { hasText: '标准价' }).getByText('预订').click();
  const form = page.locator('app-tmc-hotel-book');
  const arrival = form.locator('ion-item', { hasText: '到店时间' });
  await tapTwice(page, arrival, [195, 60]); // beside the list
  await page.locator('ion-action-sheet').getByText('05:30').click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await tapTwice(page, form.getByRole('button', { name: '生成订单' }));
  const notice = page.locator('app-warranty');
  await notice.getByRole('button', { name: '确定' }).click();
  await expect(notice.getByText('请先阅读并勾选')).toBeVisible();
});

test('quick taps on one button all count', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/mms-shopcart');
  const cart = page.locator('app-mms-shopcart');
  const cup = cart.locator('.ui-card', { hasText: '保温杯' });
  await tapTwice(page, cup.getByRole('button', { name: '增加' }));
  await expect(cup.getByLabel('数量')).toHaveValue('3');
  await cup.locator('h3').tap();
  await expect(cup.locator('ion-checkbox')).toHaveJSProperty('checked', true);
});

test('quick taps on two keys count where these meet', async ({ page }) => {
  await login(page, 'workbench');
  await page.goto('/#/bpm-product-addmodify');
  const price = page.locator('app-add-modify .ui-row', { hasText: '销售价' });
  await price.tap();
  const key = page.locator('app-custome-keyboard').getByText('1', { exact: true });
  const [x, y] = await centreOf(key);
  const edge = y + (await key.boundingBox())!.height / 2;
  await notice(page);
  const now = (performance.timeOrigin + performance.now()) / 1000; // the browser's, whatever NOW says
  await touch(page, [[x, edge - 9]], now);
  await touch(page, [[x, edge + 9]], now + 0.2);
  await expect(price).toHaveText(/14$/);
});

test('a finger runs along the letters of the places', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  await page.getByRole('button', { name: '出发地 北京' }).click();
  const letters = page.getByRole('navigation', { name: '字母' });
  const centre = (name: string) => centreOf(letters.getByRole('button', { name, exact: true }));
  const [x, y] = await centre('S');
  await drag(page, await centre('B'), [x - 60, y]); // it need not stay on them
  const places = page.getByRole('dialog', { name: '选择城市' });
  await expect(places.getByRole('button', { name: /^深圳/ }).last()).toBeInViewport();
});

test('the list of a sheet scrolls back without closing it', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('查询航班').click();
  await page.locator('app-flight-segment-item').first().waitFor();
  await page.getByRole('button', { name: '筛选' }).click();
  const sheet = page.locator('app-fly-filter');
  await sheet.getByRole('button', { name: '航空公司' }).click();
  const list = sheet.locator('.ui-main');
  const { x, y, height } = (await list.boundingBox())!;
  await list.evaluate((element) => (element.scrollTop = 200));
  await drag(page, [x + 50, y + 10], [x + 50, y + height + 200]);
  await expect.poll(() => list.evaluate((element) => element.scrollTop)).toBe(0);
  await sheet.getByRole('button', { name: '确定' }).click();
});
