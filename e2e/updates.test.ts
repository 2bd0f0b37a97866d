import type { Page } from '@playwright/test';
import { versionRecord } from '../backend/version.methods';
import type { Phone, PhoneState } from '../src/app/platform/bridge/simulated/phone';
import type {} from '../src/app/platform/bridge/simulated/simulated-phone';
import { expect, test as base } from './support';

const test = base.extend<{ offer: (changes: object) => Promise<void> }>({
  /** What the version service answers from now on. */
  offer: async ({ replies, baseURL }, use) => {
    await use((changes) =>
      replies.set('ServiceVersionUrl-Home-Index', {
        Data: JSON.stringify(versionRecord(baseURL!, changes)),
      }),
    );
  },
});

/** The login screen has had its answer; its question would lie over that of the update. */
test.beforeEach(({ context }) =>
  context.addInitScript(() => localStorage.setItem('isreadprivacy', 'true')),
);

/** Reads the phone, which is missing for a moment whenever the app starts. */
async function readPhone(page: Page): Promise<Pick<Phone, 'state' | 'calls'>> {
  const read = async () => {
    const { state, calls } = await window.phone!;
    return { state, calls };
  };
  const phone = await page.evaluate(read).catch(() => undefined);
  return phone ?? readPhone(page);
}

const phoneState = async (page: Page) => (await readPhone(page)).state;

const callsOf = async (page: Page, method: string) =>
  (await readPhone(page)).calls.filter((call) => call.method === method);

/** Ends the app and starts it anew, on a phone that has changed meanwhile. */
async function restart(page: Page, changes: Partial<PhoneState> = {}): Promise<void> {
  const end = async (wanted: Partial<PhoneState>) => {
    if (document.readyState !== 'complete') await new Promise((done) => (onload = done));
    const phone = await window.phone!;
    phone.change(wanted);
    setTimeout(() => phone.restart());
    return true;
  };
  // An update may be about to open its own screens, which ends the page that is asked.
  while (!(await page.evaluate(end, changes).catch(() => false))) await page.waitForLoadState();
  await page.waitForEvent('load');
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const running = async (page: Page) => (await phoneState(page)).page;

for (const system of ['android', 'ios']) {
  test(`on ${system} an accepted update opens at once and at every later start`, async ({
    page,
    offer,
  }) => {
    await offer({ Version: '1.0.2', UpdateDescriptions: ['新的航班列表'] });
    await page.goto(`/?phone=${system}`);
    await expect(page.getByText('新的航班列表')).toBeVisible();
    await button(page, '更新').click();
    await expect.poll(() => running(page)).toContain('/update/www_1_0_2/www/index.html');
    const { files, page: address } = await phoneState(page);
    const html = files['update/www_1_0_2/www/index.html'];
    expect(html).toContain(`<base href="${new URL(address).pathname}">`);
    expect(Object.keys(files).filter((file) => file.endsWith('.zip'))).toEqual([]);

    await restart(page);
    await expect.poll(() => running(page)).toBe(address);
  });
}

test('an update keeps its screens at the root, where a phone loads them anew', async ({ page }) => {
  const folder = '/_capacitor_file_/files/update/www_1_0_2/www/';
  await page.route(`**${folder}**`, (route) =>
    route.continue({ url: route.request().url().replace(folder, '/') }),
  );
  await page.route('/?phone=android', async (route) => {
    const html = await (await route.fetch()).text();
    const body = html.replace('base href="/"', `base href="${folder}index.html"`);
    await route.fulfill({ body, contentType: 'text/html' });
  });
  await page.goto('/?phone=android');
  await expect(page.locator('app-login')).toBeVisible();
  await expect(page).toHaveURL('/login');
});

test('a declined update leaves the running screens alone', async ({ page, offer }) => {
  await offer({ Version: '1.0.2' });
  await page.goto('/?phone=android');
  await button(page, '忽略').click();
  await expect.poll(async () => (await phoneState(page)).savedPage).toContain('www_1_0_2');
  expect(await running(page)).toBe('');
  await restart(page);
  await expect.poll(() => running(page)).toContain('www_1_0_2');
});

test.describe('a failed update leaves the app as it was, and hinders no later one', () => {
  test.use({ noise: /update|download|ERR_/i });
  const failures: [string, object, Partial<PhoneState>][] = [
    ['damaged archive', { DownloadUrl: '/updates/broken.zip' }, {}],
    ['cut-off download', { DownloadUrl: '/updates/cut-off.zip' }, {}],
    ['full disk', {}, { freeBytes: 100 }],
    ['half unpacked', {}, { outcomes: { 'Zip.unzip': { error: 'No space left on device' } } }],
  ];
  for (const [name, changes, phone] of failures) {
    test(name, async ({ page, offer }) => {
      await page.goto('/?phone=android');
      await offer({ Version: '1.0.2', Ignore: false, ...changes });
      await restart(page, phone);
      await expect(page.getByText('更新失败')).toBeVisible();
      await expect(page.locator('app-update-comp')).toBeHidden();
      await restart(page);
      await expect(page.getByText('更新失败')).toBeVisible();
      expect(await phoneState(page)).toMatchObject({ page: '', savedPage: '' });

      await offer({ Version: '1.0.2', Ignore: false });
      await restart(page, { freeBytes: 1e9, outcomes: {} });
      await expect.poll(() => running(page)).toContain('www_1_0_2');
    });
  }
});

test('a new package from the store runs its own screens', async ({ page, offer }) => {
  await offer({ Version: '1.0.2', Ignore: false });
  await page.goto('/?phone=android');
  await expect.poll(() => running(page)).toContain('www_1_0_2');
  await restart(page, { version: '1.1.0' });
  await expect.poll(async () => (await phoneState(page)).savedPage).toBe('');
  await expect
    .poll(async () => Object.keys((await phoneState(page)).files))
    .not.toContain('update/www_1_0_2/www/index.html');
  expect(await running(page)).toBe('');
});

test('a package update ends at the installer, or ends the app', async ({ page, offer }) => {
  await offer({ Version: '1.1.0', Ignore: false });
  await page.goto('/?phone=android');
  await button(page, '更新').click();
  await expect(page.getByText('App 下载完毕，立即安装更新？')).toBeVisible();
  await button(page, '确定').click();
  await expect
    .poll(() => callsOf(page, 'openAPK'))
    .toMatchObject([{ options: { apkFilePath: expect.stringMatching(/update\/1_1_0\.apk$/) } }]);

  await restart(page);
  await button(page, '忽略').click();
  await expect.poll(() => callsOf(page, 'exitApp')).toHaveLength(1);
});
