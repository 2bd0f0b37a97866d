/*
 * Runs the helper against a played phone, or against the browser where none is played. `playPhone`
 * supplies the phone's state and records its calls, so a test can look at both the answer and the
 * plugin that gave it. The user agent table needs no phone.
 */
import { PluginHelper } from './plugin-helper';
import { playPhone } from './simulated/play-phone';

const iPhone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148';

// The pattern for iOS needs "(i" at the start of the bracket, so "(Macintosh" matches neither
// system. A desktop Linux agent counts as Android, as that pattern accepts either word.
test.each([
  [iPhone, { isAndroid: false, isIOS: true }],
  ['Mozilla/5.0 (Linux; Android 15; Pixel 9) Chrome/130', { isAndroid: true, isIOS: false }],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/130', { isAndroid: true, isIOS: false }],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', { isAndroid: false, isIOS: false }],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', { isAndroid: false, isIOS: false }],
])('%s', (agent, system) => {
  expect(PluginHelper.getPlatformByUA(agent)).toEqual(system);
});

test('the progress of a hash is told until the call settles, also when it fails', async () => {
  const phone = playPhone('android', { files: { 'a.zip': 'abc' } });
  const onProgress = vi.fn();
  const { hash } = await PluginHelper.Hcp.getHash({ path: 'a.zip', onProgress });
  expect(hash).toBe('900150983cd24fb0d6963f7d28e17f72');
  // A missing file fails in `disk.read`, before any progress is emitted, so this call adds nothing
  // to `onProgress`.
  await expect(PluginHelper.Hcp.getHash({ path: 'none', onProgress })).rejects.toThrow();
  // Both calls have settled, so a listener left behind would hear this event and add a second
  // entry.
  phone.emit('Hcp', 'hashprogressevent', { total: 1, loaded: 1 });
  expect(onProgress.mock.calls).toEqual([[{ total: 3, loaded: 3 }]]);
});

test('a window for the system opens in the phone’s own browser', async () => {
  const phone = playPhone('android');
  const url = 'https://example.com/';
  await PluginHelper.MyBrowser.showWebPage({ url, features: { target: '_system' } });
  await PluginHelper.MyBrowser.showWebPage({ url, features: { target: '_self' } });
  expect(phone.calls.map(({ plugin }) => plugin)).toEqual(['Browser', 'MyBrowser']);
});

test('files are found by plain paths, and deleted also by the addresses that plugins give', async () => {
  playPhone('android');
  const { Filesystem } = PluginHelper;
  // The two characters take six bytes in UTF-8, so the reading below also proves the decoding.
  const data = new TextEncoder().encode('行程').buffer;
  const { nativeFilePath = '' } = await Filesystem.writeFile({ data, filePath: 'trips/1.txt' });
  expect(nativeFilePath).toMatch(/^file:\/\/\/data\/.+\/trips\/1\.txt$/);
  expect(await Filesystem.readFile({ filePath: 'trips/1.txt' })).toEqual({ data: '行程' });
  expect(await Filesystem.readdir({ path: 'trips' })).toEqual([{ name: '1.txt' }]);
  expect(await Filesystem.deleteFile({ filePath: nativeFilePath })).toBe(true);
  expect(await Filesystem.deleteFile({ filePath: nativeFilePath })).toBe(false);
  // No folder entry was made, so the folder went with its last file.
  expect(await Filesystem.checkDir({ path: 'trips' })).toBe(false);
  await expect(Filesystem.readdir({ path: 'trips' })).rejects.toThrow();
});

test('in a browser the app’s own plugins answer harmlessly', async () => {
  const { AndroidPermission, Hcp, Zip } = PluginHelper;
  expect(PluginHelper.isWeb).toBe(true);
  expect(await Hcp.getHash({ path: 'a.zip' })).toEqual({ hash: '' });
  await expect(Zip.unzip({ zipFileName: 'a.zip', outputDirectory: 'a' })).rejects.toThrow();
  expect(await AndroidPermission.requestPermissions({ names: ['CAMERA'] })).toEqual([
    { CAMERA: true },
  ]);
  expect(await Hcp.getUUID()).toEqual(await Hcp.getUUID());
});
