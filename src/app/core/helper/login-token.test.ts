import { PluginHelper } from '~/platform/bridge/plugin-helper';
import type { PhonePlugins } from '~/platform/bridge/phone-bridge';
import { loginToken } from './login-token';
import { getStorage, setStorage } from './storage';

const plain = () => localStorage.getItem('logintoken');
const bridge = PluginHelper.bridge;
beforeEach(() => localStorage.clear()); // other tests may have left something
afterEach(() => {
  PluginHelper.bridge = bridge;
  loginToken.value = undefined;
  localStorage.clear();
});

it('the installed app moves the login token out of plain sight, once', async () => {
  const safe = new Map<string, string>();
  const SecureStorage: PhonePlugins['SecureStorage'] = {
    get: async ({ key }) => (safe.has(key) ? { value: safe.get(key)! } : Promise.reject('none')),
    set: async ({ key, value }) => safe.set(key, value),
    remove: async ({ key }) => safe.delete(key),
  };
  const plugins = { SecureStorage } as PhonePlugins;
  PluginHelper.bridge = { ...bridge, isNativePlatform: () => true, plugins };
  localStorage.setItem('logintoken', '"old"');
  await loginToken.load();
  expect([getStorage('loginToken'), plain()]).toEqual(['old', null]);

  setStorage('loginToken', 'new');
  loginToken.value = undefined;
  await loginToken.load(); // the next start
  expect([getStorage('loginToken'), plain()]).toEqual(['new', null]);
  setStorage('loginToken', null);
  expect([getStorage('loginToken'), safe.size]).toEqual([undefined, 0]);
});

it('a browser keeps the login token for this run only', async () => {
  setStorage('loginToken', 'a');
  expect([getStorage('loginToken'), plain()]).toEqual(['a', null]);
});
