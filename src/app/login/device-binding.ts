import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';

/** What proves a mobile number, and in a test build the device to bind. */
export interface MobileProof {
  Mobile: string;
  MobileCode: string;
  Device?: string;
  DeviceName?: string;
}

/** Given when the account does not know the device yet. */
export interface BindingDue {
  IsActiveMobile?: boolean;
  Mobile?: string;
}

/** Plays the device of test builds in a browser. */
export const mockDeviceInfo = () => ({
  Device: CoreHelper.CONFIG.mockDeviceId,
  DeviceName: 'pc模拟测试',
});

/** The device that a login comes from; a browser names none. */
export async function deviceFields(): Promise<{ Device?: string; DeviceName?: string }> {
  if (CoreHelper.isApp()) {
    return { Device: await CoreHelper.getDeviceId(), DeviceName: await CoreHelper.getDeviceName() };
  }
  return CoreHelper.CONFIG.mockProBuild ? mockDeviceInfo() : {};
}

/**
 * Ties devices to accounts. The phone remembers whether it was ever bound, which lets it log in by
 * itself; the account is asked each time all the same, as another one may use the phone.
 */
@Injectable({ providedIn: 'root' })
export class DeviceBinding {
  private readonly apiService = inject(ApiService);

  readonly getDeviceIsBinded = async (): Promise<boolean> =>
    CoreHelper.isApp() &&
    !!CoreHelper.getStorage(SmallKeys.deviceBound(await CoreHelper.getDeviceId()));

  /** Whether the device is bound now; nothing when there is no device. */
  readonly bindDevice = async (proof: MobileProof): Promise<boolean | undefined> =>
    (await this.requestBinding(proof).catch(() => ({ Status: false })))?.Status;

  /** As `bindDevice`, with the reason of a refusal; rejects when the backend cannot be reached. */
  readonly requestBinding = async (proof: MobileProof): Promise<ResponseEntity | undefined> => {
    const { Mobile, MobileCode } = proof;
    const { Device: DeviceNumber, DeviceName } = CoreHelper.isApp() ? await deviceFields() : proof;
    if (!DeviceNumber) return undefined;
    const data = { Mobile, MobileCode, DeviceNumber, DeviceName };
    const reply = await this.apiService.getPromise(requestFor('ApiPasswordUrl-Device-Bind', data));
    const Status = reply.Status || reply.Code?.toLowerCase() === 'exist';
    this.remember(DeviceNumber, Status);
    return { ...reply, Status };
  };

  /** What the account needs to know the device; nothing when it does. */
  async check(DeviceNumber: string): Promise<BindingDue | undefined> {
    const request = requestFor('ApiPasswordUrl-Device-Check', { DeviceNumber });
    const { Status, Data } = await this.apiService.getPromise<BindingDue>(request);
    if (!Status) return undefined;
    this.remember(DeviceNumber, !Data);
    return Data;
  }

  private remember(device: string, isBound: boolean): void {
    CoreHelper.setStorage(SmallKeys.deviceBound(device), isBound);
  }
}
