import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { AppSettings } from '~/core/api/app-settings';
import { IdentityService } from '~/core/identity/identity.service';
import { IdentityEntity } from '~/core/records/people';
import { ConfigService } from './config.service';
import { StorageService } from './storage.service';
import { ThemeService } from './theme.service';

describe('StorageService', () => {
  it('keeps records, and never fails its callers', async () => {
    const storage = TestBed.inject(StorageService);
    expect(await storage.get('nothing')).toBeUndefined();
    await storage.set('cities', [{ Code: 'PEK', Name: '北京' }]);
    expect(await new StorageService().get('cities')).toEqual([{ Code: 'PEK', Name: '北京' }]);
    expect(await storage.get<object>('cities', {})).toEqual({});
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    await storage.set('function', () => undefined);
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });
});

it('a store that never answers counts as empty, and holds up nobody for long', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const open = vi.spyOn(indexedDB, 'open').mockReturnValue({} as IDBOpenDBRequest);
  const storage = new StorageService();
  const search = storage
    .get('from', 'PEK')
    .then(async (from) => [from, await storage.get('to'), await storage.set('from', 'SHA')]);
  await vi.advanceTimersByTimeAsync(2200);
  expect(await search).toEqual(['PEK', undefined, undefined]);
  open.mockRestore();
  vi.useRealTimers();
});

describe('ThemeService', () => {
  it('prefers the stored choice to the system', async () => {
    const isSystemDark = matchMedia('(prefers-color-scheme: dark)').matches;
    const stored = isSystemDark ? 'light' : 'dark';
    const storage = { get: async () => stored };
    TestBed.configureTestingModule({ providers: [{ provide: StorageService, useValue: storage }] });
    const theme = TestBed.inject(ThemeService);
    expect(await firstValueFrom(theme.getModeSource())).toBe(stored);
    theme.setModeSource('dark');
    expect(document.body.classList).toContain('dark');
    theme.setModeSource('light');
    expect(document.body.classList).not.toContain('dark');
  });
});

describe('ConfigService', () => {
  it('fills at start and at each logout', async () => {
    const identity = new BehaviorSubject<IdentityEntity | null>({ Ticket: 't', Id: '1' });
    const settings = { getAppConfig: async () => ({ LogoImageUrl: '/logo.png' }) };
    TestBed.configureTestingModule({
      providers: [
        { provide: AppSettings, useValue: settings },
        { provide: IdentityService, useValue: { getIdentitySource: () => identity } },
      ],
    });
    const config = TestBed.inject(ConfigService);
    expect(await config.getConfigAsync()).toMatchObject({
      LogoImageUrl: '/logo.png',
      Status: true,
    });
    config.replaceConfigProperty({ LogoImageUrl: '', HotelLogoImageUrl: '/hotel.png' });
    identity.next({ Ticket: 'renewed', Id: '1' });
    const agent = { LogoImageUrl: '/logo.png', HotelLogoImageUrl: '/hotel.png' };
    expect(await config.getConfigAsync()).toMatchObject(agent);
    identity.next(null);
    const { HotelLogoImageUrl, Status } = await config.getConfigAsync();
    expect([HotelLogoImageUrl, Status]).toEqual([undefined, false]);
  });
});
