import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { AppFiles } from './app-files';
import { Bundles } from './bundles';

const page = (version: string) => `https://localhost/files/update/www_${version}/www/index.html`;
const bundle = (version: string) => `update/www_${version}/www/index.html`;

const bundles = (saved: string) => Object.assign(new Bundles(new AppFiles()), { saved });

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

test('tidying spares what runs, what opens next and a package still to be installed', async () => {
  const kept = [bundle('1_0_2'), bundle('1_0_3'), 'update/1_1_0.apk'];
  const old = [bundle('1_0_1'), 'update/1_0_0.apk', 'update/update.zip'];
  const files = Object.fromEntries([...kept, ...old].map((file) => [file, '']));
  const phone = playPhone('android', { files, page: page('1_0_2') });
  await bundles('1.0.3').tidy();
  expect(Object.keys(phone.state.files)).toEqual(kept);
});

test('the saved bundle is opened once in a run', async () => {
  const phone = playPhone('ios', {
    files: { [bundle('1_0_2')]: '<html>' },
    savedPage: 'elsewhere',
  });
  expect(await bundles('1.0.2').openSaved()).toBe(true);
  expect(await bundles('1.0.2').openSaved()).toBe(false);
  expect(phone.state.page).toBe('elsewhere');
});

test.each([
  ['whose files are gone', {}],
  [
    'that a new package has moved elsewhere',
    { [bundle('1_0_2')]: '<base href="/before/update/www_1_0_2/www/index.html">' },
  ],
])('a saved bundle %s is forgotten', async (_, files) => {
  const phone = playPhone('ios', { savedPage: page('1_0_2'), files });
  const saved = bundles('1.0.2');
  expect(await saved.openSaved()).toBe(false);
  expect([saved.saved, phone.state.savedPage]).toEqual(['', '']);
});
