import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { isOwnHost, isWebLogin, webAddress } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { ScanService } from '~/platform/scan/scan.service';
import { initTravelTrips } from './travel-form-trips';

/** What a scan gives in a browser while the app is tried out. */
const testCode = `https://travel-form.example.com/open?codeinfo=V1|${'0123456789ABCDEF'.repeat(32)}`;

/** Travel forms behind a code that the user scans. */
@Injectable({ providedIn: 'root' })
export class TravelFormCode {
  private readonly api = inject(ApiService);
  private readonly scanner = inject(ScanService);

  /** Nothing when no code was read. */
  async scan(): Promise<string | undefined> {
    if (CoreHelper.isApp()) return this.scanner.getScanResultAsync();
    return CoreHelper.CONFIG.mockProBuild ? testCode : undefined;
  }

  /** Nothing, and the user is told, for a code that is none of a travel form. */
  async getTravelFormsByQrCode(code: string): Promise<TravelUrlInfo[] | undefined> {
    const { ScanQrCodeUrl } = (await this.api.getAppConfig()) ?? {};
    const [address = '', query] = code.split('?');
    // The request carries the login ticket: a code's own address has to be a known one.
    if (query === undefined || !(ScanQrCodeUrl || isTrusted(address))) {
      void CoreHelper.alert(code || '请扫码后重试');
      return undefined;
    }
    const data = ScanQrCodeUrl
      ? { ScanQrCodeUrl: code }
      : { codeinfo: new URLSearchParams(query).get('codeinfo') };
    const request = requestFor('', data, { Url: ScanQrCodeUrl || address, IsShowLoading: true });
    return initTravelTrips((await this.api.getPromiseData<TravelUrlInfo[] | null>(request)) ?? []);
  }
}

function isTrusted(address: string): boolean {
  if (!webAddress(address) || isWebLogin(address)) return false;
  const { protocol, host } = new URL(address);
  const isNamed = protocol === 'https:' && CoreHelper.CONFIG.travelFormHosts.includes(host);
  return isNamed || isOwnHost(address);
}
