import { signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { PluginHelper } from '~/platform/bridge/plugin-helper';

const locationHelp: Record<string, string> = {
  ios: '打开手机设置，找到“隐私与安全性”→“定位服务”→找到当前使用的应用，将允许访问位置信息设置为“使用App期间”，并打开“精确位置”',
  android:
    '打开手机设置，找到“应用设置”→“授权管理”→“应用权限管理”→找到当前使用的应用→“定位”，将位置信息访问权限设置为“始终允许”或者“应用使用期间允许”',
};

/** Where the phone is, in its own degrees: the partner's page does not know those of the map. */
export class RidePosition {
  /** False when no position can be had. */
  readonly isCanLocatePos = signal(true);

  async checkCanLocatePos(): Promise<void> {
    if (!('geolocation' in navigator)) return;
    const options = { enableHighAccuracy: true, timeout: 3000 };
    this.isCanLocatePos.set(
      await new Promise<boolean>((resolve) =>
        navigator.geolocation.getCurrentPosition(
          ({ coords }) => resolve(!!coords),
          () => resolve(false),
          options,
        ),
      ),
    );
  }

  /** The address with the phone's position, when that can be had and is not there yet. */
  async addTo(address: string): Promise<string> {
    if (address.includes('lat_from')) return address;
    try {
      await askAndroid();
      const { coords } = await PluginHelper.Geolocation.getCurrentPosition({
        enableHighAccuracy: true,
        timeout: 2000,
      });
      const joint = address.includes('?') ? '&' : '?';
      return `${address}${joint}lat_from=${coords.latitude}&lng_from=${coords.longitude}`;
    } catch (error) {
      console.warn('position for a ride', error);
      this.isCanLocatePos.set(false);
      return address;
    }
  }

  onOpenSettings(): void {
    const help = locationHelp[hostInfo.system ?? ''];
    if (help) void CoreHelper.alert(help, true);
  }
}

/** iOS asks by itself when a position is read. */
async function askAndroid(): Promise<void> {
  if (hostInfo.system !== 'android') return;
  const { AndroidPermission, Permissions } = PluginHelper;
  const names = [Permissions.ACCESS_COARSE_LOCATION, Permissions.ACCESS_FINE_LOCATION];
  for (const name of names) {
    const state = await AndroidPermission.checkPermission({ name }).catch(() => undefined);
    if (state?.hasPermission) return;
  }
  await AndroidPermission.requestPermissions({ names });
}
