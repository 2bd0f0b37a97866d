/*
 * Follows the train screens from the search through the list and the chosen train to the order,
 * for the change of a ticket, an individual user and two business travellers. The tests go back
 * and forth between these screens and check that the stations, the day and the other traveller's
 * train stay as they were. Locators are looked up anew at each use, so the same constant serves
 * before and after a reload or a new search.
 */
import { expect, login, shot, test } from './support';

test('the change of a ticket runs from its order to another train, and can be given up', async ({
  page,
  requests,
}) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-order-list?tabId=2');
  await page.getByText('改签').first().click();

  const search = page.locator('app-tmc-search-train');
  const places = search.locator('.place');
  await expect(places).toHaveText(['上海虹桥', '苏州北']);
  // Only the arrival can be altered during a change: the departure is disabled, while the last
  // place still opens the picker.
  await expect(places.first()).toBeDisabled();
  await places.last().click();
  await expect(page.getByText('无锡').last()).toBeVisible();
  await page.goBack(); // closes the picker only
  await expect(search.getByText('正在改签')).toBeVisible();

  // The double click must lead to a single search, which is counted further down.
  await search.getByText('查询车票').dblclick();
  const trains = page.locator('app-train-list-item');
  await trains.first().locator('.head').click();
  await page.getByText('预订', { exact: true }).first().click();
  await expect(page.locator('ion-modal').getByText('李雨桐')).toBeVisible();
  await shot(page, 'train-change');
  expect(await requests('TmcApiTrainUrl-Home-Search')).toHaveLength(1);

  await page.goBack(); // closes the chosen train
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/tmc-train-search/);
  await page.goBack();
  await page.locator('ion-alert').getByText('取消').click();
  await expect(page).toHaveURL(/tmc-train-search/);
  // Leaving the search asks whether to give up the change. Cancelling has kept the screen, so this
  // second step back must ask again, and confirming it returns to the orders.
  await page.goBack();
  await page.locator('ion-alert').getByText('确定').click();
  await expect(page).toHaveURL(/tmc-order-list/);
});

test('an individual user orders a train of the day and the stations that he chose last', async ({
  page,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-train-search');
  const places = page.locator('app-public-train-search .place');
  await expect(places).toHaveText(['北京', '上海']);
  await page.getByRole('button', { name: '交换' }).click();
  await page.getByText('查询车票').click();
  const title = page.locator('app-public-train-list ion-title');
  await expect(title).toContainText(/上海\s*-\s*北京/);
  await page.locator('app-days-calendar [date]').nth(2).click();
  const first = page.locator('app-train-list-item-df').first();
  await expect(first).toContainText('06:20');

  // The new page starts with the stations chosen last, swaps them and searches the opposite way.
  // The first page must nevertheless keep its own direction and day when it is reloaded
  // afterwards.
  const other = await page.context().newPage(); // what it looks for is its own
  await other.goto('/#/public-train-search');
  await expect(other.locator('app-public-train-search .place')).toHaveText(['上海', '北京']);
  await other.getByRole('button', { name: '交换' }).click();
  await other.getByText('查询车票').click();
  await expect(other.locator('app-train-list-item-df').first()).toBeVisible();
  await other.close();

  await page.reload();
  await expect(title).toContainText(/上海\s*-\s*北京/);
  await expect(first).toContainText('06:20');
  await first.locator('.head').click();
  await page.getByText('预订', { exact: true }).first().click();
  await page.getByRole('button', { name: '确 定' }).click();

  const form = page.locator('app-public-train-book');
  await expect(form.locator('app-booked-travellers')).toContainText('林晓彤'); // who books
  await form.locator('app-seat-picker button', { hasText: 'A' }).click();
  await form.getByRole('button', { name: '提交订单' }).dblclick();
  await expect(page).toHaveURL(/public-order-train-detail\?orderId=\d+$/);
  const orders = await requests('TmcTouristBookUrl-Train-Book');
  expect(orders).toHaveLength(1);
  // Searching the serialized body finds the seat at whatever depth it stands.
  expect(JSON.stringify(orders[0]!.data)).toContain('"BookSeatLocation":"1A"');
});

test('who has a document and nothing else yet goes by his first train in his own name', async ({
  page,
  requests,
}) => {
  await login(page, 'firsttrip');
  await page.goto('/#/public-train-search');
  await page.getByText('查询车票').click();
  await page.locator('app-days-calendar [date]').nth(2).click(); // today's next one may be sold out
  const first = page.locator('app-train-list-item-df').first();
  await expect(first).toContainText('06:20');
  await first.locator('.head').click();
  await page.getByText('预订', { exact: true }).first().click();
  await page.getByRole('button', { name: '确 定' }).click();
  const form = page.locator('app-public-train-book');
  await expect(form.locator('app-booked-travellers')).toContainText('江若兰');
  await form.getByRole('button', { name: '提交订单' }).click();
  await expect(page).toHaveURL(/public-order-train-detail/);
  // Ordering also stores the user as a passenger. The two requests differ in form: the stored one
  // has the full name and 中国-CN, the order has surname and given name apart and the bare code CN.
  const [kept] = await requests('ApiMemberUrl-Passenger-Add');
  expect(kept!.data).toMatchObject({ Name: '江若兰', Country: '中国-CN' });
  const [order] = await requests('TmcTouristBookUrl-Train-Book');
  const Credentials = { Surname: '江', Givenname: '若兰', Country: 'CN' };
  expect(order!.data).toMatchObject({ Passengers: [{ Credentials }] });
});

test('one of two travellers chooses anew, time and again, and the other keeps his train', async ({
  page,
}) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-train-search');
  await page.getByText('+ 添加出行人').click();
  const picker = page.locator('app-tmc-select-passenger');
  const answer = (text: string) =>
    page.locator('ion-alert').getByRole('button', { name: text, exact: true }).click();
  for (const [name, next] of [
    ['张明轩', '继续添加'],
    ['李雨桐', '完成'],
  ] as const) {
    await picker.getByText(name).click();
    await picker.getByRole('radio', { name: '身份证' }).click();
    await page.getByRole('button', { name: '确 认' }).last().click();
    await answer(next);
  }
  await page.getByRole('button', { name: '查询车票' }).click();
  const list = page.locator('app-tmc-train-list');
  const panel = page.locator('ion-modal');
  const take = async (day: string, position: number) => {
    await list.locator('.ui-day', { hasText: day }).click();
    // Asks for 有 or at least two digits, so that both travellers find a seat: 12 matches, 5 does
    // not.
    const train = list
      .locator('app-train-list-item', { hasText: /二等座：(有|\d\d)/ })
      .nth(position);
    await train.locator('.head').click();
    await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
  };
  const days = panel.locator('.ui-dateline b');
  await take('明天', 0);
  await expect(days).toHaveCount(2);
  // allTextContents() does not wait, so the count of two is awaited first. Both travellers begin
  // with the same train and therefore the same day.
  const [tomorrow = '', other] = await days.allTextContents();
  expect(other).toBe(tomorrow);
  await panel.getByText('重选').first().click();
  await expect(panel).toHaveCount(0);
  await take('后天', 0);
  await expect(days).toHaveText([/\d/, tomorrow]);
  // The pattern with a digit would also accept the old day, so this check is needed to show that
  // the first traveller's day has changed while the second one's stayed.
  await expect(days.first()).not.toHaveText(tomorrow);
  await panel.getByText('重选').last().click();
  // The list last showed the day after tomorrow for the first traveller; choosing anew for the
  // second must bring it back to tomorrow.
  await expect(list.locator('.ui-day.active')).toContainText('明天'); // his own day
  await shot(page, 'train-chosen-anew');
  await page.goBack();
  await expect(page).toHaveURL(/tmc-train-search$/);
});
