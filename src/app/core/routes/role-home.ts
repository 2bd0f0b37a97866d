import type { Role } from '~/core/company/hr.service';
import type { IdentityEntity } from '~/core/records/people';

/** Whose screens somebody uses; nothing for nobody. */
export function roleOf(identity: IdentityEntity | null): Role | undefined {
  if (!identity?.Ticket || !identity.Id || identity.Id === '0') return undefined;
  const { TmcId, AgentId, BpmId } = identity.Numbers ?? {};
  if (TmcId || AgentId) return 'tmc';
  return BpmId ? 'bpm' : 'public';
}

/** The home tab of the user's role. */
export function roleHome(identity: IdentityEntity | null): string | undefined {
  const role = roleOf(identity);
  return role && `tabs/tab-${role}-home`;
}
