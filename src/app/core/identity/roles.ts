import type { IdentityEntity } from '~/core/records/people';

/** Picks the home, tab bar and product services: company user, individual, workbench user. */
export type Role = 'tmc' | 'public' | 'bpm';

type Identity = IdentityEntity | null | undefined;

export const isLoggedIn = (identity: Identity): boolean =>
  !!identity?.Ticket && !!identity.Id && identity.Id !== '0';

/** An agent of the travel management company, who acts for its customers. */
export const isAgent = (identity: Identity): boolean =>
  !!identity?.Ticket && Number(identity.Numbers?.AgentId) > 0;

export const isTmcHome = (identity: Identity): boolean =>
  !!identity?.Numbers?.TmcId || !!identity?.Numbers?.AgentId;

export const isBpmHome = (identity: Identity): boolean => !!identity?.Numbers?.BpmId;

export const isPublicHome = (identity: Identity): boolean =>
  isLoggedIn(identity) && !isTmcHome(identity) && !isBpmHome(identity);

/** The role until a home screen sets its own. */
export const firstRole = (identity: Identity): Role =>
  identity?.Numbers?.AgentId ? 'tmc' : isBpmHome(identity) ? 'bpm' : 'public';
