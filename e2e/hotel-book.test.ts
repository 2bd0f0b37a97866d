import type { Page } from '@playwright/test';
import { addTraveller, expect, formLines, login, shot, test, unsaid } from './support';

const start = 'TmcApiBookUrl-Hotel-Initialize';
const book = 'TmcApiBookUrl-Hotel-Book';

const form = (page: Page) => page.locator('app-tmc-hotel-book');

async function choose(page: Page, field: string, value: string): Promise<void> {
  const label = { position: { x: 40, y: 24 } };
  await form(page).locator('ion-item', { hasText: field }).click(label);
  await page.locator('ion-action-sheet').getByText(value).click();
  await expect(page.locator('ion-action-sheet')).toBeHidden();
}

/** Takes a rate of a room in a hotel within reach of the policy. */
async function chooseRoom(page: Page, rate: string): Promise<void> {
  await page.goto('/#/tmc-hotel-list');
  await page.locator('app-hotel-list-item', { hasText: '虹桥枢纽远舟酒店' }).click();
  await chooseRate(page, rate);
}

async function chooseRate(page: Page, rate: string, kind = '商务双床房'): Promise<void> {
  const room = page.locator('app-hotel-room', { hasText: kind });
  const plan = room.locator('app-room-plan-item', { hasText: rate });
  await room.waitFor();
  if (!(await plan.count())) await room.getByRole('button', { expanded: false }).click();
  await plan.locator('ion-button', { hasText: '预订' }).click();
}

test('a room paid by the traveller himself: one order, its payment, then the order list', async ({
  page,
  requests,
}) => {
  await login(page, 'staff');
  await chooseRoom(page, '标准价');
  await choose(page, '床型需求', '双床');
  await choose(page, '到店时间', '05:30');
  await form(page).locator('ion-radio', { hasText: '个付' }).click();
  await shot(page, 'hotel-book');
  await form(page).getByRole('button', { name: '生成订单' }).click();
  const notice = page.locator('app-warranty');
  await notice.getByRole('button', { name: '确定' }).click(); // unread, it stays
  await expect(notice.getByText('请先阅读并勾选')).toBeVisible();
  await expect(notice.getByRole('checkbox')).toBeFocused();
  await notice.getByText('我已阅读以上温馨提示').click();
  await notice.getByRole('button', { name: '确定' }).click();

  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=3/);
  await expect(page.locator('.ui-order', { hasText: '虹桥枢纽远舟酒店' }).first()).toBeVisible();
  const sent = (await requests(book)).map(({ data }) => data);
  expect(sent).toHaveLength(1);
  expect(sent[0]).toMatchObject({
    TravelPayType: 2,
    Passengers: [{ RoomPlan: { Remark: '双床', Room: { Name: '商务双床房' } } }],
  });
});

test('who changes his mind finds all that he chose, and orders what the form says', async ({
  page,
  replies,
  requests,
}) => {
  const alert = (text: string) => page.locator('ion-alert', { hasText: text });
  const addGuest = async (name: string) => {
    await addTraveller(page, name, '完成');
    await expect(page.locator('app-tmc-select-passenger')).toHaveCount(0);
  };
  const back = async () => {
    await page.goBack();
    await expect(form(page)).toHaveCount(0);
  };
  const chooseOverPolicy = () => chooseRate(page, '含双早', '高级大床房');
  const guests = form(page).locator('app-traveller-document');
  /** What the form says line by line, whichever room comes first. */
  const lines = async (count: number) => {
    await expect(guests).toHaveCount(count);
    const said = await formLines(form(page).locator('ion-content'));
    return said.map((line) => line.replace(/房间\d/, ''));
  };

  await login(page, 'booker');
  await page.goto('/#/tmc-hotel-search');
  await page.getByRole('button', { name: /添加出行人/ }).click();
  await addGuest('张明轩');
  await page.goto('/#/tmc-hotel-detail?hotelId=2');
  await chooseOverPolicy();
  await choose(page, '通知语言', '英文');
  await back();
  await page.goto('/#/tmc-hotel-search'); // his colleague goes in his place
  await page.getByRole('button', { name: '新增' }).click();
  await page.getByRole('button', { name: '已选 1' }).click();
  await page.locator('app-selected-passengers').getByRole('button', { name: '删除' }).click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await page.locator('app-selected-passengers').getByRole('button', { name: '返回' }).click();
  await addGuest('刘思涵');
  await page.goto('/#/tmc-hotel-detail?hotelId=2');
  await chooseOverPolicy();
  expect(await lines(1)).toContain('- button "通知语言, 中文"');
  for (const [field, value] of [
    ['床型需求', '双床'],
    ['到店时间', '05:30'],
    ['通知语言', '英文'],
    ['费用类别', '培训费'],
  ] as const)
    await choose(page, field, value);
  for (const [field, value] of [
    ['其他电话', '13900001111'],
    ['其他邮箱', 'si@example.com'],
    ['同住人', '黄雅婷'],
    ['其他部门', '展会组'],
    ['其他原因', '展会指定'],
  ] as const)
    await form(page).getByRole('textbox', { name: field }).fill(value);
  for (const [field, value] of [
    ['成本中心', '市场活动'],
    ['项目编号', 'XM-2307 云平台'],
  ] as const) {
    await form(page).getByRole('button', { name: field }).click();
    await page.locator('ion-modal, ion-popover').getByText(value).click();
    await expect(page.locator('ion-modal, ion-popover')).toHaveCount(0);
  }
  for (const text of ['跳过审批', '华南服务中心', '个付']) await form(page).getByText(text).click();

  let said = await lines(1);
  const changes: [string, number, () => Promise<void>][] = [
    ['the same room again', 1, chooseOverPolicy],
    [
      'another rate in between',
      1,
      async () => {
        await chooseRate(page, '标准价', '高级大床房');
        await lines(1);
        await back();
        await chooseOverPolicy();
      },
    ],
    [
      'a form left before it was there',
      1,
      async () => {
        await replies.set(start, { delay: 2000, times: 1 });
        const late = page.waitForResponse(/Hotel\/Initialize/);
        await chooseRate(page, '标准价', '高级大床房');
        await expect(form(page)).toBeVisible();
        await back();
        await late;
        await chooseOverPolicy();
      },
    ],
    [
      'a colleague joins, who comes first from now on',
      2,
      async () => {
        await page.getByRole('heading', { name: '虹桥枢纽远舟酒店' }).hover();
        await page.mouse.wheel(0, 400);
        await page.getByRole('button', { name: '添加旅客' }).click();
        await addGuest('张明轩');
        await page.goto('/#/tmc-hotel-book'); // he has no room yet
        await form(page).getByRole('button', { name: '生成订单' }).click();
        await alert('张明轩尚未选择房间').getByText('取消').click();
        await back();
        await chooseOverPolicy();
      },
    ],
    [
      'he goes without a room until another language has been chosen for all',
      2,
      async () => {
        await page.goto('/#/tmc-hotel-room-bookedinfos');
        const rooms = page.locator('app-tmc-hotel-room-bookedinfos .guest');
        await rooms.filter({ hasText: '张明轩' }).getByRole('button', { name: '删除' }).click();
        await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
        await expect(rooms).toHaveCount(1);
        await page.getByRole('button', { name: '下一步' }).click();
        await lines(1);
        await choose(page, '通知语言', '中文');
        said = await lines(1);
        await page.goto('/#/tmc-hotel-detail?hotelId=2');
        await chooseOverPolicy();
      },
    ],
  ];
  for (const [name, count, change] of changes) {
    await back();
    await change();
    const says = await lines(count);
    expect(unsaid(said, says), name).toEqual([]);
  }

  await guests.first().locator('xpath=..').getByLabel('其他原因').fill('同上');
  await form(page).getByRole('button', { name: '生成订单' }).click();
  await page.getByText('我已阅读以上温馨提示').click();
  await page.locator('app-warranty').getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tmc-order-list/);
  const common = {
    MessageLang: 'cn',
    IsSkipApprove: true,
    CheckinTime: expect.stringMatching(/ 05:30$/),
  };
  expect((await requests(book)).map(({ data }) => data)).toMatchObject([
    {
      AgentId: '2002',
      TravelPayType: 2,
      Passengers: [
        { ...common, CustomerName: '张明轩', IllegalReason: '同上', ExpenseType: '差旅费' },
        {
          ...common,
          CustomerName: 'LIU/SIHAN|黄雅婷',
          Mobile: '13900000102,13900001111',
          Email: 'xl407@example.com,si@example.com',
          OrganizationName: '展会组',
          CostCenterName: '市场活动',
          OutNumbers: { 项目编号: 'XM-2307 云平台' },
          IllegalReason: '展会指定',
          ExpenseType: '培训费',
          RoomPlan: { Remark: '双床', TotalAmount: 519 },
        },
      ],
    },
  ]);
});

test('a hotel without rooms scrolls far enough for its travellers', async ({ page, replies }) => {
  await replies.set('TmcApiHotelUrl-Home-Detail', { Data: { Hotel: { Id: '1', Name: '云栖' } } });
  await login(page, 'booker');
  await page.goto('/#/tmc-hotel-search');
  await page.getByRole('button', { name: /添加出行人/ }).waitFor(); // he may add some
  await page.goto('/#/tmc-hotel-detail?hotelId=1');
  await expect(page.getByRole('heading', { name: '云栖' })).toBeFocused();
  await page.getByRole('heading', { name: '云栖' }).hover();
  await page.mouse.wheel(0, 400);
  await expect(page.getByRole('button', { name: '添加旅客' })).toBeInViewport();
  await expect(page.locator('app-tmc-hotel-detail ion-header')).toHaveCSS('opacity', '1');
});

test('a hotel that the phone loads anew is still offered for the chosen nights', async ({
  page,
  requests,
}) => {
  const asked = async () => (await requests('TmcApiHotelUrl-Home-Detail')).map(({ data }) => data);
  await login(page, 'staff');
  await page.goto('/#/tmc-hotel-search?FromCityCode=3101&ToCityCode=4401&StartDate=2099-05-01');
  await expect(page.getByText('05月01日')).toBeVisible();
  await page.getByRole('button', { name: /查\s*询/ }).click();
  await page.locator('app-hotel-list-item').first().click();
  await expect(page.getByText('2099-05-01')).toBeVisible();
  await page.reload();
  await expect(page.getByText('2099-05-01')).toBeVisible();
  const [first, again] = await asked();
  expect(first).toMatchObject({ CityCode: '4401', BeginDate: '2099-05-01' });
  expect(again).toEqual(first);
});
