import { UnconfirmedMethods } from '../src/app/core/api/unconfirmed-methods';
import { expect, login, test } from './support';

test.use({ noise: /status of 404|接口调用异常/ });

test('a flight is booked and paid where the backend knows none of the methods yet to be confirmed', async ({
  page,
  replies,
}) => {
  for (const method of Object.values(UnconfirmedMethods)) {
    await replies.set(method, { httpStatus: 404 });
  }
  await login(page, 'staff');
  await page.goto('/');
  await page.getByText('机票', { exact: true }).click();
  await page.getByText('查询航班').click();
  await page.locator('app-flight-segment-item').nth(1).click();
  await page.locator('app-cabin-row ion-button', { hasText: '预订' }).first().click();
  await page.getByText('下一步').click();

  const form = page.locator('app-tmc-flight-book');
  await form.getByText('旅客信息').click();
  await form.locator('ion-item', { hasText: '成本中心' }).first().click();
  const picker = page.locator('app-search-costcenter');
  await expect(picker.getByRole('button', { name: '点击刷新' })).toBeVisible();
  await picker.locator('app-back-button ion-button').click();
  await expect(picker).toHaveCount(0);

  await form.locator('ion-radio', { hasText: '个人支付' }).click();
  await form.locator('app-agreement ion-checkbox').click();
  await form.getByRole('button', { name: '生成订单' }).click();
  await expect(page.locator('app-pay-comp')).toContainText('请选择支付方式');
});
