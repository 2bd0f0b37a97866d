/*
 * Gathers the phone's plugins into the one bridge object that the app talks to. Some are imported
 * directly, some are registered by name, and the scanner and the voice are adapters built over
 * packaged plugins. Capacitor sends each call to the native side in the installed app; in a
 * browser it goes to the plugin's browser side, which for the registered ones with a web function
 * is imported at first use.
 */
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { Filesystem } from '@capacitor/filesystem';
import { Geolocation } from '@capacitor/geolocation';
import { Keyboard } from '@capacitor/keyboard';
import { Network } from '@capacitor/network';
import { PushNotifications } from '@capacitor/push-notifications';
import { SplashScreen } from '@capacitor/splash-screen';
import { StatusBar } from '@capacitor/status-bar';
import { barcodeScanner } from './barcode-scanner';
import type { PackagedPlugins, PhoneBridge, PhonePlugins } from './phone-bridge';
import { speech } from './speech';

/**
 * Gives the module, not the plugin itself. A registered Capacitor plugin is a proxy that answers
 * to nearly any property, so a promise that resolved with it would take it for another promise and
 * call its then. The module is loaded once; later calls get the same one.
 */
const camera = () => import('@capacitor/camera');
const clipboard = () => import('@capacitor/clipboard');

// Their native sides alone: the scanner's browser side is large, and a browser has no use for any.
const packaged: PackagedPlugins = {
  CapacitorBarcodeScanner: registerPlugin('CapacitorBarcodeScanner'),
  NativeSettings: registerPlugin('NativeSettings'),
  TextToSpeech: registerPlugin('TextToSpeech'),
};

// This one and the clipboard bring their browser side along, so they come when they are called.
const Camera: PhonePlugins['Camera'] = {
  checkPermissions: async () => (await camera()).Camera.checkPermissions(),
  requestPermissions: async (options) => (await camera()).Camera.requestPermissions(options),
  getPhoto: async (options) => (await camera()).Camera.getPhoto(options),
  pickImages: async (options) => (await camera()).Camera.pickImages(options),
};

/**
 * Built as soon as this module loads, so Camera and packaged have to stand above it. The keys are
 * the app's names, while the string given to registerPlugin has to match the name on the native
 * side: Storage is registered as "Preferences", and SecureStorage as "SecureStoragePlugin".
 */
const plugins: PhonePlugins = {
  App,
  Browser,
  Device,
  Filesystem,
  Geolocation,
  Keyboard,
  Network,
  PushNotifications,
  SplashScreen,
  StatusBar,
  Camera,
  Clipboard: {
    read: async () => (await clipboard()).Clipboard.read(),
    write: async (options) => (await clipboard()).Clipboard.write(options),
  },
  Badge: registerPlugin('Badge'),
  BarcodeScanner: barcodeScanner({ Camera, ...packaged }),
  FileViewer: registerPlugin('FileViewer'),
  MakerPush: registerPlugin('MakerPush'),
  SecureStorage: registerPlugin('SecureStoragePlugin'),
  Storage: registerPlugin('Preferences', {
    // Capacitor calls such a function only in a browser, so the installed app does not load these
    // modules.
    web: async () => new (await import('./web/storage.web')).StorageWeb(),
  }),
  TTS: speech(packaged),
  Ali: registerPlugin('Ali', { web: async () => new (await import('./web/ali.web')).AliWeb() }),
  AndroidPermission: registerPlugin('AndroidPermission', {
    web: async () => new (await import('./web/android-permission.web')).AndroidPermissionWeb(),
  }),
  CallNumber: registerPlugin('CallNumber', {
    web: async () => new (await import('./web/call-number.web')).CallNumberWeb(),
  }),
  Hcp: registerPlugin('Hcp', { web: async () => new (await import('./web/hcp.web')).HcpWeb() }),
  MyBrowser: registerPlugin('MyBrowser', {
    web: async () => new (await import('./web/my-browser.web')).MyBrowserWeb(),
  }),
  Wechat: registerPlugin('Wechat', {
    web: async () => new (await import('./web/wechat.web')).WechatWeb(),
  }),
  Zip: registerPlugin('Zip', { web: async () => new (await import('./web/zip.web')).ZipWeb() }),
};

/** The installed app, or the browser with the plugins' own browser sides. */
export const capacitorBridge: PhoneBridge = {
  getPlatform: () => Capacitor.getPlatform(),
  isNativePlatform: () => Capacitor.isNativePlatform(),
  isPluginAvailable: (name) => Capacitor.isPluginAvailable(name),
  convertFileSrc: (path) => Capacitor.convertFileSrc(path),
  plugins,
};
