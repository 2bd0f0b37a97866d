import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const screen = (page: Page) => page.locator('app-tmc-flight-search');
const places = (page: Page) => screen(page).locator('app-places-row .place');
const search = (page: Page) => screen(page).getByText('查询航班');

test('a staff member sets up a round trip', async ({ page, replies }) => {
  await replies.set('TmcApiHomeUrl-Agent-GetNotice', {
    Data: { Id: '1', Title: '春季差旅', Url: 'path://tmc-flight-search' },
  });
  await login(page, 'staff');
  await page.goto('/#/tmc-bulletin-detail?id=1');
  await page.getByText('打开链接').click();

  await expect(places(page)).toHaveText(['北京', '上海']);
  await page.getByRole('button', { name: '交换' }).dblclick();
  await expect(places(page)).toHaveText(['上海', '北京']);

  await screen(page).locator('ion-segment-button', { hasText: '往返' }).click();
  const days = screen(page).locator('app-search-day-comp small');
  await expect(days).toHaveCount(2);
  await days.first().click();
  const open = page.locator('ion-modal [role=button][aria-disabled=false]:not(.last-month-day)');
  await open.nth(9).click();
  await expect(page.getByText('返程日期自动更新为去程日期后一天')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  const [there, back] = await days.allInnerTexts();
  expect(Date.parse(back!) - Date.parse(there!)).toBe(86_400_000);

  await places(page).first().click();
  await expect(page.getByText('广州').last()).toBeVisible();
  await page.goBack(); // closes the picker only
  await expect(page.getByText('广州').last()).toBeHidden();
  await places(page).first().click();
  await page.getByText('广州').last().click();
  await expect(places(page)).toHaveText(['广州', '北京']);
  await shot(page, 'flight-search');

  await search(page).dblclick();
  await expect(page).toHaveURL(/tmc-flight-list$/);
  await page.goBack();
  await expect(page).toHaveURL(/tmc-flight-search$/);
  await expect(places(page)).toHaveText(['广州', '北京']);
  await page.goBack();
  await expect(page).toHaveURL(/tmc-bulletin-detail/);
});

test('a booker needs no round trip, but travellers', async ({ page }) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await expect(search(page)).toBeVisible();
  await expect(screen(page).getByText('往返')).toBeHidden();
  await screen(page).getByText('国际/港澳台').click();
  await expect(page.getByText('对不起！贵司暂未开通此入口')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await screen(page).getByText('+ 添加出行人').click();
  await expect(page).toHaveURL(/tmc-select-passenger\?forType=1$/);
});
