import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const flights = 'TmcApiFlightUrl-Home-Index';

const list = (page: Page) => page.locator('app-tmc-flight-list');
const rows = (page: Page) => list(page).locator('app-flight-segment-item');
const times = (page: Page) => rows(page).locator('.ui-time:first-child').allTextContents();
const tab = (page: Page, text: string) =>
  list(page).locator('ion-footer button', { hasText: text });

async function open(page: Page, user: string): Promise<void> {
  await login(page, user);
  await page.goto('/#/tmc-flight-search');
  await page.getByText('查询航班').click();
  await expect(rows(page)).not.toHaveCount(0);
}

test('a staff member looks through the flights of some days', async ({ page, requests }) => {
  await page.clock.install();
  await open(page, 'staff');
  await tab(page, '时间').click();
  await tab(page, '从早到晚').click();
  await expect(tab(page, '从晚到早')).toBeVisible();
  const [, ...late] = await times(page); // the cheapest flight stays on top
  expect(late).toEqual(late.toSorted().reverse());

  await tab(page, '筛选').dblclick();
  const sheet = page.locator('app-fly-filter');
  await sheet.getByText('06:00-09:00').click();
  await shot(page, 'flight-filter');
  await page.goBack(); // closes the sheet; nothing is filtered
  await expect(sheet).toHaveCount(0);
  await expect(rows(page)).toHaveCount(late.length + 1);
  await tab(page, '筛选').click();
  await sheet.getByText('06:00-09:00').click();
  await sheet.getByText('确定').click();
  await expect(sheet).toHaveCount(0);
  for (const time of await times(page)) expect(time).toMatch(/^(0[678]:|09:00)/);

  await list(page).locator('.ui-day').nth(3).click();
  await expect(list(page).locator('.ui-day').nth(3)).toHaveClass(/active/);
  await expect(rows(page)).not.toHaveCount(0);
  for (const time of await times(page)) expect(time).toMatch(/^(0[678]:|09:00)/);
  await shot(page, 'flight-list');

  const loads = (await requests(flights)).length;
  const openAndReturn = async (pause: number) => {
    await rows(page).nth(1).dblclick();
    await expect(page).toHaveURL(/tmc-flight-item-cabins$/);
    await page.clock.fastForward(pause);
    await page.goBack();
    await expect(page).toHaveURL(/tmc-flight-list$/);
    await expect(rows(page)).not.toHaveCount(0);
  };
  await openAndReturn(60_000);
  expect(await requests(flights)).toHaveLength(loads);
  await openAndReturn(120_000);
  await expect.poll(() => requests(flights)).toHaveLength(loads + 1);
});

test('a booker needs a traveller before he opens a flight', async ({ page }) => {
  await open(page, 'booker');
  await rows(page).first().click();
  await expect(page.getByText('请先添加旅客')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  const picker = page.locator('app-select-flight-passenger');
  await expect(picker).toBeVisible();
  await page.goBack();
  await expect(picker).toHaveCount(0);
  await expect(page).toHaveURL(/tmc-flight-list$/);
});

test('a refused list says why and loads again', async ({ page, replies }) => {
  await open(page, 'staff');
  await replies.set(flights, { Status: false, Message: '系统繁忙' });
  await list(page).locator('.ui-day').nth(3).click();
  await expect(list(page).getByText('系统繁忙')).toBeVisible();
  await replies.clear();
  await list(page).getByText('点击刷新').click();
  await expect(rows(page)).not.toHaveCount(0);
});
