import { expect, login, test, wholeForm } from './support';

test('a booker finds a hotel abroad, changes his mind and orders what the form said last', async ({
  page,
  requests,
}) => {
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

  const suite = page.locator('app-hotel-room', { hasText: '湖景套房' });
  const openSuite = () => suite.getByRole('button', { expanded: false }).click();
  await openSuite();
  await button('确定').click(); // nobody travels yet
  const picker = page.locator('ion-modal');
  await picker.getByText('李雨桐').first().click();
  await picker.getByRole('button', { name: /确\s*认/ }).click();
  await button('完成').click();
  await expect(picker).toHaveCount(0);
  await suite.getByRole('button', { name: '预订 预付' }).click();

  const form = page.locator('app-tmc-international-hotel-book_df');
  await form.getByText('个付').click();
  await wholeForm(form);
  const choose = async (field: string, value: string) => {
    const row = form.locator('ion-item', { has: page.getByText(field, { exact: true }) });
    await row.click({ position: { x: 40, y: 24 } });
    const choice = page.locator('ion-action-sheet, ion-modal, ion-popover');
    await choice.getByText(value).first().click();
    if (field === '超标原因') await choice.getByRole('button', { name: '确定' }).click();
    await expect(choice).toHaveCount(0);
  };
  await choose('到店时间', '20:00');
  await choose('通知语言', '英文');
  await choose('部门', '销售中心');
  await choose('成本中心', '市场活动');
  await choose('超标原因', '客户指定酒店');
  await choose('费用类别', '培训费');
  await form.getByRole('textbox', { name: '其他电话' }).fill('13900001111');
  await form.getByRole('textbox', { name: '姓氏' }).last().fill('WANG');
  await form.getByRole('textbox', { name: '名字' }).last().fill('WU');
  await form.getByText('跳过审批').click();

  /** Each screen has left before the next step back. */
  const back = async (screen: string) => {
    const left = page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
    await page.goBack();
    await expect(left).toHaveCount(1);
    await expect(page.locator(`app-tmc-international-hotel-${screen}`)).toBeVisible();
  };
  const search = page.locator('app-tmc-international-hotel-search');
  const toSearch = async () => {
    for (const screen of ['detail', 'list', 'search']) await back(screen);
  };
  const toldOfRoom = () =>
    page.locator('ion-alert', { hasText: '已选房型不再适用' }).getByText('确定').click();
  const searchAnew = async () => {
    await search.getByRole('button', { name: '查询酒店' }).click();
    await list.getByText('伦敦湖畔酒店').click();
    await openSuite();
  };
  /** What is chosen anew, and the lines of the form that follow. */
  const changes: [string, () => Promise<void>, RegExp][] = [
    ['the same room again', () => back('detail'), /^$/],
    [
      'guests of another country',
      async () => {
        await toSearch();
        await search.getByRole('button', { name: '国籍' }).click();
        await page.getByText('日本').click();
        await toldOfRoom();
        await searchAnew();
      },
      /^$/,
    ],
    [
      'one guest less',
      async () => {
        await toSearch();
        await search.getByRole('button', { name: '入住人数' }).click();
        await page.locator('app-add-number').getByRole('button').first().click();
        await toldOfRoom();
        await button('确定').click();
        await searchAnew();
      },
      /位成人|入住人|姓氏|名字|删除/,
    ],
  ];
  let said = await wholeForm(form);
  for (const [change, make, follows] of changes) {
    await make();
    await suite.getByRole('button', { name: '预订 预付' }).click();
    await expect(form.getByText('个付')).toBeVisible();
    const now = await wholeForm(form);
    const others = (text: string) => text.split('\n').filter((line) => !follows.test(line));
    expect(others(now), change).toEqual(others(said));
    said = now;
  }
  expect(said).toContain('房价适用于1位成人');

  await toSearch();
  await search.getByRole('button', { name: '已选行程' }).click();
  await button('下一步').click();
  const plainForm = page.locator('app-tmc-international-hotel-book');
  await expect(plainForm.getByRole('button', { name: '到店时间, 20:00' })).toBeVisible();
  await button('生成订单').click();
  await page.getByText('我已阅读以上温馨提示').click();
  await button('确定').click();
  await expect(page.getByRole('alertdialog')).toContainText('您的订单正在预订');
  await button('确定').click();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=3/);
  const [order, ...others] = await requests('TmcApiBookUrl-InternationalHotel-Book');
  expect(others).toEqual([]);
  expect(order!.data).toMatchObject({
    TravelPayType: 2,
    Passengers: [
      {
        Credentials: { Number: 'E99010001' },
        OrderHotelType: 2,
        CheckinTime: expect.stringContaining('T20:00'),
        MessageLang: 'en',
        OrganizationName: '销售中心',
        CostCenterName: '市场活动',
        IllegalReason: '客户指定酒店',
        ExpenseType: '培训费',
        Mobile: '13800000001,13900001111',
        CustomerName: '',
        IsSkipApprove: true,
        RoomPlan: { Room: { Name: '湖景套房' } },
      },
    ],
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
