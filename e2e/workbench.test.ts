import { expect, login, shot, test } from './support';

test('work is planned from the home and stands in the diary', async ({ page }) => {
  await login(page, 'workbench');
  await page.goto('/');
  await page.getByText('工作日志').click();
  const diary = page.locator('app-diary');
  await diary.getByText('新增').click();

  const form = page.locator('app-add-diary');
  await form.locator('input').fill('准备年会的差旅安排');
  await form.getByText('监督人').click();
  await page.locator('app-supervisor-pick').getByText('张明轩').click();
  await shot(page, 'add-diary');
  await page.goBack();
  await page
    .locator('ion-alert', { hasText: '是否放弃？' })
    .getByRole('button', { name: '否' })
    .click();
  await form.locator('ion-footer ion-button').click();
  await page.locator('ion-alert button').click();
  await expect(diary.locator('ion-item-sliding').first()).toContainText('准备年会的差旅安排');
});

test('a new product is priced on the keypad and listed at that price', async ({ page }) => {
  await login(page, 'workbench');
  await page.goto('/#/bpm-products');
  const list = page.locator('app-bpm-products');
  await list.getByText('新增').click();

  const form = page.locator('app-add-modify');
  await form.locator('ion-input input').first().fill('登机牌夹');
  const type = async (row: string, keys: string) => {
    await form.locator('.ui-row', { hasText: row }).first().click();
    const keypad = form.locator('app-custome-keyboard');
    for (const key of keys) await keypad.getByText(key, { exact: true }).click();
    await keypad.getByText('完成').click();
  };
  await type('销售价', '1.05');
  await type('成本价', '0.5');
  await type('起订量', '45.');
  await expect(form.locator('.ui-row', { hasText: '起订量' })).toHaveText('起订量45');
  await page.goBack();
  await page.getByRole('button', { name: '否' }).click(); // what was typed is not lost unasked
  await shot(page, 'product');
  await form.locator('ion-footer').getByText('确定').click();
  await expect(list.locator('ion-item').first()).toContainText(/登机牌夹.*1\.05.*0\.5/s);
});
