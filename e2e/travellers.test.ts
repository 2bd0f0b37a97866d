import type { Page } from '@playwright/test';
import { expect, login, shot, test } from './support';

const confirm = (page: Page, text = '确 认') => page.getByRole('button', { name: text }).last();
const answer = (page: Page, text: string) =>
  page.locator('ion-alert').getByRole('button', { name: text, exact: true }).click();

test('a booker adds travellers one by one, the last with a document typed in place', async ({
  page,
}) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('+ 添加出行人').click();
  const picker = page.locator('app-tmc-select-passenger');

  await picker.getByText('张明轩').dblclick();
  await picker.getByRole('radio', { name: '护照' }).click();
  await expect(picker.getByText('ZHANGMINGXUAN')).toBeVisible();
  await shot(page, 'traveller-document');
  await confirm(page).click();
  await answer(page, '继续添加');
  await expect(picker.getByText('已选')).toContainText('1');

  await picker.getByRole('searchbox').fill('杨子');
  await expect(picker.getByText('张明轩')).toBeHidden();
  await picker.getByText('非白名单').click();
  await confirm(page).click();
  await expect(picker.getByText('请输入证件号码')).toBeVisible();
  await expect(picker.getByRole('textbox', { name: '姓名' })).toBeFocused(); // the first that is missing
  await picker.getByRole('textbox', { name: '姓名' }).fill('杨子墨');
  await picker.getByRole('textbox', { name: '证件号码' }).fill('110105194912310021');
  await expect(picker.getByText('请填写正确的18位身份证号码')).toBeVisible();
  await picker.getByRole('textbox', { name: '证件号码' }).fill('11010519491231002x');
  await picker.getByRole('textbox', { name: '手机号' }).fill('13900000103');
  await confirm(page).click();
  await answer(page, '确定');
  await answer(page, '完成');

  await expect(page).toHaveURL(/tmc-flight-search$/);
  await expect(page.locator('app-tmc-flight-search')).toContainText('ZHANG/MINGXUAN');
  await expect(page.locator('app-tmc-flight-search')).toContainText('杨子墨');
});

test('whose a passport is that was typed on the row of a colleague, only the user can tell', async ({
  page,
}) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('+ 添加出行人').click();
  const picker = page.locator('app-tmc-select-passenger');
  const wheel = page.locator('app-date-wheel').last();
  const typePassport = async (surname: string, givenname: string, number: string) => {
    await expect(picker.getByRole('radio')).toHaveCount(0);
    await picker.getByText('黄雅婷').click();
    await picker.getByText('此人其他证件').click();
    await picker.locator('ion-select').click();
    await page.getByRole('radio', { name: '护照' }).click();
    await picker.getByText('英', { exact: true }).click();
    await picker.getByRole('textbox', { name: '姓（拼音）' }).fill(surname);
    await picker.getByRole('textbox', { name: '名（拼音）' }).fill(givenname);
    await picker.getByRole('radio', { name: '女' }).click();
    await picker.getByRole('textbox', { name: '证件号码' }).fill(number);
    await picker.getByRole('textbox', { name: '手机号' }).fill('13900000103');
    await picker.getByRole('button', { name: '证件有效期' }).click();
    await wheel.getByText(`${new Date().getFullYear() + 1}`).click();
    await wheel.getByText('确定').click();
    await picker.getByRole('button', { name: '出生日期' }).click();
    await wheel.getByText('确定').click();
    await confirm(page).click();
    await answer(page, '确定');
  };
  await picker.getByText('黄雅婷').click();
  await picker.getByRole('radio', { name: '身份证' }).click();
  await confirm(page).click();
  await answer(page, '继续添加');

  await typePassport('HE', 'YUTONG', 'E1234567');
  await answer(page, '另一位旅客');
  await answer(page, '继续添加');
  await expect(picker.getByText('已选')).toContainText('2');
  await typePassport('WONG', 'NGATING', 'E7654321');
  await expect(page.getByText('WONG/NGATING与黄雅婷是同一人吗？')).toBeVisible();
  await answer(page, '是同一人');
  await answer(page, '完成');
  const travellers = page.locator('app-tmc-flight-search');
  await expect(travellers).toContainText('HEYUTONG');
  await expect(travellers).toContainText('WONGNGATING');
  await expect(travellers).not.toContainText('黄雅婷');
});

test('a booker ticks three travellers, one of them with a new document', async ({
  page,
  replies,
}) => {
  const settings = await (await page.request.get('/Home/Setting')).json();
  await replies.set('Home-Setting', { Data: { ...settings.Data, Style: 'qlv' } });
  await replies.set('ApiMemberUrl-Passenger-List', { Data: [{ Id: '1', Name: '无证件' }] });
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByRole('button', { name: '添加乘客' }).click();
  const picker = page.locator('app-tmc-select-passenger_qlv');
  const card = (name: string) => picker.locator('.ui-card', { hasText: name });

  await picker.getByRole('heading', { name: '李雨桐' }).click();
  await picker.getByRole('heading', { name: '周小北' }).click(); // has no document
  await answer(page, '确定');
  await card('周小北').getByText('添加其他证件').dblclick();
  const form = page.locator('app-member-credential-management');
  await confirm(page, '保存').click();
  const name = form.getByRole('textbox', { name: '姓名' });
  await expect(name).toBeFocused();
  await expect(name).toHaveAccessibleDescription('请输入姓名');
  await name.fill('周小北');
  await form.getByRole('textbox', { name: '证件号码' }).fill('11010519491231002X');
  await confirm(page, '保存').click();
  await answer(page, '确定');

  await expect(form).toHaveCount(0);
  await expect(card('周小北')).toContainText('身份证');
  await picker.getByRole('checkbox', { name: '周小北' }).click();
  await picker.getByRole('searchbox').fill('刘思');
  await expect(card('李雨桐')).toBeHidden();
  await picker.getByRole('checkbox', { name: '刘思涵' }).click();
  await picker.locator('ion-segment-button', { hasText: '非公司员工' }).click();
  await picker.getByRole('checkbox', { name: '无证件' }).click();
  await answer(page, '确定');
  await picker.getByText('已选择3人').click();
  await shot(page, 'travellers-ticked');
  await page.goBack(); // closes the sheet only
  await expect(page.locator('app-pending-sheet')).toBeHidden();

  await page.goBack();
  await expect(page.getByText('修改尚未保存，是否确定离开？')).toBeVisible();
  await answer(page, '取消');
  await confirm(page).dblclick();
  await answer(page, '完成');
  await expect(page).toHaveURL(/tmc-flight-search_qlv$/);
  await expect(page.locator('app-tmc-flight-search_qlv ion-badge')).toHaveText('3');
});

test('a document added over the flights leaves the user his place', async ({ page }) => {
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  await page.getByText('查询航班').click();
  await page.locator('app-tmc-flight-list').getByRole('button', { name: '出行人' }).click();
  const picker = page.locator('app-select-flight-passenger');
  const add = picker.locator('.ui-card', { hasText: '李雨桐' }).getByText('添加其他证件');
  await add.click();
  const form = page.locator('app-member-credential-management');
  await expect(form.getByRole('textbox', { name: '证件号码' })).toBeVisible();
  await page.goBack();
  await expect(form).toHaveCount(0);
  await expect(add).toBeVisible();
  await page.goBack();
  await expect(picker).toHaveCount(0);
  await expect(page).toHaveURL(/tmc-flight-list$/);
  await expect(page.locator('app-tmc-flight-list app-flight-segment-item')).not.toHaveCount(0);
});

test('who books only for himself finds nobody else', async ({ page }) => {
  await login(page, 'staff');
  await page.goto('/#/tmc-select-passenger?forType=1');
  const picker = page.locator('app-tmc-select-passenger');
  await picker.getByText('李雨桐').click();
  await expect(picker.getByRole('radio')).toHaveCount(2);
  await expect(picker.getByText('此人其他证件')).toBeHidden();
});

test('a user keeps his documents', async ({ page, replies }) => {
  await login(page, 'staff');
  await page.goto('/#/member-credential-list');
  const list = page.locator('app-member-credential-list');
  await expect(list.getByRole('heading')).toHaveText(['李雨桐']);
  await list.getByRole('button', { name: '其他证件' }).click();
  const edits = list.getByRole('button', { name: '编辑' });
  await expect(edits).not.toHaveCount(1);
  await edits.last().click();

  const form = page.locator('app-member-credential-management');
  await form.getByText('国籍/地区').dblclick();
  await page.getByText('日本--JP').click();
  await expect(form.getByText('日本(JP)')).toBeVisible();
  await page.goBack();
  await answer(page, '取消');
  await replies.set('TmcApiHomeUrl-Credentials-Modify', {
    Status: false,
    Message: '系统繁忙',
    times: 1,
  });
  await confirm(page, '修改信息').click();
  await answer(page, '确定');
  await expect(page.getByText('系统繁忙')).toBeVisible();
  await answer(page, '确定');
  await confirm(page, '修改信息').click();
  await answer(page, '确定');

  await expect(form).toHaveCount(0);
  await list.getByRole('button', { name: '删除' }).last().click();
  await answer(page, '确定');
  await expect(list.getByRole('heading')).toHaveText(['李雨桐']);
});

test('an individual user takes five along at most, each told apart without an id', async ({
  page,
  replies,
  requests,
}) => {
  const kept = Array.from({ length: 6 }, (_, i) => ({
    Id: '0',
    Name: `旅客${'一二三四五六'[i]}`,
    Number: `N${i}`,
    CredentialsType: 1,
  }));
  await replies.set('ApiMemberUrl-Passenger-List', { Data: kept });
  await login(page, 'person');
  await page.goto('/#/public-flight-freq-passenger-list');
  const list = page.locator('app-public-flight-freq-passenger-list');
  const ticked = list.getByRole('checkbox', { checked: true });
  await list.getByText('旅客一').click();
  await expect(ticked).toHaveCount(1);
  for (const { Name } of kept.slice(1, 5)) await list.getByText(Name).click();
  await expect(ticked).toHaveCount(5);
  await list.getByText('新 增').click();
  const form = page.locator('app-public-flight-freq-passenger-add');
  await form.getByRole('textbox', { name: '姓名' }).fill(' 王 秀英');
  await form.getByRole('textbox', { name: '证件号码' }).fill('110105194912310021');
  await expect(form.getByText('请填写正确的18位身份证号码')).toBeVisible();
  await shot(page, 'traveller-mistyped');
  await form.getByRole('textbox', { name: '证件号码' }).fill('110105 19491231 002x');
  await expect(form.getByText('请填写正确的18位身份证号码')).toBeHidden();
  await form.getByRole('textbox', { name: '联系号码' }).fill('13900000103');
  await expect(form).toContainText('1949-12-31');
  await expect(form.getByRole('radio', { name: '女' })).toBeChecked();
  await shot(page, 'traveller-new');
  await form.getByText('请阅读并同意').click();
  await form.getByText('完成').click();
  await expect(page.getByText('人数不能超过5人')).toBeVisible();
  await answer(page, '确定');
  await expect(ticked).toHaveCount(5);
  await list.getByText('确 定').click();
  await expect(list).toBeHidden();
  expect((await requests('ApiMemberUrl-Passenger-Add'))[0].data).toMatchObject({
    Surname: '王',
    Givenname: '秀英',
    Number: '11010519491231002X',
    Gender: 'F',
  });
});

test('a corrected name reaches the booking of who is already chosen', async ({ page, replies }) => {
  const settings = await (await page.request.get('/Home/Setting')).json();
  await replies.set('Home-Setting', { Data: { ...settings.Data, Style: 'qlv' } });
  await login(page, 'booker');
  await page.goto('/#/tmc-flight-search');
  const picker = page.locator('app-tmc-select-passenger_qlv');
  const openOutsiders = async () => {
    await page.getByRole('button', { name: '添加乘客' }).click();
    await picker.locator('ion-segment-button', { hasText: '非公司员工' }).click();
  };
  await openOutsiders();
  await picker.getByRole('heading', { name: '吴浩然' }).click();
  await confirm(page).click();
  await answer(page, '完成');

  await openOutsiders();
  const card = picker.locator('.ui-card', { hasText: '吴浩然' });
  await expect(card.getByRole('checkbox')).toBeChecked();
  await card.getByRole('button', { name: '编辑' }).click();
  const form = page.locator('app-member-credential-management');
  await form.getByRole('textbox', { name: '姓名' }).fill('吴昊然');
  await confirm(page, '修改信息').click();
  await answer(page, '确定');
  await expect(picker.getByRole('heading', { name: '吴昊然' })).toBeVisible();
  await page.goBack();
  await openOutsiders();
  await picker.getByText('已选择1人').click();
  await expect(page.locator('app-pending-sheet')).toContainText('吴昊然');
});
