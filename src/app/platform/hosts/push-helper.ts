import type { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { SharedLoad } from '~/core/load/shared-load';
import { within } from '~/core/time/within';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { makersOf } from './push-makers';

const patience = 120_000;
const noToken = '获取token失败';

/**
 * Registers the installed app for push messages and tells the backend which phone the user has. The
 * push services of Android's phone makers alone are known there.
 */
export class PushHelper {
  private static apiService: ApiService;
  /** Gives the phone's token; asked for once in a run. */
  private static registration?: Promise<string>;
  private static readonly binding = new SharedLoad(
    (token: string, accountId: string) => PushHelper.bindPushDeviceToken(token, accountId),
    { keep: false },
  );

  /** For every login: the first of a run registers the phone, each binds it to who has logged in. */
  static initPush(apiService: ApiService): Promise<void> {
    PushHelper.apiService = apiService;
    PushHelper.registration ??= PushHelper.initPushNotification();
    // A token that comes too late is bound all the same.
    const bound = PushHelper.registration.then((token) =>
      PushHelper.checkAndBindDeviceToken(token),
    );
    return within(patience, bound, () => {
      throw noToken;
    });
  }

  static readonly getAppId = CoreHelper.getAppPkg;

  /** The backend's names for a phone maker; nothing for one without a push service. */
  static getPlatformInfo(
    manufacturer: string,
  ): { platformType: string; platformName: string } | undefined {
    const maker = makersOf(manufacturer).at(-1);
    return maker && { platformType: maker.platformType, platformName: maker.platformName };
  }

  /** As the phone tells it: asked for once, as long as the app is installed. */
  static async getManufacturer(): Promise<string> {
    const known = CoreHelper.getStorage<string>(SmallKeys.pushManufacturer);
    if (known) return known;
    const { manufacturer } = await PluginHelper.MakerPush.getManufacturer();
    CoreHelper.setStorage(SmallKeys.pushManufacturer, manufacturer || null);
    return manufacturer;
  }

  /** Removes the number from the app's icon. */
  static clearBadge(): Promise<void> {
    return PluginHelper.Badge.clear().catch(console.warn);
  }

  static async initPushNotification(): Promise<string> {
    window.addEventListener('receiveandroidpushmessage', console.log);
    await CoreHelper.platform.ready();
    void PushHelper.clearBadge();
    return CoreHelper.isIos ? PushHelper.initIosPush() : PushHelper.initAndroidPush();
  }

  static async initAndroidPush(): Promise<string> {
    let token: string | undefined;
    for (const maker of makersOf(await PushHelper.getManufacturer())) {
      token = (await maker.register(PluginHelper.MakerPush, CoreHelper.CONFIG)) || token;
    }
    if (!token) throw noToken;
    return token;
  }

  static async initIosPush(): Promise<string> {
    const { PushNotifications } = PluginHelper;
    await PushNotifications.addListener('pushNotificationReceived', console.log);
    await PushNotifications.addListener('registrationError', ({ error }) => {
      console.warn(error);
      void CoreHelper.alert(error);
    });
    const token = new Promise<string>((resolve) => {
      void PushNotifications.addListener('registration', ({ value }) => resolve(value));
    });
    await PushNotifications.requestPermissions();
    await PushNotifications.register();
    return token;
  }

  static async checkAndBindDeviceToken(token: string): Promise<void> {
    const identity = await CoreHelper.Injector.get(IdentityService).getIdentityAsync();
    if (!identity?.Id || PushHelper.checkIsBindToken(token, identity.Id)) return;
    await PushHelper.binding.get(token, identity.Id);
  }

  static checkIsBindToken(token: string, accountId: string): boolean {
    return (
      CoreHelper.getStorage(SmallKeys.pushToken) === token &&
      CoreHelper.getStorage(SmallKeys.pushAccount) === accountId
    );
  }

  static async bindPushDeviceToken(token: string, accountId: string): Promise<void> {
    if (CoreHelper.isIos) return;
    const maker = PushHelper.getPlatformInfo(await PushHelper.getManufacturer());
    const AppId = await PushHelper.getAppId();
    if (!maker || !AppId) return;
    const { platformType: PlatformType, platformName: PlatformName } = maker;
    const phone = { DeviceToken: token, AppId, PlatformType, PlatformName };
    const request = requestFor('ApiPasswordUrl-Push-Bind', phone);
    const { Status, Message } = await PushHelper.apiService.getPromise(request);
    if (!Status) throw Message;
    CoreHelper.setStorage(SmallKeys.pushToken, token);
    CoreHelper.setStorage(SmallKeys.pushAccount, accountId);
  }
}
