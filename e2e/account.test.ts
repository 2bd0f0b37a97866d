/*
 * Drives the account screens in a browser: password, mobile number, settings, avatar and personal
 * details. A test logs in as a prepared user, bends single backend answers with replies where it
 * needs to, acts through visible labels, and then reads from requests what was really sent. Checks
 * on the number of calls matter as much as those on the screen, since they show that a double tap
 * or a refused form sent nothing extra.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, login, openLogin, test, typeAccount } from './support';

const textbox = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Closes the message that says so. */
async function confirmed(page: Page, text: string): Promise<void> {
  await expect(page.getByRole('alertdialog')).toContainText(text);
  // The screen beneath may have a button of the same name; the dialog's comes last.
  await button(page, '确定').last().click();
  // Waiting until it has gone keeps the next call from reading this message instead of its own.
  await expect(page.getByRole('alertdialog')).toBeHidden();
}

/**
 * Both fields get the same text unless a different repetition is passed in to provoke a mismatch.
 */
async function typePassword(page: Page, password: string, again = password): Promise<void> {
  await textbox(page, '新密码').fill(password);
  await textbox(page, '确认密码').fill(again);
}

test('a forced change of the password opens until it is done', async ({ page, requests }) => {
  await openLogin(page, '/?IsForceModifyPassword=true');
  await typeAccount(page, 'staff');
  await logIn(page);

  const screen = page.locator('ion-modal app-account-password');
  await textbox(page, '新密码').fill('left');
  await expect(screen.getByText('原密码')).toHaveCount(0);
  await screen.getByRole('button', { name: '返回' }).click();
  // The screen is still there, but the text typed before is gone: leaving only opened it afresh.
  await expect(textbox(page, '新密码')).toHaveValue('');

  await typePassword(page, 'Winter2024');
  await button(page, '确认修改').click();
  await confirmed(page, '密码修改成功');
  await expect(screen).toHaveCount(0);
  await expect(page).toHaveURL(/tab-tmc-home/);
  const [change] = await requests('ApiPasswordUrl-Password-Modify');
  // No old password is sent, in line with the missing field above.
  expect(change!.data).toEqual({ NewPassword: 'Winter2024', SurePassword: 'Winter2024' });
});

test('a forced binding ends with the number bound', async ({ page, replies }) => {
  // With no number on record and the action already at 'bind', the screen starts with the new
  // number and has no old one to prove.
  const Data = { Mobile: '', IsActiveMobile: false, Action: 'bind' };
  await replies.set('ApiPasswordUrl-Mobile-Load', { Data });
  await login(page, 'staff');
  await page.goto('/?IsForceBindMobile=true');
  const screen = page.locator('ion-modal app-account-mobile');
  await textbox(page, '手机号').fill('13900001234');
  await button(page, '获取验证码').click();
  await expect(screen.getByText('60 s')).toBeVisible();
  await textbox(page, '短信验证码').fill('001234');
  await button(page, '完成').click();
  await confirmed(page, '操作成功');
  await expect(screen).toHaveCount(0);
});

test('a password is changed with the old one, once for two taps', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'staff');
  await page.goto('/#/account-security');
  await page.getByText('登录密码').click();
  const change = button(page, '确认修改');
  // Three attempts fail in turn, each for one reason: the repetition differs, there is no capital
  // letter, the old password is wrong.
  await typePassword(page, 'short', 'other');
  await change.click();
  await confirmed(page, '两次输入的密码不一致');
  await typePassword(page, 'winter2024');
  await change.click();
  await confirmed(page, '必须包含大小写字母!');
  await typePassword(page, 'Winter2024');
  await textbox(page, '原密码').fill('wrong');
  await change.click();
  await confirmed(page, '原密码不正确');

  // The slow answer keeps the first request open while the second tap of the double click arrives.
  await replies.set('ApiPasswordUrl-Password-Modify', { delay: 300 });
  await textbox(page, '原密码').fill('Travel123');
  await change.dblclick();
  await confirmed(page, '密码修改成功');
  await expect(page).toHaveURL(/account-security$/);
  // One call for the wrong old password and one for the double tap. The first two attempts were
  // stopped before anything was sent.
  expect(await requests('ApiPasswordUrl-Password-Modify')).toHaveLength(2);
});

test('a verified number is proved before another takes its place', async ({ page, requests }) => {
  await login(page, 'staff');
  await page.goto('/#/member-detail');
  await expect(page.getByText('13800000001')).toBeVisible();
  await page.goto('/#/account-security');
  await page.getByText('绑定手机').click();
  await expect(page.getByText('+86 13800000001')).toBeVisible();
  // While the current number is only shown, there is no field for a code; it comes with the wish
  // to change the number.
  await expect(textbox(page, '短信验证码')).toHaveCount(0);
  await button(page, '更换手机号').click();

  await button(page, '获取验证码').click();
  await textbox(page, '短信验证码').fill('000001');
  await button(page, '确定').click();
  // The empty number field marks the second step: the old number is proved and a new one can be
  // typed.
  await expect(textbox(page, '手机号')).toHaveValue('');

  await textbox(page, '手机号').fill('13800000002');
  await textbox(page, '短信验证码').fill('000002');
  // No button is tapped here. Filling in the code and leaving its field is enough to send the
  // binding, which is refused.
  await textbox(page, '短信验证码').blur();
  await confirmed(page, '该手机号已绑定其他账号');
  await textbox(page, '手机号').fill('13900001234');
  await button(page, '获取验证码').click();
  await textbox(page, '短信验证码').fill('001234');
  await button(page, '完成').click();
  await confirmed(page, '操作成功');
  await expect(page).toHaveURL(/account-security$/);
  await expect(page.getByText('13900001234')).toBeVisible();
  const actions = await requests('ApiPasswordUrl-Mobile-Action');
  // 'valid' proves the old number, the first 'bind' is the refused one for 13800000002, and the
  // second binds 13900001234.
  expect(actions.map(({ data }) => (data as { Action: string }).Action)).toEqual([
    'valid',
    'bind',
    'bind',
  ]);
  // This screen showed the old number at the start, so it must not go on showing what it loaded
  // then.
  await page.goto('/#/member-detail');
  await expect(page.getByText('13900001234')).toBeVisible();
});

test('the settings change language and look, and end the login', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/?style=en#/account-setting_en');
  await page.getByText('Mode').click();
  await expect(page.locator('html')).toHaveClass(/dark/);
  await page.getByText('Language').click();
  await button(page, '中文').click();
  await expect(page.getByText('账号与安全')).toBeVisible();
  // The end anchor matters: it rules out the English route, which ends in _en.
  await expect(page).toHaveURL(/account-setting$/);
  await expect(page.getByText('夜间模式')).toHaveCount(0);
  await page.getByText('语言设置').click(); // the way back to English
  // Cancelling keeps the language Chinese, on which the labels below depend.
  await button(page, '取消').click();
  await page.goto('/#/tabs/tab-tmc-my');
  await button(page, '设置').click();
  await button(page, '退出登录').click();
  await expect(page).toHaveURL(/login$/);
});

test('the my tab leads to orders and shows the avatar', async ({ page, requests }) => {
  await login(page, 'staff');
  await page.goto('/#/tabs/tab-tmc-my');
  await expect(page.getByText('李雨桐')).toBeVisible();
  await page.getByRole('tab', { name: '首页' }).click();
  await expect(page).toHaveURL(/tab-tmc-home$/);
  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByText('我的邀请')).toBeHidden();
  await page.getByRole('button', { name: '头像' }).click();
  await page.locator('ion-modal img').first().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: '酒店' }).click();
  await expect(page).toHaveURL(/tmc-order-list\?tabId=3$/);
  // Neither the tab nor the way through it has asked for the count of messages.
  expect(await requests('ApiAccountUrl-Message-GetCount')).toEqual([]);
});

test('who has told nothing of himself yet begins with an empty form', async ({
  page,
  replies,
  requests,
}) => {
  await login(page, 'person');
  // Set after the login, so that only the form meets the missing record.
  await replies.set('ApiMemberUrl-Member-Get', { Data: null });
  await page.goto('/#/member-member');
  await textbox(page, '姓名').fill('林晓彤');
  await button(page, '保存').click();
  await confirmed(page, '保存成功');
  const [saved] = await requests('ApiMemberUrl-Member-Save');
  // The reply held no account, so the Id has to come from elsewhere than the loaded record.
  expect(saved!.data).toMatchObject({ Nickname: '林晓彤', Account: { Id: '10004' } });
});

test.describe('with a network that fails', () => {
  test.use({ noise: /status of 503/ });

  test('an avatar that could not be sent is sent once more', async ({
    page,
    replies,
    requests,
  }) => {
    const method = 'ApiMemberUrl-Home-UploadHeadImage';
    await login(page, 'staff');
    await page.goto('/#/member-detail');
    await page.getByText('头像').click();
    // The wait begins before the tap that opens the chooser, or the event could be missed; it is
    // awaited only afterwards.
    const picked = page.waitForEvent('filechooser');
    await button(page, '相册').click();
    // A screenshot is a real PNG, so no picture has to be kept beside the tests.
    const buffer = await page.screenshot();
    await (await picked).setFiles({ name: 'a.png', mimeType: 'image/png', buffer });

    // Only the first upload fails; the next one gets the usual answer.
    await replies.set(method, { httpStatus: 503, times: 1 });
    await button(page, '完成').click();
    await button(page, '确定').click(); // the reason
    await button(page, '完成').click();
    await expect(page.locator('app-img-picker')).toHaveCount(0);
    // The failed upload and its repetition. The picture was not picked again in between.
    expect(await requests(method)).toHaveLength(2);
  });
});
