/*
 * Runs seven ways of ordering through the same two checks. Each road tells who orders, where to
 * start, how to fill in the form and which tap orders; the two loops at the end make a test of
 * each kind from it. The first kind loses the code of the following screen and then lets three
 * days pass, and expects no order to be sent. The second orders the same journey twice, and
 * expects a question instead of a second order. A new road in the table gets both tests.
 */
import type { Page } from '@playwright/test';
import { expect, login, test } from './support';

/** A road from the search to the tap that orders. */
interface Road {
  readonly user: string;
  readonly start: string;
  /** Chooses what is ordered, and fills in the form. */
  readonly choose: (page: Page) => Promise<void>;
  /**
   * Includes the notice that the hotel roads have to confirm after the tap.
   */
  readonly order: (page: Page) => Promise<void>;
  /**
   * The backend call that places the order. Both kinds of test count it.
   */
  readonly method: string;
  /** The screen that follows. */
  readonly next: string;
}

/**
 * Screens that one has left stay in the document, so the button of the newest one is the last.
 */
const tap = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).last().click();
/** The button of the form that is open. */
const submit = (page: Page) =>
  page
    .locator('.ion-page:not(.ion-page-hidden)')
    .getByRole('button', { name: /^(生成订单|提交订单|提交)$/ })
    .last();
const readNotice = async (page: Page) => {
  await page.getByText('我已阅读以上温馨提示').click();
  await page.locator('app-warranty').getByText('确定').click();
};
/**
 * Company and individual bookings share these screens up to the form, so both roads use it.
 */
const takeRoom = async (page: Page, hotel: string) => {
  await page.locator('app-hotel-list-item', { hasText: hotel }).click();
  const room = page.locator('app-hotel-room', { hasText: '商务双床房' });
  // A collapsed room has a button that is not expanded; its plans can be found only after this
  // tap.
  await room.getByRole('button', { expanded: false }).click();
  const plan = room.locator('app-room-plan-item', { hasText: '标准价' });
  await plan.locator('ion-button', { hasText: '预订' }).click();
};

const roads: Record<string, Road> = {
  'a company’s flight': {
    user: 'staff',
    start: 'tmc-flight-search',
    choose: async (page) => {
      await page.getByText('查询航班').click();
      await page.locator('app-flight-segment-item').nth(1).click();
      await page.locator('app-cabin-row ion-button', { hasText: '预订' }).first().click();
      await page.getByText('下一步').click();
      await page.locator('app-tmc-flight-book app-agreement ion-checkbox').click();
    },
    order: (page) => tap(page, '生成订单'),
    method: 'TmcApiBookUrl-Flight-Book',
    next: 'tmc-checkout-success',
  },
  'a company’s train': {
    user: 'staff',
    start: 'tmc-train-search',
    choose: async (page) => {
      await tap(page, '查询车票');
      await page.locator('app-tmc-train-list .ui-day', { hasText: '明天' }).click();
      await expect(page.locator('app-train-list-item').first()).toContainText('06:'); // no longer today's
      // Matches trains whose second class shows either 有 or a number, and passes over those that
      // are sold out.
      const train = page.locator('app-train-list-item', { hasText: /二等座：(有|\d)/ }).first();
      await train.locator('.head').click();
      await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
      await tap(page, '确 定');
    },
    order: (page) => tap(page, /提交订单/),
    method: 'TmcApiBookUrl-Train-Book',
    next: 'tmc-checkout-success',
  },
  'a company’s room': {
    user: 'staff',
    start: 'tmc-hotel-list',
    choose: async (page) => {
      await takeRoom(page, '虹桥枢纽远舟酒店');
      const form = page.locator('app-tmc-hotel-book');
      // Taps near the left edge, on the label, and not in the middle of the item as a click would
      // by default.
      const label = { position: { x: 40, y: 24 } };
      await form.locator('ion-item', { hasText: '到店时间' }).click(label);
      await page.locator('ion-action-sheet').getByText('05:30').click();
      await expect(page.locator('ion-action-sheet')).toBeHidden();
    },
    order: async (page) => {
      await tap(page, '生成订单');
      await readNotice(page);
    },
    method: 'TmcApiBookUrl-Hotel-Book',
    next: 'tmc-order-list',
  },
  'an individual’s flight': {
    user: 'person',
    start: 'public-flight-search',
    choose: async (page) => {
      await page.locator('app-public-flight-search').getByText('查询航班').click();
      await page.locator('app-public-flight-list app-flight-segment-item').nth(1).click();
      await page.locator('ion-button', { hasText: '预订' }).first().click();
      const form = page.locator('app-public-flight-book');
      await form.getByText('添加乘机人').click();
      const travellers = page.locator('app-public-flight-freq-passenger-list');
      await travellers.getByText('林晓彤').click();
      await travellers.getByText('确 定').click();
      await form.getByText('我已阅读并同意').click();
    },
    order: (page) => page.locator('app-public-flight-book').getByText('生成订单').click(),
    method: 'TmcTouristBookUrl-Flight-Book',
    next: 'public-order-list',
  },
  'an individual’s train': {
    user: 'person',
    start: 'public-train-search',
    choose: async (page) => {
      await page.getByText('查询车票').click();
      await page.locator('app-days-calendar [date]').nth(2).click();
      const first = page.locator('app-train-list-item-df').first();
      // Waits until the list of the chosen day has replaced the first one; otherwise a train of
      // the wrong day could be opened.
      await expect(first).toContainText('06:');
      await first.locator('.head').click();
      await page.getByText('预订', { exact: true }).first().click();
      await tap(page, '确 定');
      await expect(page.locator('app-booked-travellers')).toContainText('林晓彤');
    },
    order: (page) => tap(page, '提交订单'),
    method: 'TmcTouristBookUrl-Train-Book',
    next: 'public-order-train-detail',
  },
  'an individual’s room': {
    user: 'person',
    start: 'public-hotel-list',
    choose: async (page) => {
      await takeRoom(page, '虹桥枢纽远舟酒店');
      await tap(page, '选择住客');
      await page.locator('app-public-hotel-select-passenger').getByText('林晓彤').click();
    },
    order: async (page) => {
      await page.locator('app-public-hotel-book').getByText('生成订单').click();
      await readNotice(page);
    },
    method: 'TmcTouristBookUrl-Hotel-Book',
    next: 'public-order-list',
  },
  'a room abroad': {
    user: 'staff',
    start: 'tmc-international-hotel-search',
    choose: async (page) => {
      await tap(page, /目的地/);
      await page.getByText('欧洲', { exact: true }).click();
      await page.getByText('伦敦', { exact: true }).click();
      await tap(page, '查询酒店');
      await page.getByText('伦敦湖畔酒店').click();
      await page.getByRole('button', { name: '预订', expanded: false }).first().click();
      await page.getByRole('button', { name: '预订 预付' }).first().click();
    },
    order: async (page) => {
      await tap(page, '提交');
      await readNotice(page);
    },
    method: 'TmcApiBookUrl-InternationalHotel-Book',
    next: 'tmc-order-list',
  },
};

test.use({ noise: /Failed to (load|fetch)|ERR_|Screen|请求超时/ }); // files are lost, and time leaps

for (const [name, { user, start, choose, order, method, next }] of Object.entries(roads))
  test(`${name} is ordered only with its next screen on board, and not days later`, async ({
    page,
    requests,
  }) => {
    // Has to come before the app loads, so that its timers and dates run on the clock that is
    // moved on later.
    await page.clock.install();
    await login(page, user);
    await page.goto(`/#/${start}`);
    // Its file is fetched while the form is filled in, and again by the tap that orders.
    await page.route(/chunk-.*\.js/, async (route) => {
      const response = await route.fetch();
      // Finds the compiled component by its selector. The group catches the quote and \1 asks for
      // the same one after the name, so a longer name that only begins alike does not match.
      const isNext = (await response.text()).match(`selectors:..(.)app-${next}\\1`);
      // Only the file with the next screen is lost. The others are answered with the response
      // already fetched.
      await (isNext ? route.abort() : route.fulfill({ response }));
    });
    await choose(page);
    // Kept to tell later that the form has been left.
    const form = page.url();
    await order(page);
    const lost = page.locator('ion-alert', { hasText: '订单尚未提交' });
    // Declines another try. The form stays open, with everything filled in.
    await lost.getByText('取消').click();
    await expect(lost).toHaveCount(0);
    await page.unrouteAll({ behavior: 'wait' }); // a file may still be on its way

    // 3 × 86,400,000 ms, which is three days. The form is still open and now out of date.
    await page.clock.fastForward(3 * 86_400_000);
    const told = page.locator('ion-alert, ion-popover').getByRole('button').last();
    // The whole block is repeated until it passes. The short limits inside let a round that taps
    // too early fail quickly, and the next one looks again at what is on the screen.
    await expect(async () => {
      // Some forms tell it by themselves.
      if (!(await told.isVisible())) await submit(page).click({ timeout: 1000 });
      await told.click({ timeout: 2000 });
      await expect(page).not.toHaveURL(form, { timeout: 3000 });
    }).toPass();
    // Neither the tap without the next screen nor the one on the outdated form has sent anything.
    expect(await requests(method)).toEqual([]);
  });

for (const [name, { user, start, choose, order, method }] of Object.entries(roads))
  test(`${name} is not ordered twice unasked`, async ({ page, requests }) => {
    await login(page, user);
    const orderIt = async () => {
      // The '?' makes the first visit a new document. On the second only the part after the hash
      // changes, so the reload is needed to drop what the page holds in memory.
      await page.goto(`/?#/${start}`);
      await page.reload();
      await choose(page);
      await order(page);
    };
    // Who leaves before the answer has come is asked about a lost one instead.
    const answer = page.waitForResponse((one) => !!one.request().postData()?.includes(method));
    await orderIt();
    // Waits for the whole answer and not just its headers, so that the app can learn that the
    // order was placed.
    await (await answer).finished();
    await orderIt();
    // The question names the first order, so the repetition is recognised even after the page was
    // loaded anew.
    const question = page.locator('ion-alert', { hasText: '已提交过该行程的订单（7200001）' });
    await question.getByText('取消').click();
    await expect(question).toHaveCount(0);
    // The first order alone. The second tap ended in the question, which was declined.
    expect(await requests(method)).toHaveLength(1);
  });
