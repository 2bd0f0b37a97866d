import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { hostInfo } from '~/core/helper/host-info';
import { IdentityService } from '~/core/identity/identity.service';

const channels: Partial<Record<typeof hostInfo.host, string>> = {
  wechatMini: 'WechatMini',
  dingtalk: 'DingtalkH5',
  wechat: 'WechatH5',
};

/** Knows the screens visited, and through which channel the app sells. */
@Injectable({ providedIn: 'root' })
export class AppService {
  private readonly router = inject(Router);
  private readonly identityService = inject(IdentityService);
  /** Addresses, the latest last, each once. */
  private visited: string[] = [];

  constructor() {
    this.router.events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      const url = event.urlAfterRedirects;
      this.visited = [...this.visited.filter((other) => other !== url), url];
    });
  }

  /** The `Channel` of orders and payments: who sells, and on which platform. */
  async getChannel(): Promise<string> {
    const identity = await this.identityService.getIdentityAsync();
    const seller = identity?.Numbers?.AgentId ? '代理' : '客户';
    const { host, system = '' } = hostInfo;
    return seller + (host === 'app' ? system : (channels[host] ?? 'H5'));
  }

  /** The address before the one that led to the current screen, which may not be shown. */
  getLatestPreNoAuthPage(): string | undefined {
    const current = this.visited.indexOf(this.router.url);
    if (current >= 0) this.visited = this.visited.slice(0, Math.max(current - 1, 0));
    return this.visited.at(-1);
  }
}
