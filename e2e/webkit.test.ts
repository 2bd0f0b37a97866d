import { shift } from './now.ts';
import { expect, test } from './webkit';

test.skip(shift !== 0, 'WebKit goes by the real clock');

test('a flight for a company is booked, paid on the bank’s page, and the arrow leads out', async ({
  phone,
}) => {
  await phone.open('/?ticket=staff');
  await phone.run(() => {
    const wait = window.setTimeout;
    const hurried = (run: () => void, ms?: number) => wait(run, ms === 3000 ? 100 : ms);
    window.setTimeout = hurried as typeof setTimeout; // the app asks every three seconds
  });
  await phone.tap('app-workbench-grid button', '机票');
  await phone.tap('ion-button', '查询航班'); // in the very middle of the screen
  await phone.tap('app-flight-segment-item');
  await phone.tap('app-cabin-row ion-button');
  await phone.tap('ion-button', '下一步');
  await phone.tap('ion-radio', '个人支付');
  await phone.tap('app-agreement ion-checkbox');
  await phone.tap('ion-button', '生成订单');
  await phone.tap('ion-popover ion-button', '取消');
  await phone.tap('app-tmc-checkout-success app-back-button ion-button');
  await phone.tap('app-tmc-order-list app-back-button ion-button');

  await phone.tap('app-product-tiles button', '机票');
  await phone.tap('app-tmc-order-list ion-button', '去支付');
  await phone.tap('ion-popover ion-item', '工商银行');
  await phone.tap('ion-popover ion-button', '确认');
  await phone.enterFrame('iframe');
  await phone.tap('a', '确认支付');
  await expect.poll(() => phone.text()).toContain('支付成功');
  await phone.enterFrame();
  await phone.tap('ion-modal app-back-button ion-button');
  await phone.tap('app-tmc-order-list app-back-button ion-button');
  await expect.poll(() => phone.run(() => location.hash)).toBe('#/tabs/tab-tmc-my');
});

test.describe('below the bars of a browser', () => {
  test.use({ viewport: { width: 390, height: 664 } });

  test('an individual user orders a train with the seat of his choice', async ({ phone }) => {
    await phone.open('/?ticket=person');
    await phone.tap('button', '火车票');
    await phone.tap('ion-button', '查询车票'); // in the very middle of the screen
    await phone.tap('.ui-day', '明天');
    await phone.tap('app-train-list-item-df .head');
    await phone.tap('app-seat-line ion-button');
    await phone.tap('ion-button', '确 定');
    await phone.tap('app-seat-picker button', 'A');
    await phone.tap('ion-button', '提交订单');
    await expect.poll(() => phone.text()).toMatch(/座位信息\s+\d+车1A号/);
  });
});
