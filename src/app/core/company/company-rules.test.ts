/*
 * Checks the company's booking rules through tables of cases: which products may be booked, when
 * an approver is shown and when a search needs a travel form.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { withVariables } from '~/core/helper/variables';
import { ApprovalType } from '~/core/records/enums';
import { EnvironmentConfig } from '../../../environments/environment';
import { BookRight, isApproved, isBookable, needsTravelForm } from './company-rules';
import type { TmcEntity } from './company.records';

const { mockProBuild } = EnvironmentConfig;
// The configuration object is shared, so a mock build switched on by one test would otherwise last
// into the next.
afterEach(() => void (EnvironmentConfig.mockProBuild = mockProBuild));

describe('booking rights', () => {
  const all = { HasFlight: true, HasInternationalFlight: true, HasHotel: true, HasGP: true };

  // Trains fail because `all` has no `HasTrain`, while the bulletin needs no field. 'constructor'
  // finds an inherited member in the lookup table, which then names no region field, so the answer
  // is still false.
  it.each<[BookRight, boolean]>([
    ['flight', true],
    ['hotel', true],
    ['flightGp', true],
    ['train', false],
    ['bulletin', true],
    ['international-flight', false],
    ['constructor' as BookRight, false],
  ])('%s: %s', (kind, isAllowed) => {
    expect(isBookable(kind, all)).toBe(isAllowed);
    expect(isBookable(kind, null)).toBe(false);
  });

  it('sells international flights in mock builds', () => {
    EnvironmentConfig.mockProBuild = true;
    expect(isBookable('international-flight', all)).toBe(true);
  });
});

it.each([
  [ApprovalType.Approver, false, true],
  [ApprovalType.ExceedPolicyApprover, false, false],
  [ApprovalType.ExceedPolicyApprover, true, true],
  [ApprovalType.ExceedPolicyFree, true, false],
  [undefined, true, false],
])('approval %s, out of policy %s: approver shown %s', (type, hasRules, isShown) => {
  expect(isApproved({ TrainApprovalType: type }, 'Train', hasRules)).toBe(isShown);
});

// A `GetTravelUrl` on the company itself decides by its 'IsShowBeforeApproval' mark; the one in
// `Variables` counts only without it, and there any real address is enough.
it.each([
  [{ GetTravelUrl: 'https://travel.example.com/?IsShowBeforeApproval=true' }, true],
  [{ GetTravelUrl: 'https://travel.example.com/' }, false],
  [{ Variables: '{"GetTravelUrl": "https://travel.example.com/"}' }, true],
  [{ Variables: '{"GetTravelUrl": "undefined"}' }, false],
  [{ Variables: 'unreadable' }, false],
  [{}, false],
])('a search with %j needs a travel form: %s', (tmc, isNeeded) => {
  expect(needsTravelForm(withVariables<TmcEntity>(tmc))).toBe(isNeeded);
});
