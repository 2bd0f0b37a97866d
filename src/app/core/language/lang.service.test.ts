import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { LangService } from './lang.service';

const translate = 'TmcApiHomeUrl-Translate-Translate';
const started = CoreHelper.getQueryParamers();

const slowly = () => new Promise<boolean>((pass) => setTimeout(() => pass(true), 100));
const routes = [
  { path: 'login', children: [], canActivate: [slowly] },
  { path: '**', children: [] },
];

describe('LangService', () => {
  let api: FakeApi;
  let service: LangService;
  let router: Router;
  const page = document.createElement('p');

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'setTimeout', 'clearTimeout'] });
    api = new FakeApi({ [translate]: { Content: ['Tickets'] } });
    TestBed.configureTestingModule({
      providers: [...api.providers, provideRouter(routes)],
    });
    service = TestBed.inject(LangService);
    router = TestBed.inject(Router);
    page.textContent = '机票';
    document.body.append(page);
  });

  afterEach(() => {
    service.stop();
    service.setLang();
    delete started['language'];
    page.remove();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const logIn = (Id: string | null) =>
    TestBed.inject(IdentityService).setIdentity({ Id, Ticket: Id && 't' });

  it.each([
    ['', '', false, true],
    ['', 'en', true, true],
    ['EN', 'en', true, false],
    ['qlv', 'cn', false, true],
  ])('style %j, language %j: English %s, Chinese %s', (style, language, isEn, isCn) => {
    CoreHelper.setStyle(style);
    CoreHelper.setStorage('language', language);
    started['language'] = language;
    expect([service.isEn, service.isCn]).toEqual([isEn, isCn]);
  });

  it('a chosen language takes the place of the one in the address', () => {
    started['language'] = 'cn';
    service.setLang('en');
    expect([started['language'], service.isEn]).toEqual(['en', true]);
  });

  it('translates the page for English users while they are logged in', async () => {
    logIn('1');
    await vi.advanceTimersByTimeAsync(1000);
    expect(api.requests).toEqual([]);
    service.setLang('en');
    service.translate();
    await vi.advanceTimersByTimeAsync(1000);
    expect(page.textContent).toBe('Tickets');

    await router.navigateByUrl('/orders?type=1');
    vi.spyOn(CoreHelper, 'getRoutePath').mockReturnValue('orders_en');
    logIn(null);
    page.innerHTML = '机票<b>网络错误</b>';
    await vi.advanceTimersByTimeAsync(2000);
    expect(page.textContent).toBe('机票Network error'); // the app's own English is for everybody
    expect(router.url).toBe('/orders_en?type=1');
  });

  it('does not stand in the way to the login screen', async () => {
    await router.navigateByUrl('/orders');
    vi.spyOn(CoreHelper, 'getRoutePath').mockReturnValue('orders_en');
    logIn(null);
    void router.navigateByUrl('/login');
    await vi.advanceTimersByTimeAsync(1000);
    expect(router.url).toBe('/login');
  });
});
