import { expect, login, test } from './support';

test('a flight’s status, and on to the flight before it and back', async ({ page, requests }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-dynamic-search');
  await page.getByRole('textbox', { name: '航班号' }).fill('MU51');
  await page.getByRole('button', { name: '查询航班' }).dblclick();
  await expect(page.getByText('航班号不正确请输入正确的航班号')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();

  await page.getByText('按起降地').click();
  await page.getByRole('button', { name: '查询航班' }).dblclick();
  const list = page.locator('app-tmc-flight-dynamic-list');
  await list.getByRole('cell').last().click();
  const info = page.locator('app-tmc-flight-dynamic-info');
  await expect(info.getByText('计划起飞')).toBeVisible();
  await page.reload(); // shows the same flight again
  await expect(info.getByText('计划起飞')).toBeVisible();
  const number = await info.locator('ion-title .ui-num').textContent();
  await info.getByText('前序航班:').click();
  const before = page.locator('app-tmc-flight-dynamic-preorder');
  await before.getByText('本次航班').locator('xpath=following-sibling::button').click();
  await expect(info.last().locator('ion-title')).toContainText(number!);
  // The question before and after the reload, and once more on the way back.
  const asked = async () =>
    (await requests('TmcApiFlightDynamicUrl-Home-Detail')).map(({ data }) => data);
  const [first, again] = await asked();
  expect(again).toEqual(first);
  await expect.poll(async () => (await asked()).at(-1)).toEqual(first);
});
