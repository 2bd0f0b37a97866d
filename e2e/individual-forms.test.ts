import type { Locator, Page } from '@playwright/test';
import { expect, login, test, wholeForm } from './support';

type Change = (form: Locator, page: Page) => Promise<void>;

interface Product {
  readonly search: string;
  readonly find: (page: Page) => Promise<void>;
  /** Opens the form for the journey at that place of the list, which lies `steps` back from there. */
  readonly take: (page: Page, position: number) => Promise<void>;
  readonly steps: number;
  readonly form: string;
  /** What belongs to the booking, and how the form then tells it. */
  readonly changes: readonly Change[];
  readonly kept: readonly string[];
  /** What belongs to the one journey. */
  readonly own: readonly Change[];
  readonly ownText: RegExp;
  readonly order: Change;
  readonly book: string;
  readonly sent: object;
}

const travellers =
  (add: string, list: string, ...names: string[]): Change =>
  async (form, page) => {
    await form.getByRole('button', { name: add, exact: true }).click();
    for (const name of names) await page.locator(list).getByText(name).click();
    await page.locator(list).getByText('确 定').click();
  };
const mobile =
  (label: string): Change =>
  (form) =>
    form.getByRole('textbox', { name: label }).fill('13900001111');
const chosen =
  (role: 'radio' | 'button', name: string): Change =>
  (form) =>
    form.getByRole(role, { name }).first().click();
const provider = chosen('radio', '华途商旅华南服务中心');
const declinePayment = (page: Page) =>
  page.locator('ion-popover').getByRole('button', { name: '取消' }).click();

const products: Record<string, Product> = {
  flight: {
    search: 'public-flight-search',
    find: (page) => page.getByText('查询航班').click(),
    take: async (page, position) => {
      await page.locator('app-public-flight-list app-flight-segment-item').nth(position).click();
      const fares = page.locator('app-public-flight-item-cabins');
      await fares.getByText('预订', { exact: true }).first().click();
    },
    steps: 2,
    form: 'app-public-flight-book',
    changes: [
      travellers('添加乘机人', 'app-public-flight-freq-passenger-list', '林晓彤', '吴浩然'),
      mobile('联系电话'),
      provider,
    ],
    kept: ['删除 林晓彤', '删除 吴浩然', '"13900001111"', '华南服务中心" [checked]'],
    own: [chosen('radio', '航班延误险')],
    ownText: /已购保险|险.*\[checked\]/,
    order: async (form, page) => {
      await form.getByText('我已阅读并同意').click();
      await form.getByText('生成订单').click();
      await declinePayment(page);
    },
    book: 'TmcTouristBookUrl-Flight-Book',
    sent: {
      AgentId: '2002',
      Linkmans: [{ Name: '林晓彤', Mobile: '13900001111' }],
      Passengers: ['晓彤', '浩然'].map((Givenname) => ({
        Credentials: { Givenname },
        FlightCabin: { InsuranceProducts: [{ Name: '航班延误险' }] },
      })),
    },
  },
  train: {
    search: 'public-train-search',
    find: async (page) => {
      await page.getByText('查询车票').click();
      await page.locator('app-days-calendar [date]').nth(2).click();
      await expect(page.locator('app-train-list-item-df').first()).toContainText('06:20');
    },
    take: async (page, position) => {
      const train = page.locator('app-public-train-list app-train-list-item-df').nth(position);
      const book = train.getByText('预订', { exact: true }).first();
      await expect(train).toBeVisible();
      if (!(await book.isVisible())) await train.locator('.head').click();
      await book.click();
      await page.getByRole('button', { name: '确 定' }).click();
    },
    steps: 1,
    form: 'app-public-train-book',
    changes: [
      travellers('添加', 'app-public-train-freq-passenger-list', '吴浩然'),
      mobile('联系电话'),
      provider,
    ],
    kept: ['删除 林晓彤', '删除 吴浩然', '"13900001111"', '华南服务中心" [checked]'],
    own: [chosen('radio', '行程取消险'), chosen('button', 'C 靠过道')],
    ownText: /险.*\[checked\]|\[pressed\]/,
    order: async (form, page) => {
      await form.getByText('提交订单').click();
      await expect(page).toHaveURL(/public-order-train-detail/);
      await page.goBack();
    },
    book: 'TmcTouristBookUrl-Train-Book',
    sent: {
      AgentId: '2002',
      Linkmans: [{ Name: '林晓彤', Mobile: '13900001111' }],
      Passengers: [
        ['晓彤', '1C'],
        ['浩然', '2F'],
      ].map(([Givenname, BookSeatLocation]) => ({
        Credentials: { Givenname },
        Train: { BookSeatLocation, InsuranceProducts: [{ Name: '行程取消险' }] },
      })),
    },
  },
  hotel: {
    search: 'public-hotel-search',
    find: (page) => page.getByText(/^查.*询$/).click(),
    take: async (page, position) => {
      await page.locator('app-public-hotel-list app-hotel-list-item').nth(position).click();
      const room = page.locator('app-hotel-room').first();
      await room.locator('.room').click();
      await room.locator('app-room-plan-item').getByText('预订').first().click();
    },
    steps: 2,
    form: 'app-public-hotel-book',
    changes: [
      chosen('button', '增加'),
      travellers('选择住客', 'app-public-hotel-select-passenger', '林晓彤', '吴浩然'),
      mobile('手机号'),
      provider,
    ],
    kept: ['text: 林晓彤', 'text: 吴浩然', '"13900001111"', '华南服务中心" [checked]'],
    own: [
      async (form, page) => {
        await form.getByText('到店时间').click();
        await page.getByText('次日6点').click();
      },
    ],
    ownText: /次日6点/,
    order: async (form, page) => {
      await form.getByText('生成订单').click();
      const notice = page.locator('app-warranty');
      await notice.getByText('我已阅读以上温馨提示').click();
      await notice.getByText('确定').click();
      await declinePayment(page);
    },
    book: 'TmcTouristBookUrl-Hotel-Book',
    sent: {
      AgentId: '2002',
      Passengers: [
        {
          Mobile: '13900001111',
          RoomCount: 2,
          CustomerName: '林晓彤,吴浩然',
          CheckinTime: expect.stringMatching(/ 6:00:00$/),
        },
      ],
    },
  },
};

for (const [name, product] of Object.entries(products)) {
  test(`the ${name} form of an individual user stays as he filled it in until he orders`, async ({
    page,
    requests,
  }) => {
    const form = page.locator(product.form);
    const read = async () => {
      await expect(form.getByRole('radio', { name: '华途商旅服务有限公司' })).toBeVisible();
      await expect(form.getByRole('button', { name: /^(生成|提交)订单$/ })).toBeEnabled();
      return (await wholeForm(form)).replace(/到店时间 \d+:\d+/, ''); // it follows the clock
    };
    const change = async (changes: readonly Change[]) => {
      for (const one of changes) await one(form, page);
    };
    const takeInstead = async (position: number) => {
      for (let i = 0; i < product.steps; i++) {
        const address = page.url();
        await page.goBack();
        await expect(page).not.toHaveURL(address);
      }
      await product.take(page, position);
    };
    const begin = async () => {
      await page.goto(`/#/${product.search}`);
      await product.find(page);
      await product.take(page, 0);
      return read();
    };

    await login(page, 'person');
    const untouched = await begin();
    await change([...product.changes, ...product.own]);
    await expect.poll(read).toMatch(product.ownText);
    const filled = await read();
    await takeInstead(0);
    expect(await read()).toBe(filled);

    await takeInstead(1);
    const other = await read();
    for (const text of product.kept) expect(other).toContain(text);
    expect(other).not.toMatch(product.ownText);
    await change(product.own);
    await product.order(form, page);
    await expect(page).toHaveURL(/public-order-list/);
    const sent = await requests(product.book);
    expect(sent.map(({ data }) => data)).toMatchObject([product.sent]);
    expect(await begin()).toBe(untouched);
  });
}
