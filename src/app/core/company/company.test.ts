/*
 * Tests `Company` on a `FakeApi` that at first knows only the agent's reply, so a request for the
 * company's record or the region types rejects until a test adds one. `logIn` puts a new identity
 * into the same `IdentityService` that `Company` listens to, and this is how the tests switch
 * user, agent and customer. The counts of sent requests show which answers came from what was
 * already loaded.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Company } from './company';

const getTmc = 'TmcApiHomeUrl-Tmc-GetTmc';
const getRegions = 'TmcApiHomeUrl-Home-GetRegionType';

describe('Company', () => {
  let api: FakeApi;
  let company: Company;
  let identity: IdentityService;

  const logIn = (Id: string, Numbers = {}) => identity.setIdentity({ Id, Ticket: 't', Numbers });

  beforeEach(() => {
    localStorage.clear();
    api = new FakeApi({ 'TmcApiHomeUrl-Home-Agent': { LogoUrl: 'logo', HotelLogoUrl: 'hotel' } });
    TestBed.configureTestingModule({ providers: api.providers });
    identity = TestBed.inject(IdentityService);
    company = TestBed.inject(Company);
  });

  it('asks again after a failure, and for every other company', async () => {
    await expect(company.getTmc()).rejects.toContain('no reply');
    api.replies[getTmc] = { Name: '星澜', Variables: '{"CheckPolicyUrl": "https://a.example"}' };
    const [one, other] = await Promise.all([company.getTmc(), company.getTmc()]);
    expect(one).toBe(other);
    expect(await company.getTmcVariablesValue('CheckPolicyUrl')).toBe('https://a.example');
    expect(await company.getTmcVariablesValue('GetTravelUrl')).toBeNull();
    // The first request failed and was not kept. The two calls made together shared the second,
    // and both variable lookups read its result.
    expect(api.sent(getTmc)).toHaveLength(2);
    logIn('1', { TmcId: '9' });
    await company.getTmc();
    expect(api.sent(getTmc)).toHaveLength(3);
  });

  it('does not take a failure for a missing right', async () => {
    // An empty kind is answered before the region types are asked for, so this does not reject
    // although no reply exists yet.
    expect(await company.hasBookRight('')).toBe(false);
    await expect(company.hasBookRight('flight')).rejects.toContain('no reply');
    expect(await company.checkHasHotelBookRight()).toBe(false);
    api.replies[getRegions] = { HasFlight: true };
    expect(await company.hasBookRight('flight')).toBe(true);
    expect(await company.hasBookRight('hotel')).toBe(false);
  });

  it('knows an agent as soon as he is logged in, and whether he has chosen a customer', () => {
    // With nobody logged in there is no agent, and so no customer that has still to be chosen.
    expect([company.isAgent(), company.checkShouldAndHasSelectTmc()]).toEqual([false, true]);
    logIn('1', { AgentId: '7' });
    expect([company.isAgent(), company.checkShouldAndHasSelectTmc()]).toEqual([true, false]);
    logIn('1', { AgentId: '7', TmcId: '9' });
    expect(company.checkShouldAndHasSelectTmc()).toBe(true);
    company.setSelectedCompanySource({ Name: '远航' });
    const seen = vi.fn();
    company.getSelectedCompanySource().subscribe(seen);
    logIn('1', { AgentId: '7', TmcId: '8' }); // chosen elsewhere, its name is not known
    // The subject replays its current value on subscribing, hence the first call. The login then
    // finds no stored choice and puts null in its place.
    expect(seen.mock.calls).toEqual([[{ Name: '远航' }], [null]]);
    CoreHelper.setStorage('customerchoice', { Id: '81', Name: '云启' }); // on another tab
    logIn('1', { AgentId: '7', TmcId: '8', TmcCompanyId: '81' });
    expect(seen).toHaveBeenLastCalledWith({ Id: '81', Name: '云启' });
    // The stored choice still matches company 81, but without an `AgentId` it is not taken up.
    logIn('2', { TmcId: '8', TmcCompanyId: '81' }); // no agent
    expect(seen).toHaveBeenLastCalledWith(null);
    identity.removeIdentity();
    expect(company.isAgent()).toBe(false);
  });

  it("shows the serving company's logos where none is configured", async () => {
    // A configured hotel logo makes `reloadLogos` stop before it asks for the agent, so it has to
    // go before the login.
    delete api.images.HotelLogoImageUrl;
    logIn('1', { TmcId: '9' });
    // The login starts the reload without waiting for it, so the result has to be polled for.
    await vi.waitFor(() =>
      expect(api.images).toEqual({ LogoImageUrl: 'logo', HotelLogoImageUrl: 'hotel' }),
    );
    expect(api.requests[0]).toMatchObject({ Method: 'TmcApiHomeUrl-Home-Agent', TmcId: '9' });
    expect(await company.getAgent()).toMatchObject({ LogoFullFileName: 'logo' });
    // `getAgent` is content with the record that the logo reload fetched, though it passes other
    // arguments.
    expect(api.requests).toHaveLength(1);
  });
});
