import type { Page } from '@playwright/test';
import { expect, passSlideCheck, test } from './support';

const password = 'Travel123';

/** The real screen, with the consent given that it asks for first. */
async function openLogin(page: Page, address = '/'): Promise<void> {
  await page.goto(address);
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page.getByText('欢迎您使用')).toBeHidden();
}

async function typeAccount(page: Page, name: string, text = password): Promise<void> {
  await page.getByRole('textbox', { name: '账号' }).fill(name);
  await page.getByRole('textbox', { name: '密码' }).fill(text);
}

const logIn = (page: Page) => page.getByRole('button', { name: '登录', exact: true }).click();

const byCode = (page: Page) => page.locator('ion-segment-button[value=mobile]').click();

test('nobody logs in without consent', async ({ page, requests }) => {
  await page.goto('/');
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
  await page.getByRole('textbox', { name: '验证码' }).fill('345670');
  await logIn(page);
  await expect(page.getByText('验证码错误或已失效')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('textbox', { name: '验证码' }).fill('345678');
  await logIn(page);
  await expect(page).toHaveURL(/tab-public-home$/);
  expect(await requests('ApiRegisterUrl-Home-RegisterMobile')).toHaveLength(2);
});

test('a phone is bound once and then logs in by itself', async ({ page }) => {
  await openLogin(page, '/?phone=android');
  await typeAccount(page, 'staff');
  await logIn(page);
  await expect(page).toHaveURL(/account-bind/);
  await page.getByRole('button', { name: '发送验证码' }).click();
  await page.getByRole('textbox', { name: '短信验证码' }).fill('000001');
  await page.getByRole('button', { name: '下一步' }).click();
  await expect(page).toHaveURL(/tab-tmc-home$/);

  await page.evaluate(() => localStorage.removeItem('ticket'));
  await page.goto('/');
  await expect(page).toHaveURL(/tab-tmc-home$/);
});
