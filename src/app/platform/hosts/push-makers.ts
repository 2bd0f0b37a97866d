import type { EnvironmentConfig } from '../../../environments/environment';
import type { MakerPushPlugin } from '~/platform/bridge/own-plugins';

/** A phone maker with a push service of its own. */
interface PushMaker {
  /** In what the phone tells of its maker. */
  pattern: RegExp;
  /** The backend's names for it. */
  platformType: string;
  platformName: string;
  /** Gives the token that messages for this phone are sent to. */
  register(push: MakerPushPlugin, config: typeof EnvironmentConfig): Promise<string | undefined>;
}

/** Where two fit, the backend is told the later one. */
const makers: readonly PushMaker[] = [
  {
    pattern: /xiaomi|mi\s|redmi|mix\s/i,
    platformType: 'xiaomi',
    platformName: '小米',
    async register(push, { miPush }) {
      const registration = push.registerXiaomi(miPush);
      push.subscribe().catch(console.warn);
      return (await registration).token;
    },
  },
  {
    pattern: /huawei|honor/i,
    platformType: 'huawei',
    platformName: '华为',
    async register(push, { hwPush }) {
      await push.subscribe(hwPush);
      return (await push.registerHuawei(hwPush)).token;
    },
  },
  {
    pattern: /oppo/i,
    platformType: 'oppo',
    platformName: 'oppo',
    async register(push, { oppoPush }) {
      await push.subscribe();
      return (await push.registerOppo(oppoPush)).token;
    },
  },
  {
    pattern: /vivo/i,
    platformType: 'vivo',
    platformName: 'vivo',
    async register(push, { vivoPush }) {
      await push.subscribe();
      const { token } = await push.registerVivo(vivoPush);
      push.startVivo().catch(console.warn);
      return token;
    },
  },
];

export const makersOf = (manufacturer: string): PushMaker[] =>
  makers.filter(({ pattern }) => pattern.test(manufacturer));
