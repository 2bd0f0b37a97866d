/*
 * Takes a staff member through the choice of flights: from the search to the fares, to the chosen
 * flights with their offers of cheaper ones, and on to the booking form. openFares brings each
 * test to the same fares, and the small locator functions name the screens that the tests move
 * between. Prices are read from the screen and compared later, so no amount is fixed here. The
 * flights are picked by position, so the tests depend on the order of the list.
 */
import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const cabins = (page: Page) => page.locator('app-tmc-flight-item-cabins');
const chosen = (page: Page) => page.locator('app-tmc-flight-selected-bookinfos');
const book = (page: Page) => cabins(page).locator('app-cabin-row ion-button');
const alert = (page: Page) => page.locator('ion-alert');

/** Finds flights and opens the fares of one that has a cheaper one nearby. */
async function openFares(page: Page, isRoundTrip = false) {
  await login(page, 'staff');
  await page.goto('/#/tmc-flight-search');
  const search = page.locator('app-tmc-flight-search');
  if (isRoundTrip) await search.locator('ion-segment-button', { hasText: '往返' }).click();
  await search.getByText('查询航班').click();
  await page.locator('app-flight-segment-item').nth(6).click();
}

test('a staff member chooses flights there and back', async ({ page }) => {
  await openFares(page, true);
  await expect(cabins(page).getByText('过滤差标')).toBeHidden();
  await cabins(page).getByText('行李及退改签详情').first().click();
  await expect(page.getByText('退改签详情', { exact: true })).toBeVisible();
  await page.goBack(); // closes the rules only
  await cabins(page).getByRole('tab', { name: '商务/头等' }).click();
  await expect(book(page).first()).toHaveText('不可预订');
  // The attribute is checked besides the words, so that the fare is also marked as disabled for
  // assistive technology.
  await expect(book(page).first()).toHaveAttribute('aria-disabled', 'true');
  await cabins(page).getByRole('tab', { name: '经济/超经' }).click();
  await shot(page, 'cabins');
  // Kept as shown, to be found again in the chosen flight; the cheaper price below is treated
  // likewise.
  const price = await cabins(page).locator('.ui-price').first().innerText();
  await book(page).first().dblclick();

  await expect(chosen(page).getByText('机票票价')).toContainText(price);
  await shot(page, 'chosen-flights');
  await chosen(page).getByText('更多低价航班').click();
  await alert(page).getByRole('button', { name: '确定' }).click(); // it uses other airports
  const cheaper = page.locator('app-select-flightsegment-cabin');
  const lower = await cheaper.locator('.ui-price').first().innerText();
  await shot(page, 'cheaper-flight');
  await cheaper.locator('app-cabin-row ion-button').first().dblclick();
  await expect(chosen(page).getByText('机票票价')).toContainText(lower);

  await chosen(page).getByText('下一步').click();
  // Only the way out is chosen so far, so going on asks about the return instead of opening the
  // form.
  await expect(alert(page)).toContainText('您尚未选择回程');
  await alert(page).getByRole('button', { name: '取消' }).click();
  await expect(alert(page)).toBeHidden();
  await chosen(page).getByText('选择回程').click();
  await expect(page).toHaveURL(/tmc-flight-list/);
  await page.goBack();
  await page.goBack(); // the fares of the way out cannot be booked for the way back
  await expect(page).toHaveURL(/tmc-flight-list$/);
  // Ionic keeps screens that one has left in the document, so the position has to be counted among
  // visible flights only.
  await page.locator('app-flight-segment-item:visible').nth(6).click();
  await book(page).first().click();
  // One price for each way. A return that replaced the way out would leave a single one.
  await expect(chosen(page).getByText('机票票价')).toHaveCount(2);
  await chosen(page).getByText('下一步').click();
  await expect(page).toHaveURL(/tmc-flight-book/);

  const documents = page.locator('app-traveller-document');
  await documents.last().getByRole('button', { name: '修改证件' }).click();
  await page.getByRole('radio', { name: '护照' }).click();
  await expect(documents.last()).toContainText('护照');
  await page.goBack();
  await chosen(page).getByText('重选').last().click();
  await page.locator('app-flight-segment-item:visible').nth(5).click();
  await book(page).first().click();
  await expect(chosen(page).getByText('机票票价')).toHaveCount(2);
  await chosen(page).getByText('下一步').click();
  // An array has to match all elements in order: the way out keeps the identity card, and the way
  // back keeps the passport although its flight was chosen anew.
  await expect(documents).toContainText(['身份证', '护照']);
});

test('a cheaper flight that cannot be had changes nothing', async ({ page, replies }) => {
  await openFares(page);
  await book(page).first().click();
  const price = await chosen(page).getByText('机票票价').innerText();
  // Each call is paired with the message it should lead to. For the details the app has words of
  // its own; for the policies it passes on what the backend said.
  const failures = [
    ['TmcApiFlightUrl-Home-Detail', '航班舱位未找到'],
    ['TmcApiFlightUrl-Home-Policy', '系统繁忙'],
  ] as const;
  for (const [method, message] of failures) {
    await replies.set(method, { Status: false, Message: '系统繁忙' });
    await chosen(page).getByText('更多低价航班').click();
    // The policies are needed only later: the offer opens first, its question is answered, and the
    // tap on a cabin fails.
    if (method.endsWith('Policy')) {
      await alert(page).getByRole('button', { name: '确定' }).click();
      await page.locator('app-select-flightsegment-cabin app-cabin-row ion-button').first().click();
    }
    await expect(alert(page)).toContainText(message);
    await alert(page).getByRole('button', { name: '确定' }).click();
    await expect(alert(page)).toBeHidden();
    // Without this, the first failure would still be in force in the second round and hide the one
    // under test.
    await replies.clear();
  }
  await expect(chosen(page).getByText('机票票价')).toHaveText(price);
  await chosen(page).getByRole('button', { name: '返回' }).click();
  // The fares still know their policies: the failed request for the other flight has not wiped
  // them.
  await expect(book(page).first()).toHaveText('违规预订');
});

test('nothing is booked while the policies cannot be had', async ({ page, replies }) => {
  // Set before the fares open, because the policies are asked for on the way there.
  await replies.set('TmcApiFlightUrl-Home-Policy', { Status: false, Message: '系统繁忙' });
  await openFares(page);
  await alert(page).getByRole('button', { name: '确定' }).click();
  // Without policies the button carries the plain label, so the refusal has to come from the tap
  // itself.
  await expect(book(page).first()).toHaveText('预订');
  await book(page).first().click();
  await expect(alert(page)).toContainText('差标获取失败');
  await alert(page).getByRole('button', { name: '确定' }).click();
  await expect(alert(page)).toBeHidden();
  await replies.clear();
  // The same tap on the same screen now works, so the policies are asked for again without a
  // reload.
  await book(page).first().click();
  await expect(chosen(page).getByText('机票票价')).toBeVisible();
});
