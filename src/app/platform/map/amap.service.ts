import { Injectable } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { within } from '~/core/time/within';
import { addScript } from './map-script';

/** A place in this provider's degrees (GCJ-02). */
export interface AmapPoint {
  lng: number;
  lat: number;
}

export interface AddressTip {
  name: string;
  district?: string;
  /** Empty where the words stand for more than one place. */
  location?: AmapPoint | '';
}

interface Suggestions {
  tips?: AddressTip[];
}

/** What the app uses of the provider's script. */
interface AmapProvider {
  plugin(name: string, ready: () => void): void;
  Autocomplete: new (options: { city: string }) => {
    search(text: string, answer: (status: string, result?: Suggestions) => void): void;
  };
}

interface AmapWindow {
  AMap?: AmapProvider;
  _AMapSecurityConfig?: { securityJsCode: string };
}

const patience = 30_000;
const noMap = '地图加载失败';

/** Addresses for car rental, from a map provider of its own. */
@Injectable({ providedIn: 'root' })
export class AmapService {
  private readonly script = new SharedLoad(() => this.load(), { keep: (AMap) => !!AMap });

  constructor() {
    // In a mini program the first search loads it.
    if (!CoreHelper.isWechatMini()) void this.initBMap();
  }

  /** The provider's script, once it has loaded. */
  static get AMap(): AmapProvider | undefined {
    return (window as AmapWindow).AMap;
  }

  /** The provider, loaded once for all; nothing when that fails, and the next call tries again. */
  initBMap(): Promise<AmapProvider | undefined> {
    return this.script.get();
  }

  /** What fits a text in the whole country; rejects when the provider cannot be asked. */
  async autoInput(text: string): Promise<Suggestions | undefined> {
    if (!text) return undefined;
    const AMap = await this.initBMap();
    if (!AMap) throw noMap;
    const answer = new Promise<Suggestions | undefined>((resolve) =>
      AMap.plugin('AMap.Autocomplete', () =>
        new AMap.Autocomplete({ city: '全国' }).search(text, (_, result) => resolve(result)),
      ),
    );
    return within(patience, answer, () => {
      throw noMap;
    });
  }

  private async load(): Promise<AmapProvider | undefined> {
    if (AmapService.AMap) return AmapService.AMap;
    const { host, key, securityCode } = CoreHelper.CONFIG.addressMap;
    (window as AmapWindow)._AMapSecurityConfig = { securityJsCode: securityCode };
    const query = new URLSearchParams({
      v: '1.4.15',
      key,
      callback: 'initAddressMap', // "init" is the other provider's
      plugin: 'AMap.Autocomplete',
    });
    await addScript('amapscript', `${host}/maps?${query}`, 'initAddressMap');
    return AmapService.AMap;
  }
}
