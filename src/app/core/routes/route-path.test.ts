import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { setStyle } from '~/core/start/style';
import { findRoute, findVariant, normalizeRoutePath, removeStyleSuffix } from './route-path';

const screen = { children: [] };

describe('the paths of a screen’s looks', () => {
  let router: Router;

  beforeEach(() => {
    const routes = [
      { path: 'tabs', children: [{ path: 'tab-home', ...screen }] },
      { path: 'tabs_qlv', children: [{ path: 'tab-my_qlv', ...screen }] },
      { path: 'search', ...screen },
      { path: 'search_qlv', ...screen },
      { path: 'list_df', pathMatch: 'full' as const, redirectTo: '/search' },
    ];
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '', children: routes }])],
    });
    router = TestBed.inject(Router);
  });
  afterEach(() => setStyle(''));

  it.each([
    ['qlv', '/search?from=SHA', 'search_qlv'],
    ['qlv', 'search_QLV', 'search_qlv'],
    ['qlv', '/tabs/tab-my', 'tabs_qlv/tab-my_qlv'],
    ['qlv', 'tabs/tab-home', undefined],
    ['qlv', 'tabs_qlv/tab-my_qlv', undefined],
    ['df', 'list', 'search'],
    ['cn', 'search', undefined],
    ['en', 'tabs_qlv/tab-my_qlv', undefined],
    ['(', 'search', undefined],
  ])('with the style "%s" %s opens as %s', (style, path, variant) => {
    setStyle(style);
    expect(findVariant(router, path)).toBe(variant);
  });

  it('reads addresses', () => {
    expect(normalizeRoutePath('/search%2Dlist/?a=1?b')).toBe('search-list');
    expect(removeStyleSuffix('a_en_qlv')).toBe('aenqlv');
  });

  it('ends a circle of redirects, and counts anew when a screen is reached', async () => {
    const look = () => {
      for (let i = 0; i < 2000; i++) findRoute(router, 'search');
    };
    look();
    await router.navigateByUrl('/search');
    look();
    expect(() => findRoute(router, 'search')).toThrow('search路由导致循环次数过多');
  });
});
