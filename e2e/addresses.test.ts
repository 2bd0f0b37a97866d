import { expect, login, test } from './support';

test('an address is added, changed and deleted; only what is saved counts', async ({ page }) => {
  await login(page, 'person');
  await page.goto('/#/member-address-list');
  const list = page.locator('appmember--address-list');
  const form = page.locator('app-member-address-manage').last();
  await expect(list.locator('.address')).toHaveCount(2);
  await list.getByText('新增收货地址').click();
  await form.getByText('所在地区').click();
  const sheet = page.locator('app-select-district');
  for (const name of ['广东省', '东莞市']) await sheet.getByRole('button', { name }).click();
  await expect(form.getByText('广东省/东莞市')).toBeVisible();
  await form.getByRole('textbox', { name: '详细地址' }).fill('松山湖 1 号');
  await form.getByText('保存并使用').dblclick();
  await expect(list.locator('.address')).toHaveCount(3);

  await list.getByRole('button', { name: '编辑' }).first().click();
  await form.getByRole('textbox', { name: '收货人' }).fill('别人');
  await page.reload(); // nothing is held any more
  await expect(form.getByRole('textbox', { name: '详细地址' })).toHaveValue('松山湖 1 号');
  await form.getByText('删除收货地址').click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(list.locator('.address')).toHaveCount(2);
  await expect(list.getByText('别人')).toHaveCount(0);

  // One that is gone can be neither changed nor deleted.
  await page.goto('/#/member-address-manage?addressId=gone');
  await form.getByRole('textbox', { name: '收货人' }).fill('别人');
  for (const name of ['保存并使用', '删除收货地址'])
    await expect(form.getByRole('button', { name })).toBeDisabled();
});

test('a list of several pages stays whole when one of its addresses is deleted', async ({
  page,
}) => {
  await login(page, 'booker');
  await page.goto('/#/member-address-list');
  const addresses = page.locator('appmember--address-list .address');
  await expect(addresses).toHaveCount(20);
  await addresses.first().getByRole('button', { name: '编辑' }).click();
  await page.locator('app-member-address-manage').getByText('删除收货地址').click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.locator('app-member-address-manage')).toHaveCount(0);
  await addresses.last().scrollIntoViewIfNeeded();
  await expect(addresses).toHaveCount(22);
});
