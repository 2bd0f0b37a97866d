/*
 * Feeds the security screens from two independent loads: which bindings the host and the look
 * offer, and what the server holds on the account and its bindings. The replies land in signals
 * from which a subclass computes its rows, so they may come in any order. A failed account or
 * binding request is logged and leaves its signal as it was.
 */
import { Directive, inject, type OnInit, type Signal, signal } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import type { OutsideProgram } from '~/core/api/app-config';
import { requestFor } from '~/core/api/request';
import { hostInfo } from '~/core/helper/host-info';
import { entered } from '~/core/screen/entered';
import { type AccountInfoEntity, AccountService } from '../account.service';
import type { MenuGroup, MenuRow } from '../menu-rows/menu-row';
import { boundAccounts, type SecurityLook } from './bound-accounts';

interface Binding {
  Name?: string;
}

const paths: Record<OutsideProgram, string> = {
  Wechat: 'account-wechat',
  WechatWork: 'account-wechatwork',
  DingTalk: 'account-dingtalk',
  Lark: 'account-lark',
};
const allKinds = Object.keys(paths) as OutsideProgram[];

/**
 * The account's name, contacts and bindings, and the ways to change them. Loaded again on each
 * return, as that is where they have changed. What cannot be loaded stays empty.
 */
@Directive()
export abstract class AccountSecurityBase implements OnInit {
  private readonly apiService = inject(ApiService);
  private readonly accountService = inject(AccountService);

  private readonly bindings = signal<Partial<Record<OutsideProgram, Binding[]>>>({});
  private readonly shown = signal(new Set<OutsideProgram>());

  protected readonly accountInfo = signal<AccountInfoEntity>({});

  protected abstract readonly look: SecurityLook;
  protected abstract readonly title: string;
  protected abstract readonly groups: Signal<readonly MenuGroup[]>;

  constructor() {
    // `ngOnInit` does the load for a new screen; without this test, opening it would load twice.
    entered((_query, why) => why !== 'created' && this.load());
  }

  /**
   * The subclass's fields are set by now; in the constructor `look` would still be undefined.
   */
  ngOnInit(): void {
    void this.offerBindings();
    this.load();
  }

  /** A row for an outside account, with the name that it has there. */
  protected bindingRow(kind: OutsideProgram, text: string, mark = ''): MenuRow {
    // Only the first binding of a kind is shown.
    const name = this.bindings()[kind]?.[0]?.Name;
    return { text, path: paths[kind], shown: this.shown().has(kind), value: name && name + mark };
  }

  private async offerBindings(): Promise<void> {
    // 'en' needs no settings, as `boundAccounts` does not read them for that look.
    const settings = this.look === 'en' ? undefined : await this.accountService.getSetting();
    this.shown.set(boundAccounts(hostInfo.host, this.look, settings));
  }

  private load(): void {
    void this.fetch<AccountInfoEntity>('ApiAccountUrl-Home-Get', (account) =>
      this.accountInfo.set(account ?? {}),
    );
    const kinds: OutsideProgram[] = this.look === 'en' ? ['Wechat', 'DingTalk'] : allKinds;
    for (const kind of kinds) {
      // Copies the latest map, so that lists arriving one after another do not drop each other.
      void this.fetch<Binding[]>(`ApiPasswordUrl-${kind}-List`, (list) =>
        this.bindings.update((all) => ({ ...all, [kind]: list ?? [] })),
      );
    }
  }

  private async fetch<T>(method: string, keep: (data?: T | null) => void): Promise<void> {
    try {
      keep((await this.apiService.getPromise<T>(requestFor(method))).Data);
    } catch (failure) {
      console.error(method, failure);
    }
  }
}
