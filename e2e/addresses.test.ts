/*
 * Follows the address list and its form through adding, changing, deleting and an interrupted
 * save. The list and the form are separate screens, so each test goes back and forth between them
 * and counts the entries to learn what was really stored. The counts depend on the prepared user:
 * one begins with two addresses, the other with more than one page of them.
 */
import { expect, logIn, login, test, typeAccount } from './support';

test('an address is added, changed and deleted; only what is saved counts', async ({ page }) => {
  await login(page, 'person');
  await page.goto('/#/member-address-list');
  const list = page.locator('appmember--address-list');
  const form = page.locator('app-member-address-manage').last();
  await expect(list.locator('.address')).toHaveCount(2);
  await list.getByText('新增收货地址').click();
  await form.getByText('所在地区').click();
  const sheet = page.locator('app-select-district');
  // The districts are chosen level by level: the city can be tapped only once the province has
  // opened its list.
  for (const name of ['广东省', '东莞市']) await sheet.getByRole('button', { name }).click();
  await expect(form.getByText('广东省/东莞市')).toBeVisible();
  const street = form.getByRole('textbox', { name: '详细地址' });
  await expect(street).toHaveValue(''); // that of his home is elsewhere
  await form.getByText('保存并使用').click();
  await page.locator('ion-alert', { hasText: '请完善详细地址信息' }).getByRole('button').click();
  await street.fill('松山湖 1 号');
  await form.getByText('保存并使用').dblclick();
  // From two to three: the double tap on saving added a single address.
  await expect(list.locator('.address')).toHaveCount(3);

  // The new address stands first, as its street after the reload shows.
  await list.getByRole('button', { name: '编辑' }).first().click();
  await form.getByRole('textbox', { name: '收货人' }).fill('别人');
  await page.reload(); // nothing is held any more
  await expect(street).toHaveValue('松山湖 1 号');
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

test('an address that a login interrupts is kept as it was typed', async ({ page, replies }) => {
  await login(page, 'person');
  await page.goto('/#/member-address-manage?data=onAdd');
  const name = page.getByRole('textbox', { name: '收货人' });
  await expect(name).toHaveValue('林晓彤');
  await name.fill('张三');
  // It applies to one call only, so the login that follows is not undone by a second refusal.
  const refusal = { Status: false, Code: 'NOLOGIN', Message: '登录已失效，请重新登录', times: 1 };
  await replies.set('ApiMemberUrl-Address-Add', refusal);
  await page.getByText('保存并使用').click();
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0); // the login screen says enough
  await typeAccount(page, 'person');
  await logIn(page);
  // The form first offered another name, so this value can only be the typed one and not a fresh
  // default.
  await expect(name).toHaveValue('张三');
  await expect(page.getByRole('textbox', { name: '手机号码' })).toHaveValue('13800000004');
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
  // 23 in all, less the deleted one. After the deletion, the record at position 20 moves to 19;
  // going on from 20 would skip it and end with 21.
  await expect(addresses).toHaveCount(22);
});
