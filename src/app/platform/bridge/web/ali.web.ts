import { WebPlugin } from '@capacitor/core';
import type { AliPlugin } from '../own-plugins';

/** In a browser the server's order text is the address of a pay page. */
export class AliWeb extends WebPlugin implements AliPlugin {
  async isAliPayInstalled(): Promise<{ isInstalled: boolean }> {
    return { isInstalled: false };
  }

  async pay({ orderInfo }: { orderInfo: string }): Promise<Record<string, never>> {
    window.open(orderInfo, '_blank');
    return {};
  }

  async payH5Url({ h5PayUrl }: { h5PayUrl: string }): Promise<Record<string, never>> {
    window.open(h5PayUrl, '_blank');
    return {};
  }
}
