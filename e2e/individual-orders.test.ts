import type { Page } from '@playwright/test';
import type {} from '../src/app/platform/bridge/simulated/simulated-phone';
import { expect, login, test } from './support';

const orders = (page: Page) => page.locator('app-public-order-list_df, app-public-order-list');
const detail = (page: Page) =>
  page.locator('app-public-order-train-detail_df, app-public-order-train-detail');

test('an individual user pays a train order, and finds it paid in his list', async ({
  page,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/public-order-list?tabId=2&phone=android');
  const order = orders(page).getByRole('article').filter({ hasText: '7100046' });
  await order.getByText('7100046').click();
  await expect(detail(page).locator('.status')).toContainText('预订成功');
  await detail(page).getByText('去支付').dblclick();
  await page.locator('ion-popover').getByText('支付宝').click();
  await page.locator('ion-popover').getByText('确认').click();
  await page.locator('ion-alert').getByText('确定').click();
  await expect(detail(page).locator('.status')).toContainText(/出票中|已出票/);
  await expect(detail(page).getByText('去支付')).toHaveCount(0);
  const [{ data, fields }, ...others] = await requests('TmcTouristOrderUrl-Pay-Create');
  expect(others).toEqual([]);
  expect(data).toMatchObject({ OrderId: '7100046', Type: '2' });
  expect(fields).toHaveProperty('MmsId');

  await detail(page).locator('app-back-button').click();
  await expect(order).toContainText('交易完成');
  await expect(order.getByText('去支付')).toHaveCount(0);
});
