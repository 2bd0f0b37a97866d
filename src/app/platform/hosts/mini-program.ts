import { DestroyRef, inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { awaitedWechatSdk } from '~/core/start/wechat-sdk';
import { WechatHelper } from './wechat-helper';

/** What the mini program's login page tells of the user; the code stands for him. */
export interface WechatProfile {
  wechatminicode?: string;
  nickName?: string;
  gender?: string | number;
  province?: string;
  city?: string;
  country?: string;
  avatarUrl?: string;
}

export const profilePage = '/pages/login/index';

/**
 * Has a page of WeChat's mini program ask the user for something. The page leaves its answer with the
 * backend, under a key made for it.
 */
export class MiniProgram {
  private readonly apiService = inject(ApiService);
  private readonly destroyRef = inject(DestroyRef);

  /** The page's answer; nothing when none comes in time, which the user has been told. */
  async ask<T>(page: string, query = ''): Promise<T | undefined> {
    const key = CoreHelper.uuid();
    const token = await this.apiService.getAppConfigToken().catch(() => '');
    const sdk = await awaitedWechatSdk();
    if (this.destroyRef.destroyed) return undefined;
    sdk?.miniProgram.navigateTo({ url: `${page}?key=${key}&token=${token}${query}` });
    return new Promise((resolve) => {
      const done = (answer?: string) => resolve(read(answer));
      this.destroyRef.onDestroy(WechatHelper.checkStep(key, this.apiService, done));
    });
  }
}

function read<T>(answer = ''): T | undefined {
  try {
    return JSON.parse(answer) as T;
  } catch {
    return undefined;
  }
}
