import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { HomeEntries } from './home-entries';

describe('HomeEntries', () => {
  const go = vi.spyOn(CoreHelper, 'go');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const regions: Record<string, boolean> = {};

  beforeEach(() => {
    localStorage.clear();
    go.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    const api = new FakeApi({ 'TmcApiHomeUrl-Home-GetRegionType': () => regions });
    TestBed.configureTestingModule({ providers: api.providers });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: {} });
  });
  afterAll(() => vi.restoreAllMocks());

  it('opens only what the company may book', async () => {
    Object.assign(regions, { HasTrain: true, HasHotel: false });
    const entries = TestBed.inject(HomeEntries);
    await entries.goToPage('train', { date: '1' });
    expect(go).toHaveBeenCalledWith('tmc-train-search', { queryParams: { date: '1' } });
    go.mockClear();
    await entries.goToPage('hotel');
    expect(go).not.toHaveBeenCalled();
    expect(alert).toHaveBeenCalledWith('您没有预订权限');
  });

  it.each([
    ['tmc-flight-gp-search?from=train', true],
    ['tmc-hotel-search', false],
    ['tmc-order-list', true],
  ])('an item that leads to %s is bookable: %s', async (url, isShown) => {
    Object.assign(regions, { HasTrain: true, HasHotel: false, HasGP: false });
    const item = { Name: '', Url: { url } };
    expect(await TestBed.inject(HomeEntries).isShow(item)).toBe(isShown);
  });
});
