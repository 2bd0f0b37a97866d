import { expect, login, shot, test } from './support';

test('staff see what lies ahead and go on from there', async ({ page, requests }) => {
  await login(page, 'staff');
  await page.goto('/');
  const home = page.locator('app-tab-tmc-home');
  await expect(home.locator('.hello')).toHaveText(/HI～\s*李雨桐/);
  const countdown = home.locator('.trip .notranslate.ui-num').first();
  const before = await countdown.innerText();
  await expect(countdown).not.toHaveText(before);
  await expect(home.locator('.week button').nth(1)).toContainText('明天');
  await shot(page, 'home');

  const tasks = 'HrApiUrl-Workbench-GetData';
  const asked = (await requests(tasks)).length;
  await home.getByRole('button', { name: '公告', exact: true }).click();
  await page.locator('app-tmc-bulletin-list app-back-button ion-button').click();
  await expect.poll(async () => (await requests(tasks)).length).toBe(asked + 1);

  await home.locator('.week button').nth(2).click();
  await expect(page).toHaveURL(/tmc-order-car-detail\?Id=\d+$/);
});

test('who works for two companies switches between them', async ({ page, replies }) => {
  await login(page, 'twojobs');
  await page.goto('/');
  const hello = page.locator('app-tab-tmc-home .hello');
  const choose = async (name: string) => {
    await expect(page.locator('ion-alert')).toHaveCount(0); // the last choice has closed
    await page.locator('app-hr-title ion-select').click();
    await page.getByRole('radio', { name }).click();
    await page.getByRole('button', { name: '确定' }).click();
  };
  await choose('深圳');
  await expect(hello).toContainText('深圳');

  await replies.set('HrApiUrl-Workbench-ChangeHr', { Status: false, Message: '系统繁忙' });
  await choose('上海');
  await expect(page.getByText('系统繁忙')).toBeVisible();
  await expect(hello).toContainText('深圳');
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await page.locator('ion-tab-button', { hasText: '待出行' }).click();
  await expect(page).toHaveURL(/tab-tmc-trip$/); // still those of a company user
});

test('what has to be settled first is asked one after the other', async ({ page }) => {
  await login(page, 'newcomer');
  await page.goto('/');
  await page.getByRole('button', { name: '现在维护' }).click();
  await expect(page).toHaveURL(/member-credential-management\?fromConformCredentials=true/);

  await login(page, 'firstday');
  await page.goto('/');
  await expect(page).toHaveURL(/tmc-confirm-information$/);

  await login(page, 'nohr'); // his own home is the one that he is led to
  await page.goto('/');
  await expect(page.locator('app-tab-tmc-home app-workbench-grid button').first()).toBeVisible();

  await login(page, 'admin');
  await page.goto('/');
  await expect(page.getByText('管理员请使用电脑端登录')).toBeVisible();
  await page.locator('ion-alert').getByRole('button').click();
  await expect(page).toHaveURL(/login$/);
});

test('a travel form is booked for those who are on it', async ({ page, replies, requests }) => {
  const settings = await (await page.request.get('/Home/Setting')).json();
  await replies.set('Home-Setting', { Data: { ...settings.Data, Style: 'qlv' } });
  await login(page, 'forms');
  await page.goto('/');
  const form = page.locator('app-home-travel-forms section', { hasText: '成都' });
  await form.getByRole('button', { name: '机票' }).click();

  const search = page.locator('app-tmc-flight-search_qlv');
  await expect(search.locator('app-domestic-search')).toContainText(/上海[^]*成都/);
  await search.getByText('查询航班').click();
  await page.locator('ion-alert', { hasText: '请选择出差人' }).getByRole('button').click();
  for (const name of ['宋雅琴', '赵国强', '陈思远', '宋雅琴']) {
    await search.getByRole('button', { name }).click(); // 赵国强 flies in another class
  }
  await expect(search.getByRole('button', { pressed: true })).toHaveText([/宋雅琴/, /陈思远/]);
  await shot(page, 'search-on-form');
  await search.getByText('查询航班').click();
  await page.locator('app-tmc-flight-list_qlv .ui-flight:has(.ui-time)').nth(1).click();
  await page.locator('app-cabin-row ion-button').first().click();
  await page.getByRole('button', { name: '下一步' }).click();
  await page.locator('app-agreement ion-checkbox').click();
  await page.getByRole('button', { name: '生成订单' }).click();
  const book = 'TmcApiBookUrl-Flight-Book';
  await expect.poll(() => requests(book)).toHaveLength(1);
  const [{ data }] = await requests(book);
  const onForm = { OutNumbers: { TravelNumber: expect.stringMatching(/^CC\d+03$/) } };
  expect(data).toMatchObject({ TravelFormId: '100123', Passengers: [onForm, onForm] });
});

test('a traveller buys an insurance for a coming flight', async ({ page, requests }) => {
  await login(page, 'staff');
  await page.goto('/#/tabs/tab-tmc-trip');
  await page.getByText('航空意外险(20)').click();
  const offer = page.locator('ion-modal');
  await offer.getByText('保障乘客').click();
  await offer.getByText('显示更多').click();
  await expect(page.frameLocator('iframe').getByText('出行服务指南')).toBeVisible();
  await page.locator('app-tab-tmc-trip-insuranc-detail app-back-button ion-button').click();
  await offer.getByText('购买').click();
  await page.getByRole('button', { name: '取消' }).click();
  await expect(offer).toHaveCount(0);
  expect(await requests('TmcApiOrderUrl-Insurance-Book')).toHaveLength(1);
  await expect(page.getByText('航空意外险(20)')).toHaveCount(0);
});

test('trips without a card do not hide those that follow', async ({ page, replies }) => {
  await login(page, 'staff');
  await page.goto('/');
  await expect(page.locator('app-tab-tmc-home .trip').first()).toBeVisible();
  const Trips = Array.from({ length: 10 }, (_, i) => ({ Type: 'Car', OrderId: `${i}` }));
  await replies.set('TmcApiOrderUrl-Travel-List', { Data: { Trips }, times: 1 });
  await page.getByRole('tab', { name: '待出行' }).click();
  await expect(page.locator('app-tab-tmc-trip app-flight-trip').first()).toBeVisible();
});

test('messages are read and removed', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/message-list');
  const screen = page.locator('app-message-list');
  await expect(screen.getByText('未读')).toHaveCount(3);
  await screen.locator('ion-item').first().click();
  await expect(screen.getByText('未读')).toHaveCount(2);
  await screen.getByText('全部已读').click();
  await expect(screen.getByText('未读')).toHaveCount(0);
  await expect(screen.locator('ion-item')).toHaveCount(25);
  await screen.getByText('删除全部').click();
  await expect(screen.locator('ion-item')).toHaveCount(9);
});

test('workbench users have a menu of their own', async ({ page }) => {
  await login(page, 'workbench');
  await page.goto('/');
  const home = page.locator('app-tab-bpm-home');
  await expect(home.locator('ion-title')).toContainText('星澜科技（上海）有限公司');
  await expect(home.locator('ion-badge')).toHaveText('3');
});

test.describe(() => {
  test.use({ noise: /系统繁忙/ });

  test('a failed menu says why, and comes when it is asked for again', async ({
    page,
    replies,
  }) => {
    await login(page, 'staff');
    await replies.set('TmcApiHomeUrl-Workbench-Load', { Status: false, Message: '系统繁忙' });
    await page.goto('/');
    const home = page.locator('app-tab-tmc-home');
    await expect(home.getByRole('alert')).toContainText('系统繁忙');
    await replies.clear();
    await home.getByRole('button', { name: '点击刷新' }).click();
    await expect(home.getByRole('button', { name: '机票' })).toBeVisible();
  });
});

test('who has no staff number reads why he cannot book', async ({ page }) => {
  const reason = page.locator('ion-alert', { hasText: '您的账号没有员工号' });
  await login(page, 'nohr');
  await page.goto('/#/tabs/tab-tmc-home');
  for (const name of ['机票', '火车票', '酒店']) {
    await page.locator('app-tab-tmc-home').getByText(name, { exact: true }).click();
    await reason.getByText('确定').click();
    await expect(reason).toHaveCount(0);
  }
  await expect(page).toHaveURL(/tmc-hotel-search/);
});
