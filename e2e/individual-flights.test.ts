import { expect, logIn, login, test, typeAccount } from './support';

test('an individual user books a flight there and back, though he has to log in anew', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/?phone=android#/public-flight-search');
  const search = page.locator('app-public-flight-search');
  await search.locator('ion-segment-button', { hasText: '往返' }).click();
  await search.getByText('查询航班').dblclick();

  const list = page.locator('app-public-flight-roundtrip-list');
  const fares = page.locator('roundtrip-flight-item-cabins');
  const next = list.getByText('下一步');
  for (const [side, row] of [
    ['去程', 2],
    ['返程', 60],
  ] as const) {
    const active = list.locator('app-flight-side.active', { hasText: side });
    await active.getByRole('button').filter({ hasText: '￥' }).nth(row).click();
    await fares.locator('ion-button', { hasText: '预订' }).first().dblclick();
    await expect(fares).toHaveCount(0);
  }
  await next.click();

  const form = page.locator('app-public-flight-book').last();
  await expect(form).toContainText('返程');
  await form.getByText('添加乘机人').click();
  const travellers = page.locator('app-public-flight-freq-passenger-list');
  await travellers.getByText('林晓彤').click();
  await travellers.getByText('确 定').click();
  const mobile = form.locator('ion-item', { hasText: '联系电话' }).locator('input');
  await mobile.fill('13900001111');
  await form.getByText('× 2航段').first().click();
  await form.getByText('我已阅读并同意').click();
  const book = 'TmcTouristBookUrl-Flight-Book';
  await replies.set(book, { Status: false, Code: 'NoLogin', Message: '请重新登录', times: 1 });
  await form.getByText('生成订单').dblclick();
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await typeAccount(page, 'person');
  await logIn(page);
  await page.locator('app-account-bind').getByRole('button', { name: '返回' }).click();

  await expect(mobile).toHaveValue('13900001111');
  await expect(form.getByText('已购保险')).toHaveCount(2);
  await form.getByText('我已阅读并同意').click();
  await form.getByText('生成订单').dblclick();
  await expect.poll(async () => (await requests(book)).length).toBe(2);
  const [, { data }] = await requests(book);
  const { Passengers } = data as { Passengers: { FlightSegments: { FromCityName: string }[] }[] };
  expect(Passengers.map(({ FlightSegments }) => FlightSegments[0].FromCityName)).toEqual([
    '北京',
    '上海',
  ]);
});

test('an individual user changes his ticket at the fee that he has seen', async ({
  page,
  replies,
  requests,
}) => {
  const settings = await (await page.request.get('/Home/Setting')).json();
  await replies.set('Home-Setting', { Data: { ...settings.Data, Style: 'qlv' } });
  await login(page, 'person');
  await page.goto('/#/public-order-list?tabId=1');
  await page.getByText('改签', { exact: true }).first().click();
  await page.getByText('确定', { exact: true }).last().click();
  const list = page.locator('app-public-flight-list_qlv');
  await list.getByRole('button').filter({ hasText: '直飞' }).nth(4).click();
  const fare = page.locator('app-public-flight-item-cabins_qlv app-cabin-row').nth(1);
  const [, fee] = /改签费 ￥(\d+)/.exec((await fare.innerText()).replace(/\s+/g, ' ')) ?? [];
  await fare.getByText('预订').click();
  const chosen = page.locator('app-public-flight-selected-bookinfos');
  await expect(chosen).toContainText(`￥${fee}`);
  await chosen.getByText('重选').click();
  await expect(page).toHaveURL(/public-flight-list/);
  await page.getByRole('button', { name: '返回' }).last().click(); // he keeps the flight
  await expect(chosen).toContainText(`￥${fee}`);
  await chosen.getByText('确认改签').click();
  await page.locator('ion-alert').getByText('确定').click();
  await expect(page).toHaveURL(/public-order-flight-detail/);
  expect(await requests('TmcTouristBookUrl-Flight-ExchangeBook')).toHaveLength(1);
  // Back never leads to flights that would cost a second ticket.
  await page.goBack();
  await expect(page).toHaveURL(/public-order-list/);
});

test('an individual user changes his ticket on the form, at the price that the server tells', async ({
  page,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-order-list?tabId=1');
  const order = page.getByRole('article').filter({ hasText: '7100004' });
  await order.getByText('改签', { exact: true }).click();
  await page.getByText('确定', { exact: true }).last().click();
  await page.locator('app-public-flight-list app-flight-segment-item').nth(3).click();
  await page.getByText('预订', { exact: true }).first().click();

  const form = page.locator('app-public-flight-book');
  await expect(form.locator('app-booked-travellers')).toContainText('林晓彤');
  await form.getByText('我已阅读并同意').click();
  await form.getByText('明细').click();
  await expect(form.locator('app-price-sheet')).toContainText(
    /票价差额\s*80元\s*改签费\s*180元\s*服务费\s*10元/,
  );
  await expect(form.locator('app-price-bar')).toContainText('￥270');
  await form.getByText('明细').click();
  await form.getByText('改签预订').dblclick();
  const question = page.locator('ion-alert', { hasText: /林晓彤.*\s*原行程 .*\s*新行程/ });
  await question.getByText('确定').click();
  const sent = () => requests('TmcTouristBookUrl-Flight-Book');
  await expect.poll(async () => (await sent()).length).toBe(1);
  expect((await sent())[0].data).toMatchObject({
    TicketId: '9041003',
    Passengers: [
      {
        Credentials: { Surname: '林', Givenname: '晓彤' },
        FlightCabin: { Variables: { ExchangeAmount: 260 } },
      },
    ],
  });
});
