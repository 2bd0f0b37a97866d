import type { GalleryImageOptions, GalleryPhotos, ImageOptions, Photo } from '@capacitor/camera';
import type { CameraResultType } from '@capacitor/camera';
import type { Style } from '@capacitor/status-bar';
import { EnvironmentConfig } from '../../../environments/environment';
import { capacitorBridge } from './capacitor-bridge';
import { ab2str, listening, normalizePath, PhoneFiles } from './file-system';
import type { BrowserWindowOptions, HcpPlugin, MyBrowserPlugin, OnProgress } from './own-plugins';
import type { PhoneBridge, PhonePlugins } from './phone-bridge';
import { withOwn } from './with-own';

interface UnzipOptions {
  zipFileName: string;
  outputDirectory: string;
  callback?: OnProgress;
}

/**
 * The one way to the phone: its plugins, or what stands for them in a browser. A plugin is no value
 * for `await`: never return one from an async function.
 */
export class PluginHelper {
  /** Development builds may play a phone. */
  static bridge: PhoneBridge = EnvironmentConfig.simulatedPhone() ?? capacitorBridge;

  /** The Android names of the rights that the app asks for. */
  static readonly Permissions = {
    ACCESS_COARSE_LOCATION: 'android.permission.ACCESS_COARSE_LOCATION',
    ACCESS_FINE_LOCATION: 'android.permission.ACCESS_FINE_LOCATION',
  } as const;

  static readonly Filesystem = new PhoneFiles(
    () => PluginHelper.bridge.plugins,
    () => PluginHelper.isNativePlatform() && PluginHelper.isAndroid,
  );

  /** Both answer with nothing when the plugin does not know the right that they need. */
  static readonly Camera = {
    async getPhoto(options: Omit<ImageOptions, 'resultType'>): Promise<Photo | undefined> {
      const { Camera } = PluginHelper.bridge.plugins;
      if (!(await Camera.checkPermissions()).camera) return undefined;
      return Camera.getPhoto({ ...options, resultType: 'dataUrl' as CameraResultType });
    },
    async pickImages(options: GalleryImageOptions): Promise<GalleryPhotos | undefined> {
      const { Camera } = PluginHelper.bridge.plugins;
      if (!(await Camera.checkPermissions()).photos) return undefined;
      return Camera.pickImages(options);
    },
  };

  static readonly StatusBar = {
    setStyleDefault: () => setStyle('DEFAULT'),
    setStyleDark: () => setStyle('DARK'),
    setStyleLightContent: () => setStyle('LIGHT'),
    show: () => PluginHelper.bridge.plugins.StatusBar.show(),
    hide: () => PluginHelper.bridge.plugins.StatusBar.hide(),
    setBackgroundColor: (color: string) =>
      PluginHelper.bridge.plugins.StatusBar.setBackgroundColor({ color }),
    setOverlaysWebView: (overlay: boolean) =>
      PluginHelper.bridge.plugins.StatusBar.setOverlaysWebView({ overlay }),
  };

  /** No function reaches a phone: `callback` hears the plugin's events. */
  static readonly Zip = {
    unzip({ callback, ...archive }: UnzipOptions): Promise<unknown> {
      const { Zip } = PluginHelper.bridge.plugins;
      return listening(
        () => (callback ? Zip.addListener('unzipprogressevent', callback) : undefined),
        () => Zip.unzip(archive),
      );
    },
  };

  static readonly normalizePath = normalizePath;
  static readonly ab2str = ab2str;

  static get AndroidPermission(): PhonePlugins['AndroidPermission'] {
    return PluginHelper.bridge.plugins.AndroidPermission;
  }

  /** `getHash` tells its progress to `onProgress`. */
  static get Hcp(): HcpPlugin {
    const { Hcp } = PluginHelper.bridge.plugins;
    return withOwn(Hcp, {
      getHash: ({ path, onProgress }) =>
        listening(
          () => (onProgress ? Hcp.addListener('hashprogressevent', onProgress) : undefined),
          () => Hcp.getHash({ path, onProgress: null }),
        ),
    });
  }

  static get App(): PhonePlugins['App'] {
    return PluginHelper.bridge.plugins.App;
  }

  static get Ali(): PhonePlugins['Ali'] {
    return PluginHelper.bridge.plugins.Ali;
  }

  static get Wechat(): PhonePlugins['Wechat'] {
    return PluginHelper.bridge.plugins.Wechat;
  }

  static get Device(): PhonePlugins['Device'] {
    return PluginHelper.bridge.plugins.Device;
  }

  static get CallNumber(): PhonePlugins['CallNumber'] {
    return PluginHelper.bridge.plugins.CallNumber;
  }

  /** A window with the target "_system" opens in the phone's own browser. */
  static get MyBrowser(): MyBrowserPlugin {
    const { Browser, MyBrowser } = PluginHelper.bridge.plugins;
    return withOwn(MyBrowser, {
      showWebPage: (options: BrowserWindowOptions) =>
        options.features?.target === '_system'
          ? Browser.open({ url: options.url })
          : MyBrowser.showWebPage(options),
    });
  }

  static get BarcodeScanner(): PhonePlugins['BarcodeScanner'] {
    return PluginHelper.bridge.plugins.BarcodeScanner;
  }

  static get SplashScreen(): PhonePlugins['SplashScreen'] {
    return PluginHelper.bridge.plugins.SplashScreen;
  }

  static get Clipboard(): PhonePlugins['Clipboard'] {
    return PluginHelper.bridge.plugins.Clipboard;
  }

  static get Browser(): PhonePlugins['Browser'] {
    return PluginHelper.bridge.plugins.Browser;
  }

  static get Storage(): PhonePlugins['Storage'] {
    return PluginHelper.bridge.plugins.Storage;
  }

  /** Only the installed app has one. */
  static get SecureStorage(): PhonePlugins['SecureStorage'] {
    return PluginHelper.bridge.plugins.SecureStorage;
  }

  static get Geolocation(): PhonePlugins['Geolocation'] {
    return PluginHelper.bridge.plugins.Geolocation;
  }

  static get Network(): PhonePlugins['Network'] {
    return PluginHelper.bridge.plugins.Network;
  }

  static get Keyboard(): PhonePlugins['Keyboard'] {
    return PluginHelper.bridge.plugins.Keyboard;
  }

  static get PushNotifications(): PhonePlugins['PushNotifications'] {
    return PluginHelper.bridge.plugins.PushNotifications;
  }

  static get MakerPush(): PhonePlugins['MakerPush'] {
    return PluginHelper.bridge.plugins.MakerPush;
  }

  static get Badge(): PhonePlugins['Badge'] {
    return PluginHelper.bridge.plugins.Badge;
  }

  /** Some installed apps bring it as a global; a browser has none. */
  static get TTS(): PhonePlugins['TTS'] | undefined {
    const { TTS } = globalThis as { TTS?: PhonePlugins['TTS'] };
    return TTS ?? (PluginHelper.isNativePlatform() ? PluginHelper.bridge.plugins.TTS : undefined);
  }

  /** "web", "ios" or "android". */
  static getPlatform(): string {
    return PluginHelper.bridge.getPlatform();
  }

  /** Whether this is the installed app. */
  static isNativePlatform(): boolean {
    return PluginHelper.bridge.isNativePlatform();
  }

  static isPluginAvailable(name: string): boolean {
    return PluginHelper.bridge.isPluginAvailable(name);
  }

  /** The address under which the web view loads a file of the phone. */
  static convertFileSrc(path: string): string {
    return PluginHelper.bridge.convertFileSrc(path);
  }

  /** Opens a stored file; its address is the `nativePath` of a finished download. */
  static openLocalFile(path: string): Promise<void> {
    return PluginHelper.bridge.plugins.FileViewer.openDocumentFromLocalPath({ path });
  }

  static get isWeb(): boolean {
    return PluginHelper.getPlatform().toLowerCase() === 'web' || !PluginHelper.isNativePlatform();
  }

  static get isAndroid(): boolean {
    return PluginHelper.isWeb
      ? PluginHelper.getPlatformByUA().isAndroid
      : PluginHelper.getPlatform().toLowerCase() === 'android';
  }

  static get isIos(): boolean {
    return PluginHelper.isWeb
      ? PluginHelper.getPlatformByUA().isIOS
      : PluginHelper.getPlatform().toLowerCase() === 'ios';
  }

  static getPlatformByUA(agent = navigator.userAgent): { isAndroid: boolean; isIOS: boolean } {
    return {
      isAndroid: /Android|Linux/.test(agent),
      isIOS: /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(agent),
    };
  }
}

const setStyle = (style: `${Style}`): Promise<void> =>
  PluginHelper.bridge.plugins.StatusBar.setStyle({ style: style as Style });
