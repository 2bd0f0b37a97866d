import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import type { OnProgress, StoredFile } from '../own-plugins';
import type { PhonePlugins } from '../phone-bridge';
import type { Phone } from './phone';
import { unzip } from './unzip';

type Operations<P> = {
  [M in keyof P as M extends 'addListener' | 'removeAllListeners' ? never : M]?: P[M];
};

/** What the phone itself does when the app calls a plugin. */
export type Native = { [P in keyof PhonePlugins]: Operations<PhonePlugins[P]> };

const nothing = async () => undefined;

export function nativePlugins(phone: Phone): Native {
  const { state, disk } = phone;
  const pushToken = async () => ({ token: state.pushToken });
  const right = () => (state.grants ? 'granted' : 'denied');

  async function download(url: string, path: string, onProgress: OnProgress): Promise<StoredFile> {
    if (!state.online) throw new Error('The Internet connection appears to be offline.');
    const response = await fetch(url);
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    const total = Number(response.headers.get('content-length'));
    const chunks: Uint8Array<ArrayBuffer>[] = [];
    let loaded = 0;
    for (const reader = response.body!.getReader(); ;) {
      const { done, value } = await reader.read();
      if (done) break;
      chunks.push(value);
      loaded += value.length;
      onProgress({ total, loaded });
    }
    disk.write(path, new Uint8Array(await new Blob(chunks).arrayBuffer()));
    return { total: loaded, loaded, nativeFilePath: disk.address(path) };
  }

  return {
    Hcp: {
      async getHash({ path }) {
        const bytes = disk.read(path);
        phone.emit('Hcp', 'hashprogressevent', { total: bytes.length, loaded: bytes.length });
        return { hash: bytesToHex(md5(bytes)) };
      },
      saveHcpPath: async ({ path }) => phone.change({ savedPage: path }),
      async openHcpPage(options) {
        const page = options?.path || state.savedPage;
        if (!page) return;
        phone.change({ page });
        phone.reload();
      },
      getPageUrl: async () => ({ url: state.page || location.href }),
      openAPK: nothing,
      async checkPathOrFileExists({ path }) {
        if (!disk.has(path)) throw new Error(`File does not exist: ${path}`);
      },
      deleteFile: async ({ path }) => disk.remove(path),
      async writeFile({ data, filePath }) {
        const bytes = new TextEncoder().encode(data);
        disk.write(filePath, bytes);
        const size = bytes.length;
        return { total: size, loaded: size, nativeFilePath: disk.address(filePath) };
      },
      downloadFile: ({ url, loacalFilePath }) =>
        download(url, loacalFilePath, (progress) =>
          phone.emit('Hcp', 'downloadapkprogressevt', progress),
        ),
      getUUID: async () => ({ uuid: 'simulated-phone' }),
      getStatusBarHeight: async () => ({ statusbarheight: 24 }),
    },
    Zip: {
      async unzip({ zipFileName, outputDirectory, callback }) {
        const entries = await unzip(disk.read(zipFileName));
        for (const [i, { name, bytes }] of entries.entries()) {
          if (!name.endsWith('/')) disk.write(`${outputDirectory}/${name}`, bytes);
          callback?.({ total: entries.length, loaded: i + 1 });
        }
        return 0;
      },
    },
    Filesystem: {
      readFile: async ({ path }) => ({ data: new TextDecoder().decode(disk.read(path)) }),
      readdir: async ({ path }) => ({
        files: disk.list(path).map((name) => ({
          name,
          type: 'file',
          size: 0,
          mtime: 0,
          uri: disk.address(`${path}/${name}`),
        })),
      }),
      mkdir: async ({ path }) => disk.createFolder(path),
      rmdir: async ({ path }) => disk.remove(path),
      getUri: async ({ path }) => ({ uri: disk.address(path) }),
      async downloadFile({ url, path }) {
        const { nativeFilePath } = await download(url, path, ({ total, loaded }) =>
          phone.emit('Filesystem', 'progress', { url, bytes: loaded, contentLength: total }),
        );
        return { path: nativeFilePath };
      },
    },
    App: {
      getInfo: async () => ({
        name: 'Simulated phone',
        id: state.packageId,
        version: state.version,
        build: '1',
      }),
      getState: async () => ({ isActive: true }),
      exitApp: nothing,
      minimizeApp: nothing,
    },
    Network: {
      getStatus: async () => ({
        connected: state.online,
        connectionType: state.online ? 'wifi' : 'none',
      }),
    },
    FileViewer: { openDocumentFromLocalPath: nothing },
    BarcodeScanner: {
      prepare: nothing,
      startScan: () => phone.startScan(),
      stopScan: async () => phone.stopScan(),
      pauseScanning: nothing,
      resumeScanning: nothing,
      showBackground: nothing,
      hideBackground: nothing,
      enableTorch: nothing,
      disableTorch: nothing,
      checkPermission: async () => ({ granted: state.grants }),
      openAppSettings: nothing,
    },
    AndroidPermission: {
      checkPermission: async () => ({ hasPermission: state.grants }),
      requestPermission: async () => ({ hasPermission: state.grants }),
      requestPermissions: async ({ names }) => names.map((name) => ({ [name]: state.grants })),
      hasPermission: async () => state.grants,
      checkLocationEnabled: async () => ({ locationEnabled: state.grants }),
    },
    PushNotifications: {
      checkPermissions: async () => ({ receive: right() }),
      requestPermissions: async () => ({ receive: right() }),
      register: async () =>
        phone.emit('PushNotifications', 'registration', { value: state.pushToken }),
    },
    MakerPush: {
      getManufacturer: async () => ({ manufacturer: state.manufacturer }),
      subscribe: nothing,
      registerHuawei: pushToken,
      registerXiaomi: pushToken,
      registerVivo: pushToken,
      startVivo: nothing,
      registerOppo: pushToken,
    },
    Badge: { clear: nothing },
    TTS: { speak: nothing, stop: nothing, checkLanguage: nothing, openInstallTts: nothing },
    SecureStorage: {
      async get({ key }) {
        const value = state.secrets[key];
        if (value === undefined) throw new Error(`Item with given key does not exist: ${key}`);
        return { value };
      },
      set: async ({ key, value }) => void (state.secrets[key] = value),
      remove: async ({ key }) => void delete state.secrets[key],
    },
    Storage: {
      get: async ({ key }) => ({ value: state.settings[key] ?? null }),
      set: async ({ key, value }) => void (state.settings[key] = value),
      remove: async ({ key }) => void delete state.settings[key],
    },
    Geolocation: {
      async getCurrentPosition() {
        if (!state.grants) throw new Error('Location permission was denied');
        const latitude = 31.2304;
        const longitude = 121.4737;
        return { timestamp: Date.now(), coords: { ...noCoords, latitude, longitude } };
      },
    },
    Camera: {
      checkPermissions: async () => ({ camera: right(), photos: right() }),
      getPhoto: async () => ({ dataUrl: photo, format: 'svg', saved: false }),
      pickImages: async () => ({ photos: [{ webPath: photo, format: 'svg' }] }),
    },
    Device: { getId: async () => ({ identifier: 'simulated-phone' }) },
    Clipboard: {
      read: async () => ({ type: 'text/plain', value: state.settings['clipboard'] ?? '' }),
      write: async ({ string = '' }) => void (state.settings['clipboard'] = string),
    },
    Ali: {
      isAliPayInstalled: async () => ({ isInstalled: true }),
      pay: async ({ orderInfo }) => ({ ...paid(orderInfo), extendInfo: {}, memo: '' }),
      payH5Url: nothing,
    },
    Wechat: {
      isWXAppInstalled: async () => ({ isInstalled: true }),
      pay: nothing,
      share: nothing,
      getCode: async () => ({ code: 'simulated-code' }),
    },
    Browser: { open: nothing, close: nothing },
    MyBrowser: { showWebPage: nothing },
    CallNumber: { callNumber: nothing },
    SplashScreen: { show: nothing, hide: nothing },
    Keyboard: { show: nothing, hide: nothing },
    StatusBar: {
      setStyle: nothing,
      setBackgroundColor: nothing,
      setOverlaysWebView: nothing,
      show: nothing,
      hide: nothing,
    },
  };
}

/** The Alipay app proves a payment by its trade number. */
const paid = (orderInfo: string) => {
  const out_trade_no = new URLSearchParams(orderInfo).get('trade');
  const result = JSON.stringify({ alipay_trade_app_pay_response: { out_trade_no } });
  return { resultStatus: '9000', result };
};

const noCoords = {
  accuracy: 30,
  altitude: null,
  altitudeAccuracy: null,
  heading: null,
  speed: null,
  magneticHeading: null,
  trueHeading: null,
  headingAccuracy: null,
  course: null,
};

const photo =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="9" height="9"%3E%3Crect width="9" height="9" fill="teal"/%3E%3C/svg%3E';
