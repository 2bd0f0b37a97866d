import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { currentIdentity } from '~/core/identity/current-identity';
import { userLoad } from '~/core/load/user-load';
import { MemberService } from '~/core/member/member.service';
import { named, namedLists } from '~/core/member/traveller-rules';
import type { CredentialsEntity } from '~/core/records/people';

type Credentials = CredentialsEntity[];

// Somebody without documents may have got one meanwhile: an empty list is asked for again.
const keepFound = { keep: (list: Credentials) => list.length > 0 };

/** The identity documents of those whom the user books for, his own among them. */
@Injectable({ providedIn: 'root' })
export class StaffDocuments {
  private readonly api = inject(ApiService);
  private readonly memberService = inject(MemberService);
  private readonly ofStaff = userLoad(async (AccountId: string) => {
    const method = 'TmcApiHomeUrl-Staff-Credentials';
    const request = requestFor(method, { AccountId });
    return ((await this.api.getPromiseData<Credentials | null>(request)) ?? []).map(named);
  }, keepFound);
  /** In full; those of colleagues may come without birthday and end. */
  private readonly own = userLoad(
    (accountId: string) => this.memberService.loadCredentials(accountId),
    keepFound,
  );
  private readonly identity = currentIdentity();

  constructor() {
    this.memberService.getCredentialsChangeSource().subscribe(() => {
      this.ofStaff.forget();
      this.own.forget();
    });
  }

  readonly getStaffCredentials = (accountId: string, force = false): Promise<Credentials> =>
    force ? this.ofStaff.fresh(accountId) : this.ofStaff.get(accountId);

  /** Documents by account id; rejects when they cannot be had. */
  readonly getPassengerCredentials = async (
    accountIds: string[],
    force = false,
  ): Promise<Record<string, Credentials>> => {
    const ids = [...new Set(accountIds.filter(Boolean))];
    const found = await Promise.all(
      ids.map((id) => {
        const load = id === this.identity()?.Id ? this.own : this.ofStaff;
        return force ? load.fresh(id) : load.get(id);
      }),
    );
    return Object.fromEntries(ids.map((id, i) => [id, found[i]!]));
  };

  /** Documents of travellers who are not on the staff list, by the traveller's id. */
  readonly getPassengerCredentialsNoEm = async (
    ids: string[],
  ): Promise<Record<string, Credentials>> =>
    namedLists(
      await this.api.getPromiseData<Record<string, Credentials> | null>(
        requestFor(Methods.otherCredentials, { Ids: ids }, { IsShowLoading: true }),
      ),
    );
}
