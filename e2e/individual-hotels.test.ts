import { expect, login, test } from './support';

const initialize = 'TmcTouristBookUrl-Hotel-Initialize';

test('an individual user books as many rooms as he is offered, for guests whom he keeps', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-hotel-search');
  await page
    .locator('app-public-hotel-search')
    .getByText(/^查.*询$/)
    .dblclick();
  const list = page.locator('app-public-hotel-list');
  await list.getByText('搜索地名/酒店').click();
  const keyword = page.locator('app-public-hotel-searchtext').getByRole('searchbox');
  await keyword.fill('枢纽');
  await keyword.press('Enter');
  await expect(list.locator('app-date-city')).toContainText('枢纽');
  await list.locator('app-hotel-list-item', { hasText: '虹桥枢纽远舟酒店' }).click();
  const room = page.locator('app-hotel-room', { hasText: '商务双床房' });
  await room.locator('.room').click(); // opens wherever it is tapped
  const plan = room.locator('app-room-plan-item', { hasText: '标准价' });
  await replies.set(initialize, { Status: false, Message: '系统繁忙', times: 1 });
  await plan.locator('ion-button').dblclick();

  const form = page.locator('app-public-hotel-book');
  await form.getByText('重新加载').click();
  const arrival = form.locator('ion-item', { hasText: '到店时间' });
  await expect(form).toContainText('选择服务商');
  await expect(arrival).not.toContainText('请选择');
  const total = form.locator('app-price-bar');
  const more = form.getByRole('button', { name: '增加' });
  await more.click();
  await expect(total).toContainText('￥989');
  await replies.set(initialize, { Status: false, Message: '房量不足', times: 1 });
  await more.click();
  const alert = page.locator('ion-alert', { hasText: '房量不足' });
  await alert.getByText('确定').click();
  await expect(total).toContainText('￥989');

  await form.getByRole('button', { name: '选择住客' }).click();
  const travellers = page.locator('app-public-hotel-select-passenger');
  await travellers.getByText('林晓彤').click();
  await travellers.getByText('吴浩然').click();
  await travellers.getByText('确 定').click();
  await form.getByText('生成订单').dblclick();
  const notice = page.locator('app-warranty');
  await notice.getByText('我已阅读以上温馨提示').click();
  await notice.getByText('确定').dblclick();
  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click();
  await expect(page).toHaveURL(/public-order-list\?tabId=3/);
  const sent = await requests('TmcTouristBookUrl-Hotel-Book');
  expect(sent.map(({ data }) => data)).toMatchObject([
    { Passengers: [{ RoomCount: 2, CustomerName: '林晓彤,吴浩然' }] },
  ]);
});

test('a room paid at the hotel is served by whom it names, at a time that its guest chooses', async ({
  page,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-hotel-search');
  await page.getByText(/^查.*询$/).click();
  await page.locator('app-public-hotel-list app-hotel-list-item').first().click();
  const rooms = page.locator('app-hotel-room');
  const take = async (position: number, plan: RegExp) => {
    await rooms.nth(position).locator('.room').click();
    await rooms.nth(position).getByRole('button', { name: plan }).first().click();
  };
  await take(0, /预订 预付/);
  const form = page.locator('app-public-hotel-book');
  await expect(form).toContainText('房间整晚保留'); // a time is preset
  await form.getByRole('radio', { name: '华途商旅华南服务中心' }).click();
  await page.goBack();
  await take(1, /预订 到店付/);
  await expect(page.locator('ion-alert')).toContainText('华途商旅华南服务中心无法服务本次预订');
  await page.locator('ion-alert button').click();
  await expect(form).toContainText('请选择到店时间');
});
