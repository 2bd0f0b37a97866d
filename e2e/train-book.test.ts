/*
 * Orders and changes train tickets in the browser, for business users and an individual one, and
 * compares what the form shows with what was sent. takeTrain leads from the list of trains to the
 * booking form, chooseTrain puts the search before it, and close confirms a dialog picked by its
 * text. The requests fixture then gives the recorded bodies, which show how often and with what
 * data an order went out. The tests of a change begin at an existing order and follow it through
 * reloads, a double click and a lost answer.
 */
import type { Page } from '@playwright/test';
import { addTraveller, expect, formLines, login, shot, test, unsaid } from './support';

const book = 'TmcApiBookUrl-Train-Book';

const form = (page: Page) => page.locator('app-tmc-train-book');
/**
 * The text selects the dialog, so an unexpected one is not confirmed by mistake: the click then
 * finds no match and the test fails.
 */
const close = (page: Page, text: string | RegExp) =>
  page.locator('ion-alert', { hasText: text }).getByRole('button', { name: '确定' }).click();

/** Takes tomorrow's first train that has both classes. */
async function chooseTrain(page: Page, seat?: string): Promise<void> {
  await page.getByRole('button', { name: '查询车票' }).click();
  await page.locator('app-tmc-train-list .ui-day', { hasText: '明天' }).click();
  await takeTrain(page, 0, seat);
}

/**
 * Position counts from 0 among the trains that offer both classes, not among all in the list. A
 * class counts as offered when its colon is followed by 有 or a digit. Since isVisible() answers at
 * once without waiting, the train is awaited first; its head is clicked only if the wanted seat
 * line is not showing yet.
 */
async function takeTrain(page: Page, position: number, seat = '二等座'): Promise<void> {
  const trains = page.locator('app-train-list-item', {
    hasText: /二等座：(有|\d).*一等座：(有|\d)/,
  });
  const train = trains.nth(position);
  const line = train.locator('app-seat-line', { hasText: seat });
  await expect(train).toBeVisible();
  if (!(await line.isVisible())) await train.locator('.head').click();
  await line.locator('ion-button').click();
  await page.getByRole('button', { name: '确 定' }).click();
}

test('a ticket through the railway account, whose SMS comes first, then paid', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-train-search');
  await chooseTrain(page);
  await form(page).getByRole('button', { name: 'F 靠窗' }).click();
  await form(page).locator('ion-radio', { hasText: '个人支付' }).click();
  await shot(page, 'train-book');

  const refusal = { Status: false, Code: 'MessageCodeValidate', Message: '请先完成短信核验' };
  // The first booking is refused once and the next one gets the normal reply. The order button is
  // not pressed again below, so the second request has to come from the completed check.
  await replies.set(book, { ...refusal, times: 1 });
  await form(page).getByRole('button', { name: '12306预订' }).click();
  const account = page.locator('app-validate12306');
  await account.getByRole('button', { name: '登录12306' }).click();
  await close(page, '请先完成短信核验');
  await account.getByRole('textbox', { name: '验证码' }).fill('000001');
  await account.getByRole('button', { name: '完成核验' }).click();

  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click();
  await expect(page).toHaveURL(/tmc-checkout-success\?.*payResult=false/);
  // Index 0 is the refused attempt and index 1 the repeated one, which must still carry the seat
  // picked before the refusal: button F for the first traveller becomes 1F.
  const sent = (await requests(book)).map(({ data }) => data as Record<string, unknown>);
  expect(sent).toHaveLength(2);
  expect(sent[1]).toMatchObject({
    IsOfficialBooked: true,
    Passengers: [{ Train: { BookSeatLocation: '1F', BookSeatType: 10 } }],
  });
});

test('what is chosen on the form stays through every change of mind, and is ordered', async ({
  page,
  requests,
}) => {
  const row = form(page).locator('.ui-card').first();
  // Waits until the modal has left the page, so that the next pick can't find its choice in the
  // one that is closing.
  const pick = async (field: string | RegExp, choice: string) => {
    await row.getByRole('button', { name: field }).click();
    await page.locator('ion-modal').getByRole('button', { name: choice }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  };
  // The form is read once its submit button is enabled; read sooner, it could still lack lines and
  // make a kept choice look lost.
  const lines = async () => {
    await expect(form(page).getByRole('button', { name: '提交订单' })).toBeEnabled();
    return formLines(form(page).locator('ion-content'));
  };
  await login(page, 'booker');
  await page.goto('/#/tmc-train-search');
  await page.getByText('+ 添加出行人').click();
  await addTraveller(page, '张明轩', '完成');
  await chooseTrain(page, '一等座');

  const untouched = await lines();
  await row.getByRole('button', { name: 'F 靠窗' }).click();
  await row.getByRole('radio', { name: '铁路意外险' }).click();
  // The insurance is chosen before the provider on purpose: this provider does not offer it, so
  // the switch must raise the notice that is closed next. A different insurance is then picked.
  await form(page).getByRole('radio', { name: '华南服务中心' }).click();
  await close(page, '该服务商不提供铁路意外险');
  await row.getByRole('radio', { name: '行程取消险' }).click();
  await row.getByRole('checkbox', { name: '13900001234' }).click();
  await row.getByRole('textbox', { name: '其他邮箱' }).fill('zhang@example.com');
  await pick(/^部门/, '财务部');
  await pick(/^成本中心/, '市场活动');
  await pick('项目编号', 'XM-2307');
  await pick('审批人', '高欣怡');
  await row.getByRole('button', { name: '超标原因' }).click();
  await page.getByRole('radio', { name: '客户临时变更行程' }).click();
  await page.locator('ion-popover').getByRole('button', { name: '确定' }).click();
  await row.getByRole('checkbox', { name: '跳过审批' }).click();
  await form(page).getByRole('radio', { name: '个人支付' }).click();
  let chosen = unsaid(await lines(), untouched);
  expect(chosen).toHaveLength(14); // with the two radios that are chosen no more

  const ofJourney = [/F 靠窗.*pressed/, /行程取消险.*checked/, /跳过审批.*checked/];
  // A row holds the change, the train's position, the seat class and the lines that must vanish.
  // Lines already gone are dropped from chosen, so a round is measured against what the last one
  // left: 14 lines, then 14, 13, 10 and 10. The lower class removes the reason for exceeding the
  // policy, the other train what belonged to the journey.
  const changes: [string, number, string, RegExp[]][] = [
    ['the same again', 0, '一等座', []],
    ['a class within the policy', 0, '二等座', [/超标原因/]],
    ['another train', 1, '二等座', ofJourney],
    ['somebody goes along', 1, '二等座', []],
  ];
  for (const [change, position, seat, gone] of changes) {
    await page.goBack();
    if (change === 'somebody goes along') {
      await page.getByRole('button', { name: '出行人' }).click();
      await addTraveller(page, '刘思涵', '完成');
    }
    await takeTrain(page, position, seat);
    const now = await lines();
    expect(unsaid(chosen, now), change).toEqual(gone.map((text) => expect.stringMatching(text)));
    chosen = chosen.filter((line) => now.includes(line));
  }

  await form(page).getByRole('button', { name: '提交订单' }).click();
  await page.locator('ion-popover').getByRole('button', { name: '取消' }).click(); // paid later
  await expect(page).toHaveURL(/tmc-checkout-success/);
  const orders = await requests(book);
  // The order has to agree with the rounds above: department, cost centre, project and approver as
  // picked, but no insurance, reason or skipped approval. The added phone and e-mail follow the
  // traveller's own after a comma, and the second traveller has a department and approver of his
  // own.
  expect(orders.map(({ data }) => data)).toMatchObject([
    {
      AgentId: '2002',
      TravelPayType: 2,
      Passengers: [
        {
          Mobile: '13900000101,13900001234',
          Email: 'xl400@example.com,zhang@example.com',
          OrganizationName: '财务部',
          CostCenterName: '市场活动',
          OutNumbers: { 项目编号: 'XM-2307 云平台' },
          ApprovalId: '20010',
          IsSkipApprove: false,
          IllegalReason: '',
          Train: { BookSeatType: 10, BookSeatLocation: '1A', InsuranceProducts: [] },
        },
        { OrganizationName: '平台研发部', ApprovalId: '20001', Train: { BookSeatLocation: '2A' } },
      ],
    },
  ]);
});

test('another train for a ticket: the old one is paid back', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-order-list?tabId=2');
  await page
    .locator('.ui-order', { hasText: 'G1367' })
    .getByRole('button', { name: '改签' })
    .click();
  await expect(page.getByText('正在改签')).toBeVisible();
  await page.reload(); // no new ticket comes of it
  await expect(page.getByText('正在改签')).toBeVisible();
  await chooseTrain(page);
  await expect(form(page).getByRole('button', { name: '改签预订' })).toBeEnabled();
  // This reload happens on the booking form and ends at the search, so a train has to be chosen
  // again, still as part of the same change.
  await page.reload(); // the change goes on
  await expect(page.getByText('正在改签')).toBeVisible();
  await chooseTrain(page);
  await form(page).getByText('明细').click();
  await expect(form(page).locator('app-price-sheet')).toContainText('原票价-39.50元');
  await form(page).getByText('明细').click();
  await form(page).getByRole('button', { name: '改签预订' }).click();
  await close(page, /李雨桐.*\s*原行程 .* G1367 .*\s*新行程/);
  await expect(page).toHaveURL(/tmc-checkout-success/);
  await page.goto('/#/tmc-train-search'); // the change is over
  await expect(page.getByText('正在改签')).toBeHidden();
});

test('another train for an individual user’s ticket, not for that of his way out', async ({
  page,
  requests,
}) => {
  await login(page, 'person');
  await page.goto('/#/public-order-list?tabId=2');
  const order = page.getByRole('article').filter({ hasText: '7100049' });
  await order.getByText('改签', { exact: true }).last().click();
  await page.getByRole('button', { name: '查询车票' }).click();
  const train = page
    .locator('app-public-train-list app-train-list-item-df', { hasText: /二等座：(有|\d)/ })
    .first();
  await train.locator('.head').click();
  await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
  await page.getByRole('button', { name: '确 定' }).click();

  const changed = page.locator('app-public-train-book');
  await changed.getByText('明细').click();
  const price = changed.locator('app-price-sheet');
  await expect(price).toContainText(/原票价\s*-87\.50元\s*服务费\s*5元/);
  // The fare varies with the train, so the total is worked out from the sheet: a fare of 100 less
  // the old 87.50 plus the fee of 5 must show as ￥17.50.
  const [, fare] = /火车票\s*([\d.]+)元/.exec(await price.innerText())!;
  await expect(changed.locator('app-price-bar')).toContainText(
    `￥${(Number(fare) - 87.5 + 5).toFixed(2)}`,
  );
  await changed.getByText('明细').click();
  await changed.getByRole('button', { name: '改签预订' }).dblclick();
  await close(page, /林晓彤.*\s*原行程 .*\s*新行程/);
  await expect(page).toHaveURL(/public-order-train-detail\?orderId=\d+$/);
  // The change must go out as an exchange and not as a new booking. The double click above may
  // yield one exchange only, because the expected list has a single entry.
  expect(await requests('TmcTouristBookUrl-Train-Book')).toEqual([]);
  const changes = await requests('TmcTouristBookUrl-Train-ExchangeBook');
  expect(changes.map(({ data }) => data)).toMatchObject([
    { TicketId: '8031006', Passengers: [{ Credentials: { Surname: '林', Givenname: '晓彤' } }] },
  ]);

  const change = page.url(); // the order waits for its payment
  await page.goto('/#/public-order-list?tabId=2');
  // While the changed order is unpaid, a refund of the old ticket is stopped by a dialog that
  // leads to that order. The last check shows that the refund did not even ask for the passenger.
  await order.getByText('退票', { exact: true }).last().click();
  await page.locator('ion-alert', { hasText: '等待支付' }).getByText('查看订单').click();
  await expect(page).toHaveURL(new RegExp(`orderId=${change.split('=').at(-1)}$`));
  expect(await requests('TmcTouristTrainUrl-Home-GetTrainPassenger')).toEqual([]);
});

test.describe('a change without an answer', () => {
  test.use({ noise: /ERR_CONNECTION_RESET/ });

  test('is not repeated unasked with another train, and is found among the orders', async ({
    page,
  }) => {
    await login(page, 'staff');
    // The request is carried out, but its reply is thrown away. The page can't tell whether an
    // order exists, which is the state that the rest of the test relies on.
    await page.route('**/Train/ExchangeBook', async (route) => {
      await route.fetch();
      await route.abort('connectionreset');
    });
    await page.goto('/#/tmc-order-list?tabId=2');
    const orders = page.locator('.ui-order');
    await orders.filter({ hasText: 'G1367' }).getByRole('button', { name: '改签' }).click();
    await chooseTrain(page);
    const send = form(page).getByRole('button', { name: '改签预订' });
    await send.click();
    await close(page, '是否确认更改');
    await close(page, '订单可能已经生成');
    await expect(send).toBeEnabled();
    await page.goBack();
    await takeTrain(page, 1);
    await send.click();
    await close(page, '是否确认更改');
    // The second train raises this question after the usual confirmation, because the first
    // attempt may have succeeded. Cancelling must leave the form usable, so that the user can go
    // back and look among the orders.
    const question = page.locator('ion-alert', { hasText: '上次提交没有得到回复' });
    await question.getByRole('button', { name: '取消' }).click();
    await expect(send).toBeEnabled();
    await page.goBack();
    await expect(page.locator('app-train-list-item').first()).toBeVisible();
    await page.goBack();
    await expect(page.getByText('查询车票')).toBeVisible();
    await page.goBack();
    await close(page, '是否放弃改签');
    await expect(orders.first()).toContainText('7200001');
  });
});
