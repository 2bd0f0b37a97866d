/*
 * Checks that one tap on a back or close button leaves a screen, even after pages in a frame have
 * lengthened the history. Each test goes from a home tab to a list, follows links inside an
 * iframe, closes the frame and then taps once. The address at the end tells whether that tap led
 * out or only undid a step of the frame.
 */
import { expect, login, test } from './support';

// Each link that is followed in a frame adds a step to the browser's history.

test('one tap leaves the orders after a payment on the bank’s page', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tabs/tab-tmc-home');
  await page.getByText('我的订单', { exact: true }).click();
  const orders = page.locator('app-tmc-order-list');
  const order = orders.getByRole('article').filter({ hasText: '7100001' });
  await order.getByText('去支付').click();
  await page.locator('ion-popover').getByText('工商银行').click();
  await page.locator('ion-popover').getByText('确认').click();
  const bank = page.locator('ion-modal');
  await bank.frameLocator('iframe').getByText('确认支付').click();
  // The second page has to have arrived before the frame is closed; otherwise its step might not
  // be in the history yet.
  await bank.frameLocator('iframe').getByText('支付成功').waitFor();
  await bank.locator('app-back-button').click();
  await expect(order).toContainText('出票中');
  await orders.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
});

test('one tap leaves the approvals after two decisions', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tabs/tab-tmc-home');
  await page.getByRole('button', { name: '我的审批' }).click();
  const tasks = page.locator('app-tmc-approval-tack');
  // Two rounds, so that steps left over by the first would add to those of the second.
  for (const [name, answer] of [
    ['李雨桐', '同意'],
    ['周小北', '拒绝'],
  ] as const) {
    await tasks.getByText(name).first().click();
    await page.frameLocator('iframe').getByText(answer).click();
    // The frame has to be gone before the next task is tapped in the list beneath it.
    await expect(page.locator('iframe')).toHaveCount(0);
  }
  await tasks.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
});

test('the exit leaves a page of the workbench, however far one went in it', async ({ page }) => {
  await login(page, 'workbench');
  await page.goto('/');
  await page.getByRole('button', { name: '审批' }).click();
  const list = page.locator('app-workflow-list');
  await list.locator('ion-item').first().click();
  await page.frameLocator('app-open-url iframe').getByText('更多').click();
  await page.getByRole('button', { name: '关闭' }).click();
  // Closing leads to the list, not to the page that the frame showed before the link.
  await expect(page).toHaveURL(/workflow-list/);
  await list.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tab-bpm-home$/);
});
