import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { dismissAlertLayer } from '~/core/helper/dialogs';
import { networkBack } from '~/core/helper/sources';
import { SharedLoad } from '~/core/load/shared-load';
import { Overlays } from '~/core/overlays';
import { pause } from '~/core/time/pause';
import { PluginHelper } from '~/platform/bridge/plugin-helper';

/** What the web view knows of the connection; the keys stand in the error log. */
export type ConnectionFacts = Record<string, unknown>;

interface Connection {
  downlink?: number;
  effectiveType?: string;
  onchange?: unknown;
  rtt?: number;
  saveData?: boolean;
}

/** Whether there is a network, and help for a user who has none. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  isNetworkOnline = navigator.onLine;

  private readonly overlays = inject(Overlays);
  private readonly test = new SharedLoad(isConnected, { keep: false });
  private readonly help = new SharedLoad(
    async () => {
      const { NetworkPromptComponent } = await import('~/core/dialog-elements'); // loaded long since
      const options = {
        cssClass: 'network-prompt ui-sheet',
        // The user closes it, not a screen that clears away what the one before has left open.
        canDismiss: async (_data?: unknown, role?: string) => !!role,
      };
      return this.overlays.modal(NetworkPromptComponent, {}, options);
    },
    { keep: false },
  );

  constructor() {
    CoreHelper.getNetWorkStatus$
      .pipe(takeUntilDestroyed())
      .subscribe((isOnline) => (this.isNetworkOnline = isOnline));
  }

  getNetWorkConnection(): ConnectionFacts {
    const { connection } = navigator as { connection?: Connection };
    return {
      网络下行速度: connection?.downlink ?? '0',
      网络类型: connection?.effectiveType ?? 'offline',
      有值代表网络状态变更: connection?.onchange ?? false,
      估算的往返时间: connection?.rtt ?? 0,
      ...(connection && { '打开/请求数据保护模式': connection.saveData }),
    };
  }

  /**
   * Says why something could not be had. Ends when it is worth asking again: the user wants to, or the
   * network is back.
   */
  async waitForAnotherTry(reason: unknown): Promise<void> {
    // A missing network is explained already.
    const told = reason ? CoreHelper.alert(reason, true, '点击刷新') : this.help.get();
    await Promise.race([told, firstValueFrom(networkBack()).then(dismissAlertLayer)]);
  }

  /** Whether there is none, after a test: a short gap is no outage. */
  async isMissing(): Promise<boolean> {
    return !this.isNetworkOnline && !(await this.test.get());
  }

  /** Explains a missing network, once at a time. False when a test finds one after all. */
  async promptNetworkTip(): Promise<boolean> {
    if (await this.test.get()) return false;
    void this.help.get();
    return true;
  }
}

/** Asks the phone after a moment, for a short gap is no outage; else tries to load a picture. */
async function isConnected(): Promise<boolean> {
  await pause(1200);
  try {
    return (await PluginHelper.Network.getStatus()).connected;
  } catch {
    return loadsPicture(CoreHelper.CONFIG.getDefaultLogoUrl());
  }
}

function loadsPicture(url: string): Promise<boolean> {
  return new Promise((resolve) => {
    const picture = new Image();
    const settle = (loaded: boolean) => () => resolve(loaded);
    picture.onload = settle(true);
    picture.onerror = picture.onabort = settle(false);
    setTimeout(settle(false), 50_000);
    // A page loaded securely may not load a picture that is not.
    picture.src = location.protocol === 'http:' ? url : url.replace(/^http:/, 'https:');
  });
}
