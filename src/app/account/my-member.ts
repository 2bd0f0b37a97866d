import { signal } from '@angular/core';
import { withQuery } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { userData } from '~/core/load/user-data';
import type { MemberEntity } from '~/core/member/member-records';
import { entered } from '~/core/screen/entered';

/**
 * Whom a "my" tab shows. Asks the server again while there is no avatar, and after the user has changed it. For the
 * fields of screens.
 */
export function myMember(load: (isNew: boolean) => Promise<MemberEntity | undefined>) {
  /** When the avatar was last asked for anew; part of its address, so that no old copy shows. */
  const avatarTime = signal(0);
  const member = userData(async (): Promise<MemberEntity | undefined> => {
    const isNew = !!CoreHelper.getRouteData() || !member.value()?.HeadUrl;
    CoreHelper.setRouteData(false);
    if (isNew) avatarTime.set(Date.now());
    const loaded = await load(isNew);
    const HeadUrl = loaded?.HeadUrl && withQuery(loaded.HeadUrl, { v: avatarTime() });
    return { ...loaded, HeadUrl };
  });
  entered((_query, why) => why !== 'created' && member.reload());
  return member;
}
