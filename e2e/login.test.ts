import type { Page } from '@playwright/test';
import {
  expect,
  logIn,
  login,
  openLogin,
  passSlideCheck,
  shot,
  test,
  typeAccount,
} from './support';

const byCode = (page: Page) => page.locator('ion-segment-button[value=mobile]').click();

test('nobody logs in without consent', async ({ page, requests }) => {
  await page.route('**/privacy.html*', (route) => route.fulfill({ body: '' }));
  await page.goto('/');
  await page.locator('ion-popover').getByRole('button', { name: '《隐私政策》' }).click();
  // The browser's own back would leave the app from here.
  await page.locator('app-open-url-comp').getByRole('button', { name: '返回' }).click();
  await expect(page.locator('app-open-url-comp')).toHaveCount(0);
  await page.getByRole('button', { name: '不同意' }).click();
  await expect(page.getByText('欢迎您使用')).toBeHidden();
  await typeAccount(page, 'staff');
  await logIn(page);
  await expect(page.getByText('欢迎您使用')).toBeVisible();
  expect(await requests('ApiLoginUrl-Home-Login')).toEqual([]);
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page.getByRole('checkbox', { name: '阅读并同意' })).toBeChecked();
});

test('a wrong password leaves the screen usable, two taps log in once', async ({
  page,
  requests,
  replies,
}) => {
  await openLogin(page);
  await typeAccount(page, 'staff', 'wrong');
  await logIn(page);
  await expect(page.getByText('用户名或密码错误')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();

  await replies.set('ApiLoginUrl-Home-Login', { delay: 300 });
  await typeAccount(page, 'staff');
  const button = page.locator('form ion-button');
  await button.click();
  await expect(button).toHaveText('正在登录...');
  await button.click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
  expect(await requests('ApiLoginUrl-Home-Login')).toHaveLength(2);
});

test('a login by itself takes the login screen’s question along', async ({ page, replies }) => {
  await replies.set('ApiLoginUrl-Home-DorvLogin', { Status: false, times: 1 });
  await page.goto('/?dorv=true&mp=13800000004');
  await expect(page).toHaveURL(/tab-public-home$/);
  await expect(page.getByText('欢迎您使用')).toHaveCount(0);
});

test('a code logs in; a number without account gets one', async ({ page, requests }) => {
  await openLogin(page);
  await byCode(page);
  const mobile = page.getByRole('textbox', { name: '手机号' });
  await mobile.fill('1390000');
  await page.getByRole('button', { name: '发送验证码' }).click();
  await expect(page.getByRole('alert')).toHaveText('请输入正确的手机号码');

  await mobile.fill('19912345678');
  await passSlideCheck(page, '发送验证码');
  await expect(page.getByRole('button', { name: '秒后重发' })).toBeDisabled();
  await expect(page.getByRole('textbox', { name: '验证码' })).toBeFocused();
  await page.getByRole('textbox', { name: '验证码' }).fill('345670');
  await logIn(page);
  await expect(page.getByText('验证码错误或已失效')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('textbox', { name: '验证码' }).fill('345678');
  await logIn(page);
  await expect(page).toHaveURL(/tab-public-home$/);
  expect(await requests('ApiRegisterUrl-Home-RegisterMobile')).toHaveLength(2);
});

test('an individual user, too, comes to the page that he had to log in for', async ({ page }) => {
  await openLogin(page, '/#/mms-address-list');
  await typeAccount(page, 'person');
  await logIn(page);
  await expect(page).toHaveURL(/mms-address-list$/);
});

test('a link that logs another user in names him', async ({ page }) => {
  await login(page, 'staff');
  const name = page.getByText('当前账号已切换为陈思远');
  await page.goto('/');
  await expect(page).toHaveURL(/tab-tmc-home$/);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('user'))).toBeTruthy();
  await page.goto('/?ticket=booker');
  await expect(name).toBeVisible();
  await expect(name).toBeHidden();
  await page.goto('/?ticket=booker#/tmc-flight-search');
  await expect(page.getByText('查询航班')).toBeVisible();
  await expect(name).toBeHidden();

  // In a frame of the app, whose screen then gives way to the new user's home.
  await page.goto('/#/open-url?url=%2F%3Fticket%3Dstaff');
  await expect(page.locator('app-tab-tmc-home')).toContainText('李雨桐');
  await expect(page.getByText('当前账号已切换为李雨桐')).toBeVisible();
});

test('a partner’s app logs its own user in, whoever was there before', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/?path=tmc-flight-search&dorv=1&mp=13800000002');
  await expect(page.getByText('查询航班')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('ticket'))).toMatch(/^"booker/);

  await page.goto('/?dorv=1&mp=1');
  await expect(page.getByRole('alertdialog')).toContainText('该手机号尚未开通，请联系管理员');
  await expect(page).toHaveURL(/login$/);
  // On other tabs he stays logged in.
  expect(await page.evaluate(() => localStorage.getItem('ticket'))).toMatch(/^"booker/);
});

test('in a partner’s container the partner logs in, not a password', async ({ page }) => {
  await page.addInitScript(() => {
    const calls: string[] = [];
    Object.assign(window, { calls, KXRBridge: { call: (name: string) => calls.push(name) } });
  });
  await page.goto('/');
  await expect(page.getByRole('alert')).toContainText('登录已过期，请返回合作方应用重新进入');
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await shot(page, 'login-partner');
  await page.getByRole('button', { name: '返回' }).click();
  expect(await page.evaluate('calls')).toEqual(['nativeCloseContainerAndExecuteAction']);
});

test('a remembered password can be used, but not read', async ({ page }) => {
  await openLogin(page, '/?phone=android');
  await typeAccount(page, 'staff', 'wrong');
  const eye = page.getByRole('button', { name: '显示密码' });
  const password = page.getByRole('textbox', { name: '密码', exact: true });
  await eye.click();
  await expect(password).toHaveAttribute('type', 'text');
  await page.getByRole('checkbox', { name: '记住密码' }).click();
  await logIn(page);
  await expect(page.getByText('用户名或密码错误')).toBeVisible();

  await page.reload();
  await expect(password).toHaveValue('wrong');
  await expect(eye).toBeHidden();
  await password.press('End');
  await password.press('x');
  await expect(password).toHaveValue('x');
  await eye.click();
  await expect(password).toHaveAttribute('type', 'text');
});

test.describe('in DingTalk', () => {
  test.use({ userAgent: 'DingTalk' });

  test('an agent reads why he may not log in', async ({ page }) => {
    await openLogin(page);
    await typeAccount(page, 'agent');
    await logIn(page);
    await expect(page.getByText('仅允许绑定钉钉的客户下的员工登录')).toBeVisible();
  });
});

test('the login opens once for a page that anybody may open, and asks until it is answered', async ({
  page,
}) => {
  const logins: string[] = [];
  page.on('framenavigated', (frame) => frame.url().endsWith('/login') && logins.push(frame.url()));
  await page.goto('/?phone=android&ticket=expired#/tmc-bulletin-list');
  await expect(page.getByText('欢迎您使用')).toBeVisible();
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('欢迎您使用')).toBeVisible();
  expect(logins).toHaveLength(1);
});

test('a phone is bound once, on the way to the wanted page, and then logs in by itself', async ({
  page,
}) => {
  await openLogin(page, '/?phone=android#/mms-address-list');
  await typeAccount(page, 'person');
  await logIn(page);
  await expect(page).toHaveURL(/account-bind/);
  await page.getByRole('button', { name: '发送验证码' }).click();
  await page.getByRole('textbox', { name: '短信验证码' }).fill('000004');
  await page.getByRole('button', { name: '下一步' }).click();
  await expect(page).toHaveURL(/\/mms-address-list$/);

  await page.evaluate(() => localStorage.removeItem('ticket'));
  await page.goto('/');
  await expect(page).toHaveURL(/tab-public-home$/);
});

test('a forgotten password is set anew', async ({ page }) => {
  await openLogin(page);
  await page.getByText('记住密码').click();
  await typeAccount(page, 'staff', 'forgotten');
  await logIn(page);
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '忘记密码' }).click();
  await page.getByRole('textbox', { name: '请输入账户' }).fill('staff');
  await passSlideCheck(page, '下一步');
  await page.getByRole('button', { name: '发送验证码' }).click();
  await page.getByRole('textbox', { name: '验证码' }).fill('000001');
  await page.locator('app-password-valid').getByRole('button', { name: '下一步' }).click();
  await page.getByRole('textbox', { name: '设置密码' }).fill(' Winter24');
  const again = page.getByRole('textbox', { name: '确认密码' });
  await again.fill('Winter24');
  await page.getByRole('button', { name: '完成' }).click();
  await page.locator('ion-alert', { hasText: '两次输入的密码不一致' }).getByRole('button').click();
  await again.fill(' Winter24');
  await page.getByRole('button', { name: '完成' }).click();
  await expect(page.getByRole('textbox', { name: '密码', exact: true })).toHaveValue(' Winter24');
  await logIn(page);
  await expect(page).toHaveURL(/tab-tmc-home$/);
});

test('new staff replace the first password, mend their documents and confirm them, then go on', async ({
  page,
  replies,
}) => {
  await openLogin(page, '/#/tmc-train-search');
  await typeAccount(page, 'firstday');
  await logIn(page);
  const text = page.getByRole('textbox', { name: '请输入新密码' });
  await text.fill('winter2024');
  await page.getByRole('button', { name: '确认密码' }).click();
  await expect(page.getByText('必须包含大小写字母!')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  const failure = { Status: false, Message: '系统繁忙', times: 1 };
  await replies.set('TmcApiHomeUrl-Credentials-List', failure);
  await text.fill('Winter2024');
  await page.getByRole('button', { name: '确认密码' }).click();
  await expect(page.getByText('确认密码成功')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '点击刷新' }).click(); // what cannot be loaded may exist
  await expect(page.locator('dd', { hasText: '中国' }).first()).toBeVisible();

  await page.getByRole('button', { name: '证件维护' }).click();
  await page.getByRole('button', { name: '删除' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  const list = page.locator('app-member-credential-list');
  await expect(list.getByText('沈嘉欣')).toBeHidden();
  await list.getByRole('button', { name: '返回' }).click();
  await expect(page.getByText('请先添加您的证件')).toBeVisible();
  const form = page.locator('app-tmc-confirm-information');
  await form.getByRole('button', { name: '添加证件' }).click();
  await page.getByRole('textbox', { name: '姓名' }).fill('沈佳欣');
  await page.getByRole('textbox', { name: '证件号码' }).fill('310199198912220249');
  await page.getByRole('button', { name: '保存' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.locator('dd', { hasText: '沈佳欣' })).toBeVisible();
  await page.getByRole('button', { name: '确认证件' }).first().click();
  await expect(page.getByText('确认证件成功')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tmc-train-search$/);
});

test.describe('while the app still loads', () => {
  test.use({ noise: /登录已失效/ }); // the logout cuts it off

  test('an agent chooses whom to act for, and logs out', async ({ page, requests }) => {
    await login(page, 'agent');
    await page.goto('/#/tmc-switch-company');
    const screen = page.locator('app-tmc-switch-company');
    await expect(screen.getByText('请搜索客户名称，或下拉加载')).toBeVisible();
    await screen.getByRole('searchbox').fill('科技');
    await screen.locator('ion-item').first().click();
    await expect(screen.getByText('请选择公司')).toBeVisible();
    await screen.getByRole('searchbox').fill('集团'); // searches the customers again
    await expect(screen.getByText('请选择客户')).toBeVisible();
    await screen.locator('ion-item').first().click();
    await expect(screen.getByText('请选择公司')).toBeVisible();
    await screen.locator('ion-item[button]').first().click();
    await expect(page).toHaveURL(/tab-tmc-home$/);
    await page.goto('/#/tmc-flight-search');
    await expect(page.getByText('查询航班')).toBeVisible(); // he books for him at once

    await page.goto('/#/tmc-switch-company');
    await page.getByRole('button', { name: '换账号登录' }).click();
    await expect(page).toHaveURL(/login$/);
    expect(await requests('ApiLoginUrl-Home-Logout')).toHaveLength(1);
  });
});

test.describe('an answer that never arrives', () => {
  test.use({ noise: /ERR_CONNECTION_RESET/ });

  test('leaves no agent with the customer of before', async ({ page }) => {
    const choose = async (customer: string) => {
      await page.goto('/#/tmc-switch-company');
      const screen = page.locator('app-tmc-switch-company');
      await screen.getByRole('searchbox').fill(customer);
      await screen.locator('ion-item', { hasText: customer }).first().click();
      await expect(screen.getByText('请选择公司')).toBeVisible();
      await screen.getByText('总部').click();
    };
    const home = page.locator('app-tab-tmc-home');
    await login(page, 'agent');
    await page.goto('/');
    await expect(home).toContainText(/HI～星澜科技/); // for whom he acts from the start
    await choose('杭州');
    await expect(home).toContainText(/HI～杭州/);
    await page.route('**/Agent/SelectTmcCompay', async (route) => {
      await route.fetch();
      await route.abort('connectionreset');
    });
    await choose('科技');
    await expect(home).toContainText(/HI～.*科技/); // the choice stands
    // Nor can the app ask whom he acts for now.
    await page.route('**/Home/Proxy', (route) => route.abort('connectionreset'));
    await choose('杭州');
    await page.locator('ion-alert').getByText('确定').click();
    await page.unroute('**/Home/Proxy');
    await page.goto('/#/tabs/tab-tmc-home');
    await expect(home).toContainText(/HI～杭州/); // the server knows, whatever has been answered
  });
});

test('a tab starts anew when another one changes its user, and says once who is there', async ({
  page,
  context,
}) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-order-flight-detail?orderId=7100001');
  await page.getByText('去支付').click();
  const payment = page.locator('ion-popover', { hasText: '请选择支付方式' });
  const other = await context.newPage();
  await other.goto('/?ticket=staff.again'); // nobody new
  await expect(other.locator('app-tab-tmc-home')).toContainText('李雨桐');
  await other.goto('/?dorv=1&mp=1'); // nobody at all
  await expect(other.getByRole('alertdialog')).toContainText('该手机号尚未开通');
  await expect(payment).toBeVisible();
  await other.goto('/?ticket=booker');
  await expect(page.locator('app-tab-tmc-home')).toContainText('陈思远');
  await expect(payment).toHaveCount(0);
  const name = page.getByText('当前账号已切换为陈思远，李雨桐的订单请登录该账号查看');
  await expect(name).toBeVisible();
  await expect(name).toBeHidden();
  await page.reload();
  await expect(page.locator('app-tab-tmc-home')).toContainText('陈思远');
  await expect(name).toHaveCount(0);

  await other.goto('/#/account-setting');
  await other.getByRole('button', { name: '退出登录' }).click();
  await expect(page).toHaveURL(/login$/);
  await other.goto('/?ticket=staff');
  await expect(page.locator('app-tab-tmc-home')).toContainText('李雨桐');
  await expect(page.locator('ion-toast')).toHaveCount(0); // nobody's place is taken
});

test('an order is answered before its tab starts anew for another user', async ({
  page,
  context,
  replies,
  requests,
}) => {
  const method = 'TmcApiBookUrl-Train-Book';
  await login(page, 'staff');
  await page.goto('/#/tmc-train-search');
  await page.getByRole('button', { name: '查询车票' }).click();
  await page.locator('app-tmc-train-list .ui-day', { hasText: '明天' }).click();
  const train = page.locator('app-train-list-item', { hasText: /二等座：(有|\d)/ }).first();
  await train.locator('.head').click();
  await train.locator('app-seat-line', { hasText: '二等座' }).locator('ion-button').click();
  await page.getByRole('button', { name: '确 定' }).last().click();
  await replies.set(method, { Status: false, Message: '余票不足', delay: 3000 });
  await page.getByRole('button', { name: '提交订单' }).last().click();
  await expect.poll(() => requests(method)).toHaveLength(1);
  const other = await context.newPage();
  await other.goto('/?ticket=booker');
  await expect(other.locator('app-tab-tmc-home')).toContainText('陈思远');
  await page.locator('ion-alert', { hasText: '余票不足' }).getByText('确定').click();
  await expect(page.locator('app-tab-tmc-home')).toContainText('陈思远');
});

test('a page that the browser kept for the way back belongs to who is logged in now', async ({
  page,
}) => {
  await page.goto('/?ticket=staff#/tmc-flight-search');
  await expect(page.getByText('查询航班')).toBeVisible();
  await page.evaluate(() => {
    localStorage.setItem('ticket', '"booker"'); // by a link that took this page's place
    localStorage.setItem('user', '{"id":"8"}');
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await expect(page.locator('app-tab-tmc-home')).toContainText('陈思远');
});

test('the customer whom an agent chooses on another tab is the one of this tab, too', async ({
  page,
  context,
}) => {
  await login(page, 'agent');
  await page.goto('/#/tmc-flight-search');
  await expect(page.locator('app-tmc-flight-search')).toContainText('查询航班');
  const other = await context.newPage();
  await other.goto('/#/tmc-switch-company');
  await expect(other.getByRole('searchbox')).toBeVisible();
  await page.goto('/?ticket=agent.renewed#/tmc-flight-search');
  await expect(page.locator('app-tmc-flight-search')).toContainText('查询航班');
  await other.getByRole('searchbox').fill('杭州');
  await other.locator('app-tmc-switch-company ion-item').first().click();
  await other.getByText('总部').click();
  await expect(other.locator('app-tab-tmc-home')).toContainText('杭州');
  await expect(page).toHaveURL(/tab-tmc-home$/); // what was begun there was for the former customer
  expect(await page.evaluate(() => localStorage.getItem('ticket'))).toBe('"agent.renewed"');
  await expect(page.locator('ion-toast')).toContainText('客户已切换');
  await expect(page.locator('app-tab-tmc-home')).toContainText(/HI～杭州.*总部/);
  await page.reload();
  await expect(page.locator('app-tab-tmc-home')).toContainText(/HI～杭州.*总部/);
});
