import { expect, login, test } from './support';

test('a booker finds a hotel abroad and books it for a colleague', async ({ page, requests }) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-international-hotel-search');
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();

  await button(/目的地/).click();
  await page.getByText('欧洲', { exact: true }).click();
  await page.getByText('伦敦', { exact: true }).click();
  await button('查询酒店').click();
  await page.getByText('关键字/酒店名').click();
  const keyword = page.locator('app-tmc-international-hotel-combo-search').getByRole('searchbox');
  await keyword.fill('湖畔');
  await keyword.press('Enter');
  const list = page.locator('app-tmc-international-hotel-list');
  await expect(list.locator('app-date-city')).toContainText('湖畔');
  await list.getByText('伦敦湖畔酒店').click();

  await page.getByRole('button', { name: '预订', expanded: false }).first().click();
  await button('确定').click(); // nobody travels yet
  const picker = page.locator('ion-modal');
  await picker.getByText('李雨桐').first().click();
  await picker.getByRole('button', { name: /确\s*认/ }).click();
  await button('完成').click();
  await expect(picker).toHaveCount(0);

  await page.getByRole('button', { name: '预订 预付' }).first().click();
  await expect(page.getByText('伦敦湖畔酒店').last()).toBeVisible();
  await button('提交').click();
  await page.getByText('我已阅读以上温馨提示').click();
  await button('确定').click();
  await expect(page.getByRole('alertdialog')).toContainText('您的订单正在预订');
  await button('确定').click();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=3/);
  const [order, ...others] = await requests('TmcApiBookUrl-InternationalHotel-Book');
  expect(others).toEqual([]);
  expect(order!.data).toMatchObject({
    Passengers: [{ Credentials: { Number: 'E99010001' }, OrderHotelType: 2 }],
  });
});

test('who owns no document that leads abroad is asked for one, and goes on with it', async ({
  page,
}) => {
  await login(page, 'newcomer');
  await page.goto('/#/tmc-international-hotel-list');
  await page.locator('app-hotel-list-item').first().click();
  const room = page.locator('app-hotel-room').first();
  await room.getByRole('button', { expanded: false }).click();
  const book = room.locator('ion-button', { hasText: '预订' }).first();
  await book.click();
  const question = page.locator('ion-alert', { hasText: '请先维护护照或者港澳台通行证' });
  await question.getByText('确定').click();
  const form = page.locator('app-member-credential-management');
  await form.getByRole('textbox', { name: '姓（' }).fill('ZHOU');
  await form.getByRole('textbox', { name: '名（' }).fill('XIAOBEI');
  await form.getByRole('textbox', { name: '证件号码' }).fill('E99010009');
  const nextYear = String(new Date().getFullYear() + 1);
  await form.getByText('证件有效期').first().click();
  await page.locator('app-date-wheel').getByText(nextYear).click();
  await page.getByRole('button', { name: '确定' }).click();
  await form.getByText('出生日期').first().click();
  await page.getByRole('button', { name: '确定' }).click();
  await form.getByRole('button', { name: '保存' }).click();
  await expect(form.getByText('请选择性别')).toBeVisible();
  await form.getByRole('radio', { name: '女' }).click();
  await form.getByRole('button', { name: '保存' }).click();
  await page.locator('ion-alert').getByText('确定').click();
  await expect(form).toHaveCount(0);
  await book.click();
  await expect(page).toHaveURL(/tmc-international-hotel-book_df/);
});
