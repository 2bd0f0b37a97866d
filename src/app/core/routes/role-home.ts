import { isBpmHome, isLoggedIn, isTmcHome, Role } from '~/core/identity/roles';
import type { IdentityEntity } from '~/core/records/people';
import { normalizeRoutePath } from './route-path';

/** Whose screens somebody uses; nothing for nobody. */
export function roleOf(identity: IdentityEntity | null): Role | undefined {
  if (!isLoggedIn(identity)) return undefined;
  if (isTmcHome(identity)) return 'tmc';
  return isBpmHome(identity) ? 'bpm' : 'public';
}

export const homeOf = (role: Role): string => `tabs/tab-${role}-home`;

/** The address is that of a screen for individual users. */
export const isOfIndividuals = (url: string): boolean =>
  /^(tabs\w*\/tab-)?public-/.test(normalizeRoutePath(url));
