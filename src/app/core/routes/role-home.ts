import { isBpmHome, isLoggedIn, isTmcHome, Role } from '~/core/identity/roles';
import type { IdentityEntity } from '~/core/records/people';

/** Whose screens somebody uses; nothing for nobody. */
export function roleOf(identity: IdentityEntity | null): Role | undefined {
  if (!isLoggedIn(identity)) return undefined;
  if (isTmcHome(identity)) return 'tmc';
  return isBpmHome(identity) ? 'bpm' : 'public';
}

/** The home tab of the user's role. */
export function roleHome(identity: IdentityEntity | null): string | undefined {
  const role = roleOf(identity);
  return role && `tabs/tab-${role}-home`;
}
