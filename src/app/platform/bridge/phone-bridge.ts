/*
 * Types the line between the app and whatever runs its plugin calls. `PluginHelper` reads
 * `plugins` from its current bridge at each use, so one object of this shape can take the place of
 * another without a change to the callers. The simulated phone derives the shape of its own
 * handlers from the same two lists of plugins. Everything is imported as a type, so nothing here
 * loads a plugin at run time.
 */
import type { TextToSpeechPlugin } from '@capacitor-community/text-to-speech';
import type { AppPlugin } from '@capacitor/app';
import type { CapacitorBarcodeScannerPlugin } from '@capacitor/barcode-scanner';
import type { BrowserPlugin } from '@capacitor/browser';
import type { CameraPlugin } from '@capacitor/camera';
import type { ClipboardPlugin } from '@capacitor/clipboard';
import type { DevicePlugin } from '@capacitor/device';
import type { FilesystemPlugin } from '@capacitor/filesystem';
import type { GeolocationPlugin } from '@capacitor/geolocation';
import type { KeyboardPlugin } from '@capacitor/keyboard';
import type { NetworkPlugin } from '@capacitor/network';
import type { PushNotificationsPlugin } from '@capacitor/push-notifications';
import type { SplashScreenPlugin } from '@capacitor/splash-screen';
import type { StatusBarPlugin } from '@capacitor/status-bar';
import type {
  BadgePlugin,
  BarcodeScannerPlugin,
  FileViewerPlugin,
  SecureStoragePlugin,
  SettingsPlugin,
  SpeechPlugin,
  StoragePlugin,
} from './bridge-plugins';
import type {
  AliPlugin,
  AndroidPermissionPlugin,
  CallNumberPlugin,
  HcpPlugin,
  MakerPushPlugin,
  MyBrowserPlugin,
  WechatPlugin,
  ZipPlugin,
} from './own-plugins';

/**
 * The simulated phone needs an entry for each key here except `BarcodeScanner` and `TTS`, so a new
 * plugin also needs one in `nativePlugins` to compile.
 */
export interface PhonePlugins {
  AndroidPermission: AndroidPermissionPlugin;
  Hcp: HcpPlugin;
  App: AppPlugin;
  Ali: AliPlugin;
  Wechat: WechatPlugin;
  Device: DevicePlugin;
  CallNumber: CallNumberPlugin;
  MyBrowser: MyBrowserPlugin;
  BarcodeScanner: BarcodeScannerPlugin;
  Filesystem: FilesystemPlugin;
  FileViewer: FileViewerPlugin;
  SplashScreen: SplashScreenPlugin;
  Clipboard: ClipboardPlugin;
  Browser: BrowserPlugin;
  Storage: StoragePlugin;
  SecureStorage: SecureStoragePlugin;
  Zip: ZipPlugin;
  Camera: Pick<CameraPlugin, 'checkPermissions' | 'requestPermissions' | 'getPhoto' | 'pickImages'>;
  StatusBar: StatusBarPlugin;
  Geolocation: GeolocationPlugin;
  Network: NetworkPlugin;
  Keyboard: KeyboardPlugin;
  PushNotifications: PushNotificationsPlugin;
  MakerPush: MakerPushPlugin;
  Badge: BadgePlugin;
  TTS: SpeechPlugin;
}

/** What stands behind `BarcodeScanner` and `TTS` on the phone. */
export interface PackagedPlugins {
  /**
   * These three keys replace `BarcodeScanner` and `TTS` in the simulated `Native` type.
   */
  CapacitorBarcodeScanner: CapacitorBarcodeScannerPlugin;
  NativeSettings: SettingsPlugin;
  TextToSpeech: TextToSpeechPlugin;
}

/** What `PluginHelper` stands on: the phone, a browser, or a phone that is only played. */
export interface PhoneBridge {
  /** "web", "ios" or "android". */
  getPlatform(): string;
  /**
   * `PluginHelper.isWeb` holds when this is false, whatever `getPlatform` says.
   */
  isNativePlatform(): boolean;
  isPluginAvailable(name: string): boolean;
  convertFileSrc(path: string): string;
  readonly plugins: PhonePlugins;
}
