import { handles } from '~/core/helper/handles';
import { setTicket } from '~/core/helper/ticket';
import { initlizeQueryParamers } from '~/core/start/start-params';
import {
  givenPage,
  isOwnHost,
  isTrustedPage,
  mayHaveTicket,
  setServerHosts,
  webAddress,
  withQuery,
  withTicket,
} from './system-hosts';

afterEach(() => {
  localStorage.clear();
  setServerHosts({});
  initlizeQueryParamers('');
});

describe('addresses', () => {
  it('of the web are http(s) only', () => {
    expect(webAddress(' HTTPS://a.b/c ')).toBe('HTTPS://a.b/c');
    const others = ['javascript:alert(1)', 'http//a', 'https://', '//a.b', 'json://{}', '', null];
    for (const other of others) expect(webAddress(other), String(other)).toBeUndefined();
  });

  it('are the system’s own by their host alone', () => {
    setServerHosts({ TmcApiHomeUrl: 'https://tmc.partner.test:8443/api' });
    initlizeQueryParamers('https://x/?domain=evil.test');
    const cases: [url: string, isOwn: boolean][] = [
      ['https://example.com/a', true],
      ['https://h5.example.com', true],
      ['https://tmc.partner.test/x', true],
      ['https://other.partner.test', false],
      ['https://example.com.evil.test', false],
      ['https://notexample.com', false],
      ['https://example.com@evil.test/', false],
      ['https://evil.test%2F@example.com/', false],
      ['https://:%40evil.test%2F@example.com/', false],
      ['https://evil.test/?example.com', false],
      ['ftp://example.com', false],
      ['example.com', false],
    ];
    for (const [url, isOwn] of cases) expect(isOwnHost(url), url).toBe(isOwn);
  });

  it('without encryption are nobody’s where the backend has it', () => {
    vi.spyOn(handles.CONFIG, 'getApiUrl').mockReturnValue('https://api.example.com');
    expect([isOwnHost('http://h5.example.com'), isOwnHost('HTTPS://h5.example.com')]).toEqual([
      false,
      true,
    ]);
    vi.restoreAllMocks();
  });

  it('that the backend gave a screen are trusted with their site', () => {
    const pages = ['https://insurer.test/b', 'http://insurer.test/a', 'https://x.insurer.test/'];
    expect(pages.map(isTrustedPage)).toEqual([false, false, false]);
    expect(givenPage('https%3A%2F%2Finsurer.test%2Fa')).toBe('https%3A%2F%2Finsurer.test%2Fa');
    expect(pages.map(isTrustedPage)).toEqual([true, false, false]);
    expect(isOwnHost(pages[0]!)).toBe(false); // and get no ticket
  });

  it('take parameters before their "#"', () => {
    const cases: [url: string, result: string][] = [
      ['https://a.b/c', 'https://a.b/c?x=1%262'],
      ['https://a.b/c?', 'https://a.b/c?x=1%262'],
      ['https://a.b/c?y=%E4#/d?e=f', 'https://a.b/c?y=%E4&x=1%262#/d?e=f'],
      ['https://a.b/?X=0&y=2', 'https://a.b/?y=2&x=1%262'],
    ];
    for (const [url, result] of cases) expect(withQuery(url, { x: '1&2' }), url).toBe(result);
  });

  it('get the ticket when they are our own', () => {
    expect(withTicket('https://example.com/')).toBe('https://example.com/');
    setTicket('a+b=');
    expect(withTicket('https://example.com/#/x')).toBe('https://example.com/?ticket=a%2Bb%3D#/x');
    expect(withTicket('https://evil.test/')).toBe('https://evil.test/');
  });

  it('get no ticket where that would log somebody in on the web, however they are written', () => {
    const logins = [
      'Home/SetIdentity?key=1',
      'home/%73et%49dentity?key=1',
      'Home/Set%49dentity/%E4?key=1',
      'Home/%/%2/Set%2549dentity',
      'Home/Set%252525%34%39dentity',
      'Home/Set%u0049dentity',
      'Home/Set%C1%89dentity',
      'Home/Set%E0%81%89dentity',
      'Home/Set\tIdentity',
      'Home/Set%09Identity',
      'a/..;/Home//SetIdentity;x=1/.',
      'a\\..\\Home\\SetIdentity.',
      '%3F/../Home/SetIdentity',
      '?/Home/SetIdentity?key=1',
      '#/Home/SetIdentity?key=1',
    ];
    const pages = ['100%', '%E4/a', 'set/identity', '%E8%AE%BE%E7%BD%AE?a=%E4%BD%A0', 'asset%'];
    const mayHave = (path: string) => mayHaveTicket(`https://example.com/${path}`);
    expect(logins.filter(mayHave)).toEqual([]);
    expect(pages.filter(mayHave)).toEqual(pages);
    expect(mayHaveTicket('\u00a0https://example.com/Home/SetIdentity?key=1')).toBe(false);
  });
});
