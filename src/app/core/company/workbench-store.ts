import { inject } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { isLoggedIn } from '~/core/identity/roles';
import { userLoad } from '~/core/load/user-load';
import type { IdentityNumbers } from '~/core/records/people';
import { StorageService } from '~/core/storage/storage.service';
import type { WorkbenchGroup, WorkbenchItem } from './company.records';

interface WorkbenchSource {
  method: string;
  /** Which of the user's numbers stands for the company whose menu it is. */
  company: keyof IdentityNumbers;
  /** Where the menus of a user's companies are stored. */
  storageKey: (identityId: string) => string;
}

/** Menu by company. */
export type Workbenches = Record<string, WorkbenchGroup[]>;

/**
 * The menu of a home screen. A new user sees that of the last run at once and its renewed form, by
 * `updated`, when it has arrived. For the fields of services.
 */
export class WorkbenchStore {
  private readonly api = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly identity = currentIdentity();
  private readonly load = userLoad(() => this.ask(), { keep: false });
  private held: Promise<Workbenches> = Promise.resolve({});

  /** The held menu when the user changes, perhaps none, then every renewed one. */
  readonly updated = new BehaviorSubject<WorkbenchGroup[] | null>(null);

  constructor(private readonly source: WorkbenchSource) {
    forEachUser(() => void this.begin());
  }

  /** Null when the user has no such company. */
  async get(force = false): Promise<WorkbenchGroup[] | null> {
    const company = this.company();
    if (!company) return null;
    const menu = force ? undefined : (await this.held)[company];
    return menu?.length ? menu : this.load.fresh();
  }

  /** Asks for the menu in the background. */
  async update(): Promise<void> {
    try {
      const menu = await this.get(true);
      if (menu?.length) this.updated.next(menu);
    } catch (failure) {
      console.error(this.source.method, failure); // the held menu stays
    }
  }

  /** Where this user's menus are stored; empty for a user without such a company. */
  key(): string {
    return this.company() ? this.source.storageKey(this.identity()!.Id!) : '';
  }

  async stored(): Promise<Workbenches> {
    const key = this.key();
    return key ? this.storage.get<Workbenches>(key, {}) : {};
  }

  async store(menus: Workbenches, key = this.key()): Promise<void> {
    if (key) await this.storage.set(key, menus);
  }

  forget(): void {
    this.held = Promise.resolve({});
  }

  private async begin(): Promise<void> {
    const held = (this.held = this.stored());
    const company = this.company();
    if (company) void this.update(); // it shows after the held one, however fast it is
    const menu = company && (await held)[company];
    if (held === this.held) this.updated.next(menu || null); // else somebody else is there by now
  }

  private company(): string | undefined {
    const identity = this.identity();
    return isLoggedIn(identity) ? identity?.Numbers?.[this.source.company] : undefined;
  }

  private async ask(): Promise<WorkbenchGroup[] | null> {
    const company = this.company()!;
    const key = this.key();
    const stored = this.held;
    const reply = await this.api.getPromiseData<Record<string, WorkbenchItem[] | null> | null>(
      requestFor(this.source.method, {}), // the homes show placeholders, and stay usable
    );
    const held = await stored;
    if (!reply) return null;
    held[company] = Object.entries(reply).map(([Name, Value]) => ({
      Name,
      Value: (Value ?? []).filter((item) => item.Name),
    }));
    void this.keep(key, held, company);
    return held[company];
  }

  /** In the installed app the icons are kept as well: the menu then shows without a network. */
  private async keep(key: string, held: Workbenches, company: string): Promise<void> {
    const menu = held[company]!;
    if (CoreHelper.isApp()) {
      const complete = await Promise.all(menu.map(withIcons));
      if (held[company] !== menu) return; // renewed meanwhile
      held[company] = complete;
    }
    await this.store(held, key);
  }
}

const withIcons = async (group: WorkbenchGroup): Promise<WorkbenchGroup> => ({
  ...group,
  Value: await Promise.all(
    group.Value.map(async (item) => ({
      ...item,
      ImageBase64: (item.ImageUrl && (await CoreHelper.image2Base64(item.ImageUrl))) || undefined,
    })),
  ),
});
