import { expect, login, test } from './support';

test.beforeEach(({ page }) => login(page, 'staff'));

test('the focus follows from screen to screen, and back to what was tapped', async ({ page }) => {
  await page.goto('/#/tmc-bulletin-list');
  const list = page.locator('app-tmc-bulletin-list');
  for (const row of [3, 1]) {
    const item = list.locator('ion-item').nth(row);
    await item.click();
    await expect(page.locator('app-tmc-bulletin-detail ion-title')).toBeFocused();
    await page.getByRole('button', { name: '返回' }).last().click();
    await expect(item).toBeFocused();
  }
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/tmc-bulletin-detail/);
});

test('the tabs can be reached and opened', async ({ page }) => {
  await page.goto('/');
  const tab = (name: string) => page.locator('ion-tab-button', { hasText: name });
  await tab('首页').locator('a').focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/tab-tmc-my$/);
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Space');
  await expect(page).toHaveURL(/tab-tmc-trip$/);
});

test('a card and its buttons answer to Enter', async ({ page }) => {
  await page.goto('/#/tmc-order-list');
  const order = page.getByRole('article').filter({ hasText: '7100002' });
  await order.getByRole('button', { name: '退票' }).press('Enter');
  const question = page.getByRole('dialog', { name: '是否确认退票' });
  await question.getByRole('button', { name: '取消' }).press('Enter');
  await expect(question).toBeHidden();
  await order.getByRole('button', { name: /^上海—深圳 7100002/ }).press('Enter');
  await expect(page).toHaveURL(/tmc-order-flight-detail.*7100002/);
});

test('a place picker takes the focus, and Escape gives it back', async ({ page }) => {
  await page.goto('/#/tmc-flight-search');
  const places = page.locator('app-tmc-flight-search app-places-row');
  const from = places.getByRole('button', { name: '出发地 北京' });
  await from.press('Enter');
  const picker = page.getByRole('dialog', { name: '选择城市' });
  await expect(picker).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Tab');
  await expect(picker.locator(':focus')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(picker).toBeHidden();
  await expect(from).toBeFocused();
  await expect(places).toHaveText(/北京.*上海/s);
});

test('a dialog keeps its buttons in reach on a phone that is turned', async ({ page }) => {
  await page.goto('/#/tmc-order-flight-detail?orderId=7100001');
  await page.getByText('去支付').click();
  const dialog = page.getByRole('dialog', { name: '请选择支付方式' });
  await dialog.getByRole('radio').last().click();
  await page.setViewportSize({ width: 667, height: 320 });
  await dialog.getByText('取消').click();
  await expect(dialog).toBeHidden();
});

test('a long sheet leaves the status bar free', async ({ page }) => {
  await page.setViewportSize({ width: 667, height: 320 });
  await page.goto('/#/tmc-flight-search');
  await page.addStyleTag({ content: 'html { --ion-safe-area-top: 44px !important; }' });
  await page.getByText('查询航班').click();
  await page.getByText('筛选').click();
  const title = page.getByRole('heading', { name: '航班筛选' });
  await title.click({ trial: true }); // once it stands still
  await expect.poll(async () => (await title.boundingBox())!.y).toBeGreaterThan(44);
});

test('what is missing has the focus, and stays marked until it is filled', async ({ page }) => {
  await page.goto('/#/tmc-flight-search');
  await page.locator('app-tmc-flight-search').getByText('查询航班').click();
  await page.locator('app-flight-segment-item').nth(6).click();
  await page.locator('app-cabin-row ion-button', { hasText: '违规' }).first().click();
  await page.getByText('下一步').click();
  const form = page.locator('app-tmc-flight-book');
  await form.locator('app-agreement ion-checkbox').click();
  await form.getByText('生成订单').click();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('超标原因 信息不能为空');
  await alert.getByText('确定').click();
  const reason = form.getByRole('button', { name: '超标原因' });
  await expect(reason).toBeFocused();
  await expect(reason).toHaveAttribute('aria-invalid', 'true');
  await page.keyboard.press('Enter');
  const choice = page.getByRole('dialog', { name: '超标原因' });
  await choice.getByRole('radio').first().click();
  await choice.getByText('确定').click();
  await expect(reason).not.toHaveAttribute('aria-invalid');
});
