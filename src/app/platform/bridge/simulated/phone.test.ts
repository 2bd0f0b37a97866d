/*
 * Checks that calls which break the rules of the bridge reject and are also reported, even though
 * each caller catches the rejection.
 */
import { PluginHelper } from '../plugin-helper';
import { playPhone } from './play-phone';

const plugins = () => PluginHelper.bridge.plugins;

test.each<[string, () => Promise<unknown>]>([
  ['a function in a call', () => plugins().Wechat.share({ done: () => undefined })],
  ['bytes in a call', () => plugins().Wechat.share({ picture: new Uint8Array(2) })],
  [
    'an answer that is no record',
    () => plugins().Zip.unzip({ zipFileName: '', outputDirectory: '' }),
  ],
  ['a plugin that is waited for', async () => plugins().Wechat],
])('%s fails for everybody to see', async (_, call) => {
  const reported = vi.fn();
  vi.stubGlobal('reportError', reported);
  // The set outcome is a number, so `carried` refuses it as the answer; the other rows never reach
  // it.
  playPhone('ios', { outcomes: { 'Zip.unzip': { value: 0 } } });
  await expect(call()).rejects.toThrow();
  vi.unstubAllGlobals();
  expect(reported).toHaveBeenCalledTimes(1);
});
