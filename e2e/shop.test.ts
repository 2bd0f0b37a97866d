/*
 * Takes a private customer through the shop: cart or goods page, settlement, cashier, order list,
 * and then return or cancellation. Most tests steer the server with replies, which overrides the
 * answer to a named call, and then read with requests what the app really sent. The order matters:
 * a reply has to be set before the step that triggers its call, and it stays in force until it is
 * cleared, replaced or used up through times. Totals on the screen are compared with exact
 * amounts, so they depend on the prices of the simulated shop.
 */
import { expect, login, test } from './support';

test.beforeEach(({ page }) => login(page, 'person'));

test('a goods is bought: counted, priced, delivered to a new address, paid once', async ({
  page,
  replies,
  requests,
}) => {
  await page.goto('/#/mms-goods-detail?id=2');
  const goods = page.locator('app-mms-goods-detail');
  await goods.getByText('立即购买').click();
  const variants = goods.locator('app-variant-panel');
  await variants.getByRole('button', { name: '炭黑' }).click();
  // dispatchEvent skips Playwright's checks that a button is visible and enabled. A plain click
  // could wait in vain on a choice that does not go with the other one.
  await variants.getByRole('button', { name: '加大' }).dispatchEvent('click');
  await expect(page.locator('ion-toast')).toContainText('没有这种搭配');
  await variants.getByRole('button', { name: '标准' }).click();
  await variants.getByText('立即购买').click();

  const settlement = page.locator('app-mms-settlement');
  const total = settlement.locator('ion-footer .ui-price');
  const submit = settlement.getByText('提交订单');
  await expect(total).toHaveText('￥439');
  await settlement.getByLabel('备注').fill('送到前台');

  // Two steps while the first is still being priced: the last count is the one that counts.
  await replies.set('MmsApiBuyUrl-Settlement-Index', { delay: 300 });
  const more = settlement.getByRole('button', { name: '增加' });
  // Sent as bare events, the two clicks follow each other within the 300 ms that the first pricing
  // takes. The count goes from 1 to 3, and 3 × 439 = 1317. A late answer for two pieces would show
  // another total.
  await more.dispatchEvent('click');
  await more.dispatchEvent('click');
  await expect(submit).toHaveAttribute('disabled');
  await expect(total).toHaveText('￥1317');
  await replies.clear();

  // More than there are: no former price stands for them.
  const count = settlement.getByLabel('数量');
  await count.fill('99');
  await count.blur();
  await expect(settlement.getByRole('alert')).toContainText('库存不足');
  await expect(total).toBeHidden();
  await count.fill('3');
  await count.blur();
  await expect(total).toHaveText('￥1317');

  await settlement.getByText('使用优惠券').click();
  await page.locator('app-mms-coupon-list').getByText('包邮券').click();
  // The coupon takes 10 off: 1317 − 10 = 1307. The refresh that follows prices the goods anew and
  // must not lose it.
  await expect(total).toHaveText('￥1307');
  await settlement.getByText('刷新').click();
  await expect(total).toHaveText('￥1307');

  await settlement.getByText('使用临时地址').click();
  const form = page.locator('app-add-temp-address');
  // One pasted line has to be split into province, city, district and street, which the settlement
  // then shows with spaces between them.
  await form.getByLabel('粘贴地址').fill('地址：广东省深圳市南山区科技园1号');
  await form.getByText('完成').click();
  await expect(settlement).toContainText('广东省 深圳市 南山区 科技园1号');

  // Choosing an address may set off a new pricing, and submitting has to wait until the button is
  // released. The double click after it must still lead to one purchase.
  await expect(submit).not.toHaveAttribute('disabled');
  await submit.dblclick();
  await expect(page.locator('ion-popover')).toContainText('1307');
  const bought = await requests('MmsApiBuyUrl-Settlement-Buy');
  expect(bought).toHaveLength(1);
  // Only the named fields are compared. They gather what was entered at different moments: the
  // count after its correction, the remark typed before several pricings, the coupon, and
  // AddressId 0, which goes with the temporary address.
  expect(bought[0]!.data).toMatchObject({
    Products: [{ ProductId: '203', Count: 3 }],
    Remark: '送到前台',
    CouponId: '3',
    AddressId: '0',
  });
  await page.locator('ion-popover').getByText('取消').click();
  await expect(page.locator('app-mms-order-list')).toContainText('等待支付');
});

test('nothing is ordered to an address without a street', async ({ page, replies }) => {
  // The record has a recipient, a province and a city but no street. The price is still shown, as
  // the goods can be priced; only submitting is barred.
  const address = { Id: '1', Recipient: '林晓彤', Province: '上海市', City: '上海市' };
  await replies.set('ApiMemberUrl-Address-List', { Data: [address] });
  await page.goto('/#/mms-shopcart');
  await page.getByText('全选').click();
  await page.getByText('结算').click();
  const settlement = page.locator('app-mms-settlement');
  await expect(settlement.getByRole('alert')).toHaveText('请完善详细地址信息');
  await expect(settlement.locator('ion-footer .ui-price')).toBeVisible();
  await expect(settlement.getByText('提交订单')).toHaveAttribute('disabled');
});

test('only what the shop confirms goes from the cart to the settlement', async ({
  page,
  replies,
}) => {
  await page.goto('/#/mms-shopcart');
  const cart = page.locator('app-mms-shopcart');
  const cup = cart.locator('.ui-card', { hasText: '保温杯' });
  await cup.locator('h3').click();
  // The step to 2 is refused, and the settlement is requested right behind it. It must not open
  // with a count the shop has not confirmed: the alert comes first, and the field falls back to 1.
  await replies.set('MmsApiShopcartUrl-Shopcart-Modify', { Status: false, Message: '库存不足' });
  await cup.getByRole('button', { name: '增加' }).click();
  await cart.getByText('结算').click();
  await expect(page.locator('ion-alert')).toContainText('库存不足');
  await page.locator('ion-alert button').click();
  await expect(cup.getByLabel('数量')).toHaveValue('1');
  await replies.clear();
  await cart.getByText('结算').click();
  await expect(page.locator('app-mms-settlement .ui-thing')).toHaveCount(1);

  // Bought on another device meanwhile: it is not offered again.
  await page.goBack();
  const gone = { Status: false, Message: '该商品已不在购物袋中' };
  // Two replies are needed: the refusal supplies the message, and the empty list is what the cart
  // finds when it reads its content again.
  await replies.set('MmsApiShopcartUrl-Shopcart-Modify', gone);
  await replies.set('MmsApiShopcartUrl-Shopcart-List', { Data: [] });
  await cup.getByRole('button', { name: '增加' }).click();
  await expect(page.locator('ion-alert')).toContainText('已不在购物袋中');
  await expect(cart).toContainText('购物袋还是空的');
});

test('an order is neither paid nor cancelled once it has been paid elsewhere', async ({
  page,
  replies,
  requests,
}) => {
  const order = { Id: 'M1', StatusName: '等待支付', TotalAmount: 5, IsShowPay: true, PayTypes: [] };
  // The extra fields are spread last and so win over those of order. With StatusName and IsShowPay
  // passed in, the same order turns from payable into one that waits for dispatch.
  const show = (Status: string, more = {}) => ({
    Status: true,
    Data: { ...order, Status, ...more },
  });
  const list = (HoldTime: number) =>
    replies.set('MmsApiOrderUrl-Order-List', {
      Data: { Datas: [{ ...order, Status: '等待支付', HoldTime }] },
    });
  // List and detail contradict each other on purpose: the list still offers payment, the detail
  // says it is done. Pressing pay has to consult the detail, so an alert appears and no payment is
  // created.
  await list(600);
  await replies.set('MmsApiOrderUrl-Order-Detail', {
    ...show('等待发货', { StatusName: '等待发货', IsShowPay: false }),
  });
  await page.goto('/#/mms-order-list');
  const orders = page.locator('app-mms-order-list');
  await orders.getByText('立即付款').click();
  await expect(page.locator('ion-alert')).toContainText('等待发货');
  expect(await requests('MmsApiPayUrl-Home-Create')).toEqual([]);

  // Its time runs out: the server is asked first.
  await list(1);
  await page.locator('ion-alert button').click();
  const asked = () => requests('MmsApiOrderUrl-Order-Detail');
  await expect.poll(async () => (await asked()).length).toBe(2);
  expect(await requests('MmsApiOrderUrl-Order-Cancel')).toEqual([]);

  // Now the detail agrees with the list that the order is unpaid. After the reload the time runs
  // out again, and this time exactly one cancellation goes out.
  await replies.set('MmsApiOrderUrl-Order-Detail', show('等待支付'));
  await replies.set('MmsApiOrderUrl-Order-Cancel', { Status: true });
  await page.reload();
  await expect.poll(() => requests('MmsApiOrderUrl-Order-Cancel')).toHaveLength(1);
});

test('goods that have come are returned, and the wish is taken back', async ({
  page,
  requests,
}) => {
  await page.goto('/#/mms-order-detail?Id=M101');
  const order = page.locator('app-mms-order-detail');
  // Takes the last button, which is the agreeing one where there are two and the sole one
  // otherwise. Filtering by text makes it wait for the right alert when one follows another.
  const agree = (text: string) =>
    page.locator('ion-alert', { hasText: text }).locator('button').last().click();
  await order.getByText('确认送达').click();
  await agree('确定要确认收货吗');
  await agree('收货成功');
  await order.getByText('申请退货').click();
  const form = page.locator('app-mms-order-return-goods');
  // An amount that is too high does reach the server and is refused there, so it counts as a
  // request. The list at the end therefore holds two: 1000 and 99.5. The double click on the
  // second must not add a third.
  await form.getByLabel('退款金额').fill('1000');
  await form.getByText('确认').click();
  await agree('退款金额不正确');
  await form.getByLabel('退款金额').fill('99.5');
  await form.getByText('确认').dblclick();
  await agree('操作成功');
  await order.getByText('撤销申请').click();
  await page.locator('app-mms-order-cancel-return').getByText('确认').click();
  await agree('撤销成功');
  await expect(order).toContainText('申请退货');
  const sent = await requests('MmsApiOrderUrl-Order-Refund');
  expect(sent.map(({ data }) => data)).toMatchObject([{ Amount: '1000' }, { Amount: '99.5' }]);
});

test.describe('a lost connection', () => {
  // The browser logs a failed load with this status, which the 503 below brings about.
  test.use({ noise: /status of 503/ });

  test('never spends points twice unasked', async ({ page, replies, requests }) => {
    const use = 'MmsApiStoreUrl-WechatCard-Use';
    await page.goto('/#/mms-store-wechatcard?goodsId=1');
    const spend = page.getByText(/使用\d+积分/);
    // In alerts with two buttons the first declines and the last agrees. Alerts with one button
    // are clicked directly, which fails if there are more, as Playwright insists on a single
    // match.
    const told = (text: string) => page.locator('ion-alert', { hasText: text }).locator('button');
    const agree = () => told('确定使用').last().click();
    await spend.click();
    await told('请填写姓名').click();
    await page.getByLabel('姓名').fill('林晓彤');
    await spend.click();
    await told('确定使用').first().click();
    await expect(page.locator('ion-alert')).toHaveCount(0);
    // One failure, then normal answers again. After a 503 the app cannot know whether the points
    // were spent, so it says that an order may exist and asks once more before the next attempt.
    await replies.set(use, { httpStatus: 503, times: 1 });
    await spend.click();
    await agree();
    await told('订单可能已经生成').click();
    await spend.click();
    await agree();
    await told('仍要再次提交吗').first().click();
    // Still the one request that failed: the missing name, the first refusal and the declined
    // repetition sent nothing.
    expect(await requests(use)).toHaveLength(1);
    await spend.click();
    await agree();
    await told('仍要再次提交吗').last().click();
    await expect(page.locator('app-mms-store-wechatcard img')).toBeVisible();
  });
});

test('who turns back at the cashier finds his order, not an empty settlement', async ({ page }) => {
  await page.goto('/#/mms-goods-detail?id=1');
  await page.locator('app-mms-goods-detail').getByText('立即购买').click();
  await page.locator('app-mms-settlement').getByText('提交订单').click();
  // Paying leaves the app for this address, and the route puts a plain page in its place. The way
  // back therefore crosses a real navigation, and must end at the order list with the order still
  // payable.
  await page.route('**/home/Pay?*', (route) => route.fulfill({ body: '收银台' }));
  await page.locator('ion-popover').getByText('支付宝').click();
  await page.locator('ion-popover').getByText('确认').click();
  await page.waitForURL('**/home/Pay?*');
  await page.goBack();
  await expect(page.locator('app-mms-order-list .ui-card').first()).toContainText('立即付款');
});

test('a purchase is not left on its way, nor is the next one taken for it', async ({
  page,
  push,
  replies,
}) => {
  const buy = () => page.locator('app-mms-goods-detail').getByText('立即购买').click();
  const settlement = page.locator('app-mms-settlement');
  await page.goto('/#/mms-goods-detail?id=1');
  await buy();
  await replies.set('MmsApiBuyUrl-Settlement-Buy', { delay: 1000 });
  // The wait starts before the click so the request is not missed. Once it resolves, the purchase
  // is under way and held for 1000 ms, so going back falls between sending and answer. The cashier
  // must appear all the same.
  const sent = page.waitForRequest(/Settlement.Buy/i);
  await settlement.getByText('提交订单').click();
  await sent;
  await page.goBack();
  await expect(page.locator('ion-popover')).toContainText('129');
  await expect(page).toHaveURL(/mms-settlement/);

  await push({ Type: 'AccountMessage', Title: '新品', Url: 'path://mms-goods-detail?id=2' });
  const message = page.locator('app-message');
  await message.click();
  await expect(page).toHaveURL(/mms-settlement/); // his order waits for its payment
  await page.goBack();
  await expect(page.locator('app-mms-order-list .ui-card').first()).toContainText('立即付款');
  // The same message again, now that the list is showing: this time it may lead to the goods.
  await push({ Type: 'AccountMessage', Title: '新品', Url: 'path://mms-goods-detail?id=2' });
  await message.click();
  await buy();
  const variants = page.locator('app-variant-panel');
  for (const choice of ['炭黑', '标准', '立即购买'])
    await variants.getByText(choice, { exact: true }).click();
  // One row means that the goods of the earlier purchase were not carried into this one.
  await expect(settlement.locator('.ui-thing')).toHaveCount(1);
  await expect(settlement.getByText('提交订单')).not.toHaveAttribute('disabled');
});

test('the settlement counts what the shop grants, as that is what is bought', async ({
  page,
  replies,
}) => {
  // The reply grants one piece whatever is asked for. The user raises the count to 2, but the
  // footer and the row have to follow the answer. Points worth 5 are taken off as well: 129 − 5 =
  // 124.
  const cup = { GoodsId: '1', Name: '保温杯', Count: 1, TotalAmount: 129, SettleAmount: 129 };
  const points = { IsIntegral: true, Integral: { Amount: 500, Price: 5 } };
  const Data = { Orders: [{ Goods: [cup] }], PayAmount: 129, ...points };
  await replies.set('MmsApiBuyUrl-Settlement-Index', { Data });
  await page.goto('/#/mms-goods-detail?id=1');
  await page.locator('app-mms-goods-detail').getByText('立即购买').click();
  const settlement = page.locator('app-mms-settlement');
  await settlement.getByRole('button', { name: '增加' }).click();
  await expect(settlement.locator('ion-footer')).toContainText('共1件');
  await expect(settlement.locator('ion-footer .ui-price')).toHaveText('￥124');
  await expect(settlement.locator('.ui-thing h3')).toContainText('×1');
});

test('two orders of one purchase are paid together, for the address and coupon chosen last', async ({
  page,
  replies,
  requests,
}) => {
  await page.goto('/#/mms-shopcart');
  const cart = page.locator('app-mms-shopcart');
  await cart.getByText('全选').click();
  await cart.getByText('结算').click();
  const settlement = page.locator('app-mms-settlement');
  await expect(settlement.locator('.ui-card')).toHaveCount(2);
  // Opens the address list from the settlement and picks an entry by a part of its street, so the
  // text must fit one entry only.
  const sendTo = async (street: string) => {
    await settlement.locator('.address').click();
    await page.locator('app-mms-address-list').getByText(street).click();
  };
  await settlement.getByText('使用临时地址').click();
  const temporary = page.locator('app-add-temp-address');
  await temporary.getByLabel('粘贴地址').fill('地址：广东省深圳市南山区科技园1号');
  await temporary.getByText('完成').click();
  await expect(settlement.locator('.address')).toContainText('科技园1号');
  await expect(settlement.getByText('提交订单')).not.toHaveAttribute('disabled');
  // One that is refused keeps no other from being chosen.
  const refusal = { Status: false, Message: '该地区暂不配送', times: 1 };
  await replies.set('MmsApiBuyUrl-Settlement-Index', refusal);
  await sendTo('漕溪北路');
  await expect(settlement.getByRole('alert')).toContainText('该地区暂不配送');
  await sendTo('星澜路');
  await expect(settlement.getByText('提交订单')).not.toHaveAttribute('disabled');
  // An address is also chosen by saving it.
  await settlement.locator('.address').click();
  await page.locator('app-mms-address-list').getByRole('button', { name: '编辑' }).last().click();
  const form = page.locator('app-mms-address-manage');
  await form.getByRole('textbox', { name: '详细地址' }).fill('漕溪北路 20 号');
  await form.getByText('保存并使用').click();
  await expect(settlement.locator('.address')).toContainText('漕溪北路 20 号');
  await settlement.getByText('使用优惠券').click();
  await page.locator('app-mms-coupon-list').getByText('包邮券').click();
  await settlement.getByLabel('备注').fill('送到前台');
  // Leaving the settlement and coming back must keep address, coupon and remark. The total of 1836
  // already has the coupon's 10 taken off, and the purchase at the end is checked for all three.
  await page.goBack(); // to look at the goods once more
  await cart.getByText('结算').click();
  await expect(settlement.locator('ion-footer .ui-price')).toHaveText('￥1836');
  await settlement.getByText('提交订单').click();
  const cashier = page.locator('ion-popover');
  await expect(cashier).toContainText('￥1836');
  await cashier.getByText('支付宝').click();
  await cashier.getByText('确认').click();

  const orders = page.locator('app-mms-order-list .ui-card');
  // One pass through the cashier settles both orders, so both change their status together.
  await expect(orders.filter({ hasText: '等待发货' })).toHaveCount(2);
  const [bought] = await requests('MmsApiBuyUrl-Settlement-Buy');
  expect(bought!.data).toMatchObject({ AddressId: '2', CouponId: '3', Remark: '送到前台' });
  await orders.first().click();
  const order = page.locator('app-mms-order-detail');
  await expect(order).toContainText('漕溪北路 20 号');
  await expect(order).toContainText('优惠 10 元');
});

test('what the shop does not have stands in nobody’s way', async ({ page, replies }) => {
  const price = 'MmsApiBuyUrl-Settlement-Index';
  // The first pricing fails as a whole, yet the three rows must stay, since removing the sold-out
  // one is the way out. The removal causes a new pricing, which succeeds because the refusal was
  // used up.
  await replies.set(price, { Status: false, Message: '保温杯已售罄', times: 1 });
  await page.goto('/#/mms-shopcart');
  await page.locator('app-mms-shopcart').getByText('全选').click();
  await page.locator('app-mms-shopcart').getByText('结算').click();
  const settlement = page.locator('app-mms-settlement');
  const rows = settlement.locator('.ui-thing');
  await expect(settlement.getByRole('alert')).toContainText('保温杯已售罄');
  await expect(rows).toHaveCount(3);
  await rows.filter({ hasText: '保温杯' }).getByText('删除').click();
  await expect(rows).toHaveCount(2);
  await expect(settlement.getByText('提交订单')).not.toHaveAttribute('disabled');

  const plugs = { ProductId: '201', Name: '登机箱', Count: 1, TotalAmount: 399, SettleAmount: 399 };
  // The answer names just one of the two remaining rows, and with a single piece. One row is thus
  // reported as cut to one, the other as not available for now.
  await replies.set(price, { Data: { Orders: [{ Products: [plugs] }], PayAmount: 399 } });
  await settlement.getByText('刷新').click();
  await expect(settlement.getByRole('status')).toContainText('只能购买1件');
  await expect(settlement.getByRole('status')).toContainText('暂时不能购买');
});

test('a coupon stays while the order is too small for it; a changed total is named', async ({
  page,
  replies,
}) => {
  await page.goto('/#/mms-goods-detail?id=10');
  await page.locator('app-mms-goods-detail').getByText('立即购买').click();
  const settlement = page.locator('app-mms-settlement');
  const total = settlement.locator('ion-footer .ui-price');
  await settlement.getByRole('button', { name: '增加' }).click();
  await expect(total).toHaveText('￥88');
  await settlement.getByText('使用优惠券').click();
  await page.locator('app-mms-coupon-list').getByText('包邮券').click();
  // Two pieces cost 88, and 78 with the coupon. One piece costs 49, as the coupon does not apply
  // to so small an order. Back at two, the 78 returns without choosing the coupon again, so it was
  // set aside and not dropped.
  await expect(total).toHaveText('￥78');
  await settlement.getByRole('button', { name: '减少' }).click();
  await expect(total).toHaveText('￥49');
  await settlement.getByRole('button', { name: '增加' }).click();
  await expect(total).toHaveText('￥78');

  // The order comes back once with 88 where the settlement showed 78. The app has to name both
  // amounts before payment; declining leaves the order unpaid in the list, with no cashier open.
  await replies.set('MmsApiOrderUrl-Order-Detail', { Data: { TotalAmount: 88 }, times: 1 });
  await settlement.getByText('提交订单').click();
  const question = page.locator('ion-alert', { hasText: '由￥78变为￥88' });
  await question.locator('button').first().click();
  await expect(page.locator('app-mms-order-list')).toContainText('等待支付');
  await expect(page.locator('ion-popover')).toHaveCount(0);
});

test('a purchase for points alone, confirmed without a number, is made', async ({
  page,
  replies,
}) => {
  await page.goto('/#/mms-goods-detail?id=5');
  await page.locator('app-mms-goods-detail').getByText('立即购买').click();
  // The reply holds a message but no order number, so there is nothing to pay for. The message
  // must be shown and the order list opened, rather than the purchase being treated as failed.
  await replies.set('MmsApiBuyUrl-Settlement-Buy', { Data: { Tip: '兑换成功' } });
  await page.locator('app-mms-settlement').getByText('提交订单').click();
  await expect(page.locator('ion-alert')).toContainText('兑换成功');
  await expect(page.locator('app-mms-order-list')).toBeVisible();
});

test('what has been paid is neither paid again nor cancelled while its order lags behind', async ({
  page,
  replies,
  requests,
}) => {
  const order = {
    Id: 'M1',
    Status: '等待支付',
    StatusName: '等待支付',
    TotalAmount: 5,
    IsShowPay: true,
  };
  const PayTypes = [{ Text: '微信支付', Name: 'Wechatpay' }];
  // The time is long enough to pay first and short enough to run out during the test. List and
  // detail keep answering "等待支付" to the end, so the "支付确认中" expected below has to come from the
  // app's own knowledge of the payment.
  const Data = { ...order, PayTypes, HoldTime: 6 };
  await replies.set('MmsApiOrderUrl-Order-List', { Data: { Datas: [Data] } });
  await replies.set('MmsApiOrderUrl-Order-Detail', { Status: true, Data });
  await page.goto('/mms-order-list?phone=android');
  const orders = page.locator('app-mms-order-list');
  await orders.getByText('立即付款').click();
  await page.locator('ion-popover').getByText('确认').click();
  await expect(orders).toContainText('支付确认中');
  await expect(orders.getByText(/立即付款|取消订单/)).toHaveCount(0);
  // Counted after the payment, so that a later request shows that the app looked at the order
  // again when its time ran out. No cancellation may follow from it.
  const before = (await requests('MmsApiOrderUrl-Order-Detail')).length;
  await expect // its time runs out
    .poll(async () => (await requests('MmsApiOrderUrl-Order-Detail')).length)
    .toBeGreaterThan(before);
  // Whatever the page held in memory is gone after this, so the note of the payment must be kept
  // somewhere that outlasts a reload, and the detail screen has to know it too.
  await page.reload();
  await expect(orders).toContainText('支付确认中');
  await orders.locator('.ui-card').click();
  await expect(page.locator('app-mms-order-detail')).toContainText('支付确认中');
  expect(await requests('MmsApiOrderUrl-Order-Cancel')).toEqual([]);
});

test('who has paid in a browser comes back to what he has paid for', async ({ page, requests }) => {
  const pay = async () => {
    await page.locator('ion-popover').getByText('支付宝').click();
    await page.locator('ion-popover').getByText('确认').click();
  };
  await page.goto('/#/mms-store-wechatcard?goodsId=1');
  // A card left unpaid is paid for, one with another name is another card.
  for (const name of ['林小同', '林小同', '林晓彤']) {
    await page.getByLabel('姓名').fill(name);
    await page.getByText('元购买').click();
    // The first two rounds give up at the cashier, the third pays. Three rounds yield two purchase
    // requests: the second round has the same name as the first and takes up its unpaid card, the
    // third has another name and buys a new one.
    if (name === '林晓彤') await pay();
    else await page.locator('ion-popover').getByText('取消').click();
  }
  await expect(page.getByAltText('微信名片')).toBeVisible();
  const cards = await requests('MmsApiStoreUrl-WechatCard-Buy');
  expect(cards.map(({ data }) => data)).toMatchObject([{ Name: '林小同' }, { Name: '林晓彤' }]);

  await page.goto('/#/mms-goods-detail?id=1');
  await page.locator('app-mms-goods-detail').getByText('立即购买').click();
  await page.locator('app-mms-settlement').getByText('提交订单').click();
  await page.locator('ion-popover').getByText('取消').click();
  // The order just left unpaid is expected at the top of the list. It is paid from its detail
  // screen, and the return from the cashier must lead there and show the new status.
  await page.locator('app-mms-order-list .ui-card').first().click();
  const order = page.locator('app-mms-order-detail');
  await order.getByText('立即付款').click();
  await pay();
  await expect(order).toContainText('等待发货');
});
