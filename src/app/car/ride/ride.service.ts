/*
 * Keeps the numbers that passed an SMS check for the signed-in user and asks the server for the
 * address of the partner's page. Subclasses supply the transport, the storage keys and the record
 * that decides how long a check counts. A right code flows from the reply into the loaded record
 * and on to storage, and later checks read that same record. The page address travels separately,
 * through a subject that the form fills and the partner's screen reads.
 */
import { inject } from '@angular/core';
import { BehaviorSubject, Observable, tap } from 'rxjs';
import { type AccountInfoEntity, AccountService } from '~/account/account.service';
import type { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { userLoad } from '~/core/load/user-load';
import { StorageService } from '~/core/storage/storage.service';
import type { CodeReply } from '~/core/time/code-reply';
import type { MobileRecord } from './verified-mobiles';

/** Whose number a ride is ordered for, and the way to the page of the partner who drives. */
export abstract class RideService<M> {
  private readonly account = inject(AccountService);
  private readonly identityService = inject(IdentityService);
  private readonly storage = inject(StorageService);
  /**
   * Holds the latest address, so a screen that subscribes after it was set still gets it.
   */
  private readonly openUrl = new BehaviorSubject('');
  /**
   * The former key is read only when the own key yields null or undefined. The record's read turns
   * whatever was found, or nothing at all, into a valid record.
   */
  private readonly mobiles = userLoad(async () => {
    const keys = await this.storageKeys();
    const stored = keys && (await this.storage.get(keys.own));
    const held = stored ?? (keys?.former && (await this.storage.get(keys.former)));
    return { keys, numbers: this.record.read(held) };
  });

  protected abstract readonly calls: Pick<ApiService, 'getPromiseData' | 'getResponse'>;
  protected abstract readonly record: MobileRecord<M>;
  /**
   * Writes go to own alone; former is just a place to read older data from.
   */
  protected abstract keysOf(id: string): { own: string; former?: string };

  getAccountInfo(force = false): Promise<AccountInfoEntity> {
    return this.account.getAccount(force);
  }

  sendMobileCode(Mobile: string): Observable<ResponseEntity<CodeReply>> {
    return this.calls.getResponse(identityCode('Send', { Mobile }));
  }

  /** A number whose code was right counts as checked from now on. */
  validateMobileCode(Mobile: string, MobileCode: string): Observable<ResponseEntity> {
    const request = identityCode('Validate', { Mobile, MobileCode }, { IsShowLoading: true });
    // Runs when the reply passes through, so nothing is recorded until someone subscribes. Saving
    // is not awaited: the subscriber may see the reply before the number is stored.
    return this.calls
      .getResponse(request)
      .pipe(tap(({ Status }) => void (Status && this.addVerifiedMobile(Mobile))));
  }

  async addVerifiedMobile(mobile: string): Promise<void> {
    if (!mobile.trim()) return;
    const held = await this.mobiles.get();
    // Replaces the numbers inside the loaded object, so later checks see the new one without
    // reading storage again. Without keys, when no user is known, the number is held in memory
    // only.
    held.numbers = this.record.with(held.numbers, mobile, Date.now());
    if (held.keys) await this.storage.set(held.keys.own, held.numbers);
  }

  async checkIfMobileIsVerified(mobile: string): Promise<boolean> {
    // The time is read at every check, so a number can lapse while a screen stays open, if the
    // record sets a limit.
    return this.record.has(await this.getLocalMobiles(), mobile, Date.now());
  }

  async getLocalMobiles(): Promise<M> {
    return (await this.mobiles.get()).numbers;
  }

  /** The page that the screen for it shows outside the app. */
  getOpenUrlSource(): Observable<string> {
    return this.openUrl;
  }

  setOpenUrlSource(url: string): void {
    this.openUrl.next(url);
  }

  /** The address of the partner's page for this traveller; none, and the reason told, when refused. */
  protected async verify(method: string, data: object): Promise<string> {
    try {
      const request = requestFor(method, data, { IsShowLoading: true });
      // A null answer becomes an empty string, which callers treat like a refusal: no page opens.
      return (await this.calls.getPromiseData<string | null>(request)) ?? '';
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
      return '';
    }
  }

  private async storageKeys(): Promise<{ own: string; former?: string } | undefined> {
    // A failed identity read counts as no user, which leaves the record empty instead of failing
    // each check.
    const identity = await this.identityService.getIdentityAsync().catch(() => null);
    return identity?.Id ? this.keysOf(identity.Id) : undefined;
  }
}

/** What the screens need of either. */
export type AnyRideService = Pick<RideService<unknown>, keyof RideService<unknown>>;

/**
 * Url and Data are assigned after the options, so options cannot replace them. The step 'Send'
 * gives a path ending in /Home/SendIdentityMobileCode.
 */
const identityCode = (
  step: 'Send' | 'Validate',
  Data: object,
  options: Partial<RequestEntity> = {},
): RequestEntity =>
  Object.assign(new RequestEntity(), options, {
    Url: `${CoreHelper.getApiUrl()}/Home/${step}IdentityMobileCode`,
    Data,
  });
