import { expect, login, test } from './support';

const oneDay = 86_400_000;
const chinaOffset = 8 * 3_600_000;
const trips = 'TmcApiOrderUrl-Travel-List';

// A phone abroad: days are China's all the same.
test.use({ timezoneId: 'America/Los_Angeles', noise: /请求超时/ }); // a leap in time ends what is under way

test.beforeEach(async ({ page }) => {
  // A few minutes before the midnight that is nearest: the backend refuses calls from another day.
  const midnight = Math.round((Date.now() + chinaOffset) / oneDay) * oneDay - chinaOffset;
  await page.clock.install({ time: midnight - 300_000 });
  await login(page, 'staff');
});

const dayIn = (now: number, days = 0) =>
  new Date(now + chinaOffset + days * oneDay).toISOString().slice(0, 10);

for (const [screen, address, days] of [
  ['flights', '/#/tmc-flight-search', 1],
  ['trains', '/#/tmc-train-search', 0],
  ['the status of flights', '/#/tmc-flight-dynamic-search', 1],
  ['hotels abroad', '/#/tmc-international-hotel-list', 0],
] as const)
  test(`the search for ${screen} moves on with the day`, async ({ page }) => {
    await page.goto(address);
    const now = await page.evaluate(() => Date.now());
    const shows = async (day: string) => {
      const [, month, date] = day.split('-').map(Number);
      await expect(
        page.getByText(new RegExp(`${day.slice(5)}|\\b0?${month}月0?${date}日`)).first(),
      ).toBeVisible();
    };
    await shows(dayIn(now, days));
    await page.clock.fastForward(600_000);
    await shows(dayIn(now, days + 1));
  });

for (const [screen, address, button, method, days] of [
  ['flights', '/#/tmc-flight-search', '查询航班', 'TmcApiFlightUrl-Home-Index', 2],
  ['trains', '/#/public-train-search', '查询车票', 'TmcTouristTrainUrl-Home-Search', 1],
] as const)
  test(`a list of ${screen} moves on with the day`, async ({ page, requests }) => {
    await page.goto(address);
    await page.getByText(button).click();
    const now = await page.evaluate(() => Date.now());
    const today = page.locator(`.ui-day[date="${dayIn(now)}"]`);
    await today.click();
    await expect(today).toHaveClass(/active/);
    await page.clock.fastForward(600_000);
    const next = dayIn(now, days);
    await expect(page.locator('.ui-day.active')).toHaveAttribute('date', next);
    expect((await requests(method)).at(-1)!.data).toMatchObject({ Date: next });
    await expect(page.getByText('您选择的出发日期已过，已自动更新')).toBeVisible();
  });

test('the countdown to a departure goes by China’s time', async ({ page, replies }) => {
  const now = await page.evaluate(() => Date.now());
  const StartTime = new Date(now + chinaOffset + 9_000_000).toISOString().slice(0, 19);
  const Trips = [{ Type: 'Train', OrderId: '1', Name: 'G1', StartTime }];
  await replies.set(trips, { Data: { Trips } });
  await page.goto('/tabs/tab-tmc-home');
  await expect(page.getByText(/^2小时(30|29|28)分钟/)).toBeVisible();
});

test('the home shows the new day and loads its trips', async ({ page, requests }) => {
  await page.goto('/tabs/tab-tmc-home');
  const today = page.locator('.week .ui-day.active');
  const now = await page.evaluate(() => Date.now());
  await expect(today).toHaveText(`${+dayIn(now).slice(8)}今天`);
  const before = (await requests(trips)).length;
  await page.clock.fastForward(600_000);
  await expect(today).toHaveText(`${+dayIn(now, 1).slice(8)}今天`);
  await expect.poll(async () => (await requests(trips)).length).toBeGreaterThan(before);
});
