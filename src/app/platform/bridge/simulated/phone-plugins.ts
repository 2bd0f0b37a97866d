/*
 * Plays the phone's side of each plugin on the shared `state` and `disk` of one `Phone`.
 * `Phone.call` turns the options into plain records, gives a set outcome precedence, and only then
 * looks up the method here; what it returns must be a record or nothing. A method that is absent
 * makes the call reject as not implemented, which is how the two systems differ in what they
 * offer. Progress and other events go back through `phone.emit`, since functions cannot cross the
 * bridge.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import type { OnProgress, StoredFile } from '../own-plugins';
import type { PackagedPlugins, PhonePlugins } from '../phone-bridge';
import type { Phone } from './phone';
import { unzip } from './unzip';

/**
 * `Phone.call` handles the two listener methods itself, so they are left out. The rest are
 * optional, so the compiler accepts a plugin that is only partly played.
 */
type Operations<P> = {
  [M in keyof P as M extends 'addListener' | 'removeAllListeners' ? never : M]?: P[M];
};

/** What the phone itself does when the app calls a plugin. */
export type Native = {
  [P in Exclude<keyof PhonePlugins, 'BarcodeScanner' | 'TTS'>]: Operations<PhonePlugins[P]>;
} & { [P in keyof PackagedPlugins]: Operations<PackagedPlugins[P]> };

const nothing = async () => undefined;

export function nativePlugins(phone: Phone): Native {
  // The `Phone` constructor must set both before it calls this. Later changes are seen, as
  // `change` assigns into the same `state` object.
  const { state, disk } = phone;
  const isIphone = state.system === 'ios';
  /** The file system takes every path as one below the data folder, also what looks like an address. */
  const below = (path: string) => `${disk.root}${path}`;
  const pushToken = async () => ({ token: state.pushToken });
  const right = () => (state.grants ? 'granted' : 'denied');
  const rights = async () => ({ camera: right(), photos: right() }) as const;

  async function download(url: string, path: string, onProgress: OnProgress): Promise<StoredFile> {
    if (!state.online) throw new Error('The Internet connection appears to be offline.');
    const response = await fetch(url);
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    // A missing header gives `Number(null)`, so the events report a total of 0; the answer uses
    // the bytes counted instead.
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
    // Written only once the stream has ended, so a broken download leaves an earlier file
    // untouched.
    disk.write(path, new Uint8Array(await new Blob(chunks).arrayBuffer()));
    return { total: loaded, loaded, nativeFilePath: disk.address(path) };
  }

  return {
    Hcp: {
      async getHash({ path }) {
        const bytes = disk.read(path);
        // Comes after the read, so a missing file rejects without an event.
        phone.emit('Hcp', 'hashprogressevent', { total: bytes.length, loaded: bytes.length });
        return { hash: bytesToHex(md5(bytes)) };
      },
      saveHcpPath: async ({ path }) => phone.change({ savedPage: path }),
      async openHcpPage(options) {
        // An empty path falls back to the saved page too; with neither, the app does not reload.
        const page = options?.path || state.savedPage;
        if (!page) return;
        // Must come before the reload: a tab's phone stores its state when the page goes away.
        phone.change({ page });
        phone.reload();
      },
      // An empty `page` stands for the packaged bundle, so the current address is the answer.
      getPageUrl: async () => ({ url: state.page || location.href }),
      openAPK: nothing,
      async checkPathOrFileExists({ path }) {
        if (!disk.has(path)) throw new Error(`File does not exist: ${path}`);
      },
      deleteFile: async ({ path }) => disk.remove(path),
      async writeFile({ data, filePath }) {
        const bytes = new TextEncoder().encode(data);
        disk.write(filePath, bytes);
        // Counts UTF-8 bytes, not characters: "行程" gives 6.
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
      async unzip({ zipFileName, outputDirectory }) {
        const entries = await unzip(disk.read(zipFileName));
        // Folder entries are not written but count as progress: `a/` and `a/1.txt` give 1 of 2,
        // then 2 of 2. An entry that does not fit stops the loop and leaves the earlier ones on
        // the disk.
        for (const [i, { name, bytes }] of entries.entries()) {
          if (!name.endsWith('/')) disk.write(`${outputDirectory}/${name}`, bytes);
          phone.emit('Zip', 'unzipprogressevent', { total: entries.length, loaded: i + 1 });
        }
      },
    },
    Filesystem: {
      readFile: async ({ path }) => ({ data: new TextDecoder().decode(disk.read(below(path))) }),
      // Only `name` and `uri` vary; a folder below is listed with the same type, size and time as
      // a file.
      readdir: async ({ path }) => ({
        files: disk.list(below(path)).map((name) => ({
          name,
          type: 'file',
          size: 0,
          mtime: 0,
          uri: disk.address(below(`${path}/${name}`)),
        })),
      }),
      mkdir: async ({ path }) => disk.createFolder(below(path)),
      rmdir: async ({ path }) => disk.remove(below(path)),
      getUri: async ({ path }) => ({ uri: disk.address(below(path)) }),
      async downloadFile({ url, path }) {
        // This event names its numbers `bytes` and `contentLength`, and carries the `url` so that
        // a listener can tell downloads apart.
        const { nativeFilePath } = await download(url, below(path), ({ total, loaded }) =>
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
      // Spreading `false` adds no keys, so on an iPhone `exitApp` and `minimizeApp` reject as not
      // implemented.
      getState: async () => ({ isActive: true }),
      ...(!isIphone && { exitApp: nothing, minimizeApp: nothing }),
    },
    Network: {
      getStatus: async () => ({
        connected: state.online,
        connectionType: state.online ? 'wifi' : 'none',
      }),
    },
    FileViewer: { openDocumentFromLocalPath: nothing },
    CapacitorBarcodeScanner: { scanBarcode: () => phone.startScan() },
    NativeSettings: { open: async () => ({ status: true }) },
    AndroidPermission: isIphone
      ? {}
      : {
          checkPermission: async () => ({ hasPermission: state.grants }),
          requestPermission: async () => ({ hasPermission: state.grants }),
          // The names `['CAMERA']` with rights granted give `{ CAMERA: true }`.
          requestPermissions: async ({ names }) =>
            Object.fromEntries(names.map((name) => [name, state.grants])),
          hasPermission: async () => ({ hasPermission: state.grants }),
          checkLocationEnabled: async () => ({ locationEnabled: state.grants }),
        },
    PushNotifications: {
      checkPermissions: async () => ({ receive: right() }),
      requestPermissions: async () => ({ receive: right() }),
      // The token arrives as an event, so the app must listen before it registers; an event
      // without listeners is lost.
      register: async () =>
        phone.emit('PushNotifications', 'registration', { value: state.pushToken }),
    },
    MakerPush: isIphone
      ? {}
      : {
          getManufacturer: async () => ({ manufacturer: state.manufacturer }),
          subscribe: nothing,
          registerHuawei: pushToken,
          registerXiaomi: pushToken,
          registerVivo: pushToken,
          startVivo: nothing,
          registerOppo: pushToken,
        },
    Badge: { clear: nothing },
    TextToSpeech: {
      speak: nothing,
      stop: nothing,
      getSupportedLanguages: async () => ({ languages: ['zh-CN'] }),
      openInstall: nothing,
    },
    SecureStorage: {
      // A missing key rejects here, whereas `Storage.get` answers with null.
      async get({ key }) {
        const value = state.secrets[key];
        if (value === undefined) throw new Error(`Item with given key does not exist: ${key}`);
        return { value };
      },
      // Without `void` the assigned text would be the answer, and `carried` throws for anything
      // but a record or nothing.
      set: async ({ key, value }) => void (state.secrets[key] = value),
      async remove({ key }) {
        if (!(key in state.secrets)) throw new Error(`Item with given key does not exist: ${key}`);
        delete state.secrets[key];
      },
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
      checkPermissions: rights,
      requestPermissions: rights,
      getPhoto: async () => ({ dataUrl: photo, format: 'svg', saved: false }),
      pickImages: async () => ({ photos: [{ webPath: photo, format: 'svg' }] }),
    },
    Device: { getId: async () => ({ identifier: 'simulated-phone' }) },
    Clipboard: {
      // The clipboard shares `settings` with `Storage`, under the key `clipboard`.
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
    MyBrowser: isIphone ? {} : { showWebPage: nothing },
    CallNumber: { callNumber: nothing },
    SplashScreen: { show: nothing, hide: nothing },
    Keyboard: {
      show: nothing,
      // On Android this rejects unless a text field has the focus; on an iPhone it settles either
      // way.
      async hide() {
        if (!isIphone && !document.activeElement?.matches('input, textarea')) {
          throw new Error("Can't close keyboard, not currently focused");
        }
      },
    },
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
  // An order of `trade=42` gives a `result` whose text is
  // `{"alipay_trade_app_pay_response":{"out_trade_no":"42"}}`; without a trade the number is null.
  const out_trade_no = new URLSearchParams(orderInfo).get('trade');
  const result = JSON.stringify({ alipay_trade_app_pay_response: { out_trade_no } });
  return { resultStatus: '9000', result };
};

/**
 * Null survives the trip through JSON, where undefined would lose the key.
 */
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
