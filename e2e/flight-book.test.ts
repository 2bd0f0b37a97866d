import type { Locator, Page } from '@playwright/test';
import {
  addTraveller,
  expect,
  formLines,
  logIn,
  login,
  shot,
  test,
  typeAccount,
  unsaid,
  wholeForm,
} from './support';

const initialize = 'TmcApiBookUrl-Flight-Initialize';
const book = 'TmcApiBookUrl-Flight-Book';

const form = (page: Page) => page.locator('app-tmc-flight-book');
const send = (page: Page) => form(page).getByRole('button', { name: '生成订单' });
const told = (page: Page, text: string) => page.locator('ion-alert', { hasText: text });
const close = async (alert: Locator) => {
  await alert.getByRole('button', { name: '确定' }).click();
  await expect(alert).toHaveCount(0);
};
const agree = (page: Page) => form(page).locator('app-agreement ion-checkbox').click();

/** From the search to the form of the second flight whose row has the text, at the first such fare. */
async function search(page: Page, flight = /./, fare = /预订/): Promise<void> {
  await page.getByText('查询航班').click();
  await page.locator('app-flight-segment-item', { hasText: flight }).nth(1).click();
  await page.locator('app-cabin-row ion-button', { hasText: fare }).first().click();
  await page.getByText('下一步').click();
}

async function open(page: Page): Promise<void> {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  await search(page);
  await expect(form(page).locator('app-traveller-document')).toContainText('李雨桐');
}

test('one order, however often it is tapped, once the notice is agreed to', async ({
  page,
  replies,
  requests,
}) => {
  await replies.set(book, { delay: 3000 });
  await open(page);
  await shot(page, 'flight-book');
  await send(page).dblclick();
  await expect(form(page).getByText('订票服务协议')).toBeVisible();
  expect(await requests(book)).toHaveLength(0);
  await form(page).getByRole('button', { name: '同意', exact: true }).click();

  await send(page).dblclick();
  await expect.poll(async () => (await requests(book)).length).toBe(1);
  await page.goBack(); // an order on its way is not left
  await close(told(page, '您的订单正在预订'));
  await expect(page).toHaveURL(/tmc-checkout-success\?.*payResult=true/);
  expect(await requests(book)).toHaveLength(1);
  await page.goBack(); // to what was ordered, not to its form
  await expect(page).toHaveURL(/tmc-order-list/);
});

test('a flight chosen anew is that of one traveller, on his own day', async ({
  page,
  requests,
}) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('+ 添加出行人').click();
  await addTraveller(page, '张明轩', '继续添加');
  await addTraveller(page, '刘思涵', '完成');
  await page.getByText('查询航班').click();
  const flights = page.locator('app-flight-segment-item:visible');
  const chosen = page.locator('app-tmc-flight-selected-bookinfos:visible');
  const choose = async (place: number) => {
    await flights.nth(place).click();
    await page.locator('app-cabin-row:visible ion-button').first().click();
    await expect(chosen.getByText('重选')).toHaveCount(2);
  };
  const days = async () => {
    const texts = await chosen.locator('.ui-dateline').allInnerTexts();
    return texts.map((text) => /\d{4}-\d\d-\d\d/.exec(text)![0]);
  };
  await choose(6);
  const [first] = await days();
  await chosen.getByText('重选').first().click();
  await page.locator('app-tmc-flight-list .ui-day').nth(3).click();
  await choose(6);
  const [later, second] = await days();
  expect([later! > first!, second]).toEqual([true, first]);
  await chosen.getByText('重选').last().click();
  await expect(flights).not.toHaveCount(0);
  const searched = await requests('TmcApiFlightUrl-Home-Index');
  expect(searched.map(({ data }) => (data as { Date: string }).Date).at(-1)).toBe(first);

  const back = page.getByRole('button', { name: '返回' }).last();
  await back.click(); // both keep theirs
  await chosen.getByText('重选').last().click();
  await expect(page).toHaveURL(/tmc-flight-list/);
  await page.goBack();
  await expect(chosen.getByText('重选')).toHaveCount(2);
  await back.click();
  await page.getByText('查询航班').click(); // a new search is for all
  await flights.nth(6).click();
  await page.locator('app-cabin-row:visible ion-button').first().click();
  const question = page.locator('ion-alert', { hasText: '将替换已选的' });
  await question.getByRole('button', { name: '取消' }).click();
  await expect(chosen.getByText('重选')).toHaveCount(2);
  expect(await days()).toEqual([later, second]);
});

test('an agent saves the order of two travellers on a connecting flight', async ({
  page,
  requests,
}) => {
  await login(page, 'agent');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('+ 添加出行人').click();
  await addTraveller(page, '张明轩', '继续添加');
  await addTraveller(page, '刘思涵', '完成');
  await search(page, /转/, /违规预订/);

  const total = form(page).locator('app-price-bar .ui-price');
  const price = async () => Number((await total.innerText()).replace('￥', ''));
  const first = form(page).locator('.ui-card').first();
  await first.getByText('购买保险').click();
  const before = await price();
  await first.locator('ion-radio', { hasText: '意外险' }).click();
  await expect.poll(price).toBe(before + 40); // one for each leg
  await first.getByText('中转详情').click();
  await expect(form(page).locator('app-tmc-flight-transfer .ui-legs')).toHaveCount(2);
  await form(page).getByText('明细').click(); // takes the place of the legs
  await expect(form(page).locator('app-tmc-flight-transfer')).toHaveCount(0);
  await expect(form(page).locator('app-price-sheet')).toContainText('航空意外险40元');
  await form(page).getByText('明细').click();

  await first.getByText('出差信息').click(); // folds what will be missing
  await agree(page);
  const save = form(page).getByRole('button', { name: '保存' });
  await save.click();
  await close(told(page, '超标原因 信息不能为空'));
  const reason = first.locator('ion-item', { hasText: '超标原因' });
  await expect(reason).toBeInViewport();
  await shot(page, 'flight-book-missing');
  for (const other of await form(page).getByLabel('其他原因').all()) await other.fill('客户变更');
  await expect(reason).not.toContainText('信息不能为空');
  await save.dblclick();
  await close(told(page, '订单已保存!'));
  await expect(page).toHaveURL(/tmc-checkout-success\?.*isApproval=true/);

  const flight = { IllegalReason: '客户变更', FlightSegments: [{}, {}] };
  const insured = (...InsuranceProducts: object[]) => ({ FlightCabin: { InsuranceProducts } });
  expect(await requests(book)).toMatchObject([
    {
      data: {
        IsFromOffline: true,
        Passengers: [
          { ...flight, ...insured({ Name: '航空意外险' }) },
          { ...flight, ...insured() },
        ],
      },
    },
  ]);
});

test('an agent’s next customer gets a form like the first, whatever was chosen for that one', async ({
  page,
}) => {
  const fillIn = async () => {
    await page.goto('/#/tmc-flight-search');
    await page.getByText('+ 添加出行人').click();
    await addTraveller(page, '张明轩', '完成');
    await search(page);
    await expect(form(page).locator('app-traveller-document')).toContainText('张明轩');
    return wholeForm(form(page));
  };
  await login(page, 'agent');
  const first = await fillIn();
  await form(page).getByLabel('其他成本中心名称').fill('星澜差旅');
  for (const text of ['个人支付', '华南服务中心'])
    await form(page).locator('ion-radio', { hasText: text }).click();

  await page.goto('/#/tmc-switch-company');
  const customers = page.locator('app-tmc-switch-company');
  await customers.getByRole('searchbox').fill('杭州');
  await customers.locator('ion-item', { hasText: '杭州' }).first().click();
  await customers.getByText('总部').click();
  await expect(customers).toHaveCount(0);
  expect(await fillIn()).toBe(first);
});

test.describe('a lost connection', () => {
  test.use({ noise: /status of 503/ });

  test('never makes a second order unasked', async ({ page, replies, requests }) => {
    await open(page);
    await agree(page);
    await replies.set(book, { Status: false, Message: '舱位已售完', times: 1 });
    await send(page).click();
    await close(told(page, '舱位已售完'));
    await replies.set(book, { httpStatus: 503, times: 1 });
    await send(page).click();
    await close(told(page, '订单可能已经生成'));
    await send(page).click();
    await told(page, '仍要再次提交吗').getByRole('button', { name: '取消' }).click();
    expect(await requests(book)).toHaveLength(2);

    // The seats that he saw may be gone: back leads to the flights that are still to be had.
    await page.goBack();
    await expect(page).toHaveURL(/selected-bookinfos/);
    await page.goBack();
    await expect(page).toHaveURL(/tmc-flight-list/);
    await expect.poll(() => requests('TmcApiFlightUrl-Home-Index')).toHaveLength(2);
  });
});

test('an order is what its form said last, however often its user changed his mind', async ({
  page,
  replies,
  requests,
}) => {
  const last = form(page).last();
  const read = async () => {
    await expect(last.locator('app-traveller-document').first()).toBeVisible();
    return formLines(last);
  };
  const choose = async (flight: number) => {
    await page.locator('app-flight-segment-item:visible').nth(flight).click();
    await page.locator('app-cabin-row:visible ion-button').nth(1).click();
  };
  const goOn = () => page.getByText('下一步').click();
  const goOnOneWay = async () => {
    await goOn();
    await close(told(page, '是否只预订去程'));
  };
  const chooseAgain = async (flight: number) => {
    await page.goBack();
    await page.getByText('重选').click();
    await choose(flight);
    await goOnOneWay();
  };
  const addWayBack = async () => {
    await page.goBack();
    await page.getByText('选择回程').click();
    await choose(1);
    await goOn();
  };

  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  await page.locator('ion-segment-button', { hasText: '往返' }).click();
  await page.getByText('查询航班').click();
  await choose(1);
  await goOnOneWay();
  await last.getByRole('button', { name: '修改证件' }).click();
  await page.getByRole('radio', { name: '护照' }).click();
  await read(); // opens all of it
  const texts = { 其他电话: '13900001111', 其他邮箱: 'li@example.com', 其他部门: '华东项目组' };
  for (const [name, text] of Object.entries({ ...texts, 其他原因: '客户变更' }))
    await last.getByLabel(name).fill(text);
  for (const name of ['航空意外险', '华南服务中心', '个人支付'])
    await last.locator('ion-radio', { hasText: name }).click();
  await expect(last).toContainText('￥1290');

  // What he does, and what his form then says no more.
  const changes: [() => Promise<void>, string[]][] = [
    [() => page.goBack().then(goOnOneWay), []],
    [() => chooseAgain(1), []],
    [() => chooseAgain(3), ['3U9003', '意外险', '客户变更', '￥1290']],
    [addWayBack, ['￥1330']],
  ];
  let before = await read();
  for (const [change, gone] of changes) {
    await change();
    const after = await read();
    expect(unsaid(before, after), `${change}`).toEqual(
      gone.map((text) => expect.stringContaining(text)),
    );
    before = after;
  }

  for (const reason of await last.getByLabel('其他原因').all()) await reason.fill('会议改期');
  before = await read();
  await agree(page);
  await replies.set(book, { Status: false, Code: 'NoLogin', Message: '请重新登录', times: 1 });
  await send(page).click();
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await typeAccount(page, 'staff');
  await logIn(page);
  expect(await read()).toEqual(before);

  await agree(page);
  await send(page).click();
  await expect.poll(async () => (await requests(book)).length).toBe(2);
  const passenger = {
    Mobile: `13800000001,${texts.其他电话}`,
    Email: `staff@example.com,${texts.其他邮箱}`,
    OrganizationName: texts.其他部门,
    IllegalReason: '会议改期',
    Credentials: { Name: 'LI/YUTONG' },
    FlightCabin: { InsuranceProducts: [] },
  };
  expect((await requests(book))[1]!.data).toMatchObject({
    AgentId: '2002',
    TravelPayType: 2,
    Passengers: [passenger, passenger],
  });
});

test('who has only a document that has run out is asked before he flies on it', async ({
  page,
  replies,
  requests,
}) => {
  const pass = { Id: '1', Type: 2, Name: '李雨桐', Number: 'E1', ExpirationDate: '2020-01-01' };
  await replies.set('TmcApiHomeUrl-Credentials-List', { Data: { Credentials: [pass] } });
  await open(page);
  await agree(page);
  await send(page).click();
  await told(page, '有效期至2020-01-01').getByRole('button', { name: '取消' }).click();
  await expect(send(page)).toBeEnabled();
  expect(await requests(book)).toHaveLength(0);
});

test('a guest typed on the row of a colleague travels with him, and is put right on the form', async ({
  page,
}) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('+ 添加出行人').click();
  const picker = page.locator('app-tmc-select-passenger');
  await addTraveller(page, '张明轩', '继续添加');
  await expect(picker.getByRole('radio')).toHaveCount(0);
  await picker.getByText('张明轩').click();
  await picker.getByText('此人其他证件').click();
  await picker.getByRole('textbox', { name: '姓名' }).fill('杨子墨');
  await picker.getByRole('textbox', { name: '证件号码' }).fill('11010519491231002X');
  await picker.getByRole('textbox', { name: '手机号' }).fill('13900000103');
  await page.getByRole('button', { name: '确 认' }).last().click();
  await page.locator('ion-alert').getByRole('button', { name: '确定', exact: true }).click();
  await page.locator('ion-alert').getByRole('button', { name: '完成', exact: true }).click();
  await search(page);

  const travellers = form(page).locator('app-traveller-document');
  await expect(travellers.first()).toContainText('张明轩');
  const traveller = travellers.nth(1);
  await expect(traveller).toContainText('杨子墨');
  await expect(traveller).not.toContainText('11010519491231002X');
  await traveller.getByRole('button', { name: '修改证件' }).click();
  const typed = page.locator('app-typed-document');
  await typed.getByRole('textbox', { name: '姓名' }).fill('杨子默');
  await typed.getByText('保存').dblclick();
  await page.locator('ion-alert').getByRole('button', { name: '确定', exact: true }).click();
  await expect(typed).toHaveCount(0);
  await expect(traveller).toContainText('杨子默');
});

test('a refused payment leads on to the checkout, never back to the form', async ({
  page,
  replies,
}) => {
  await page.clock.install();
  await replies.set(initialize, { Status: false, Message: '系统繁忙', times: 1 });
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  await search(page);
  await expect(form(page).getByText('系统繁忙')).toBeVisible();
  await expect(send(page)).toBeDisabled();
  await form(page).getByText('重新加载').click();

  await form(page).locator('ion-radio', { hasText: '个人支付' }).click();
  await agree(page);
  await replies.set('TmcApiOrderUrl-Order-GetOrderPays', { Status: false, Message: '暂不能支付' });
  await send(page).click();
  await expect(form(page).getByText('正在预订中，请稍候...')).toBeVisible();
  for (let i = 0; i < 6 && !(await told(page, '暂不能支付').count()); i++) {
    await page.clock.runFor(3000);
  }
  await close(told(page, '暂不能支付'));
  await expect(page).toHaveURL(/tmc-checkout-success\?.*payResult=false&isCheckPay=true/);
  await expect(page.getByText('您的订单尚未支付')).toBeVisible();
  await page.goBack();
  await expect(form(page)).toHaveCount(0);
});
