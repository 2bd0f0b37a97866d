/*
 * Takes whole addresses through the synchronous first steps of a start and checks the route, style
 * and language that come out, then tests the address readers and the route order by themselves.
 * The start parameters, the small store and the tab's store outlive a single call, so the cases
 * set or clear what an earlier one left there.
 */
import { smallStore } from '~/core/helper/small-store';
import { getFromQueryString, getNormalizedPath, getValueFromQueryString } from './address';
import { processPath } from './process-path';
import { orderRoutes } from './route-order';
import { settleLanguage } from './start';
import { getQueryParamers, initlizeQueryParamers } from './start-params';
import { getLanguage, getStyle } from './style';
import { forgetAddressLanguage, keepAddressLanguage } from './tab-language';

/**
 * The same order as in `prepareStart`; what comes back is the shared record itself, which the next
 * call empties and refills.
 */
function start(address: string) {
  initlizeQueryParamers(address);
  keepAddressLanguage();
  processPath(address);
  settleLanguage();
  return getQueryParamers();
}

describe('the start-up query', () => {
  beforeEach(() => localStorage.clear());

  it('names the route to open', () => {
    const site = 'https://m.example.com/';
    // A `path` or `unroutehome` in the query beats the route behind "#". In the case with "100%"
    // the stray sign makes decoding fail, so the text stays as it is.
    const cases: [address: string, path: string][] = [
      [`${site}?style=en#/tmc-flight-search`, 'tmc-flight-search'],
      [`${site}#/tmc-order-detail?id=7`, 'tmc-order-detail'],
      [`${site}tabs/tab-home/?a=1`, 'tabs/tab-home'],
      [`${site}?path=%2Ftmc-hotel-search%3Fx%3D1#/login`, 'tmc-hotel-search'],
      [`${site}?unroutehome=true%23tmc-hotel-search#/login`, 'tmc-hotel-search'],
      [`${site}#/100%`, '100%'],
      [site, ''],
    ];
    for (const [address, path] of cases) expect(start(address)['path'], address).toBe(path);
    // With the app in a folder "m", that folder belongs to the base and must not show up in the
    // route.
    const base = vi.spyOn(document, 'baseURI', 'get').mockReturnValue(`${site}m/`);
    expect(start(`${site}m/tmc-order-list?a=1`)['path']).toBe('tmc-order-list');
    base.mockRestore();
    // The flag counts in any case, and the route behind its "#" is cut off once it has moved to
    // `path`.
    expect(start(`${site}?unroutehome=True%23tmc-hotel-search`)['unroutehome']).toBe('True');
  });

  it('keeps names, signs and both of its places', () => {
    // `ticket` keeps its "+" while "%3D" is decoded, and `orderId` comes from the query behind
    // "#".
    const params = start('https://m.example.com/?ticket=a+b%3D&goodsId=5&__proto__=x#/x?orderId=7');
    expect(params).toMatchObject({ ticket: 'a+b=', goodsId: '5', orderId: '7' });
    // Without a prototype on the record, `__proto__` is a key like others and changes nothing
    // else.
    expect(Object.getPrototypeOf(params)).toBeNull();
  });

  it('settles style and language: the address first, then what the user chose', () => {
    // A stored "en" works through the style only: where the address names "qlv", the language is
    // "cn" unless the address names that too.
    const cases: [query: string, stored: string | null, style: string, language: string][] = [
      ['?style=en', null, 'en', 'en'],
      ['', null, '', 'cn'],
      ['', 'en', 'en', 'en'],
      ['', 'cn', '', 'cn'],
      ['?style=qlv', 'en', 'qlv', 'cn'],
      ['?style=qlv&language=en', null, 'qlv', 'en'],
    ];
    for (const [query, stored, style, language] of cases) {
      smallStore.set('style', 'df'); // of the last run: a browser forgets it
      smallStore.set('language', stored);
      forgetAddressLanguage(); // a new tab
      start(`https://m.example.com/${query}`);
      expect([getStyle(), getLanguage()], `${query} ${stored}`).toEqual([style, language]);
    }
  });

  it('keeps the language of the address over a reload, until the user chooses another', () => {
    start('https://m.example.com/?style=en&language=en');
    // This address has no query, so "en" can only come from the tab's store; the "_en" in the
    // route has no say, as the last check shows.
    start('https://m.example.com/#/tmc-order-list_en');
    expect([getStyle(), getLanguage()]).toEqual(['en', 'en']);
    forgetAddressLanguage();
    start('https://m.example.com/#/tmc-order-list_en');
    expect([getStyle(), getLanguage()]).toEqual(['', 'cn']);
  });
});

describe('values in an address', () => {
  it('are found whatever the case of their name, unescaped and trimmed', () => {
    // A "?" in the text hides what stands before it: of "a=1?x=2" only `x` is found. "%u6587" is
    // turned into its character before the percent escapes are decoded.
    const cases: [name: string, text: string | undefined, value: string | boolean][] = [
      ['x', 'a=1&x=%20true%20', true],
      ['x', 'X=False', false],
      ['x', 'x=TrueValue', 'TrueValue'],
      ['x', 'ax=1', ''],
      ['a', 'a=1?x=2', ''],
      ['x', 'a=1?x=2', '2'],
      ['x', 'x=%E4%B8%AD%u6587', '中文'],
      ['x', 'x=50%&y=1', '50%'],
      ['x', undefined, ''],
    ];
    for (const [name, text, value] of cases) {
      expect(getFromQueryString(name, text), `${name} in ${text}`).toBe(value);
    }
    // Both queries are joined to "flag=True&url=c?d&f=g" first, so the "?" inside `url` hides
    // nothing, and "True" stays a text.
    expect(getValueFromQueryString('flag', 'https://a.b/?flag=True&url=c?d#/e?f=g')).toBe('True');
    expect(getValueFromQueryString('f', 'https://a.b/?flag=True#/e?f=g')).toBe('g');
  });

  it('leave the route path, decoded', () => {
    expect(getNormalizedPath('/tabs/%E6%88%91?x=1')).toBe('tabs/我');
  });
});

it('routes without a path of their own give way to all others', () => {
  // A missing path ranks like an empty one, and routes of equal rank keep their order, so "a"
  // stays before "b".
  const paths = ['**', '', 'a', 'b', undefined, 'c/**'];
  expect(orderRoutes(paths.map((path) => ({ path }))).map(({ path }) => path)).toEqual([
    'a',
    'b',
    '',
    undefined,
    '**',
    'c/**',
  ]);
});
