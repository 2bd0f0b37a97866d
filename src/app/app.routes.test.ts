import { TestBed } from '@angular/core/testing';
import { provideRouter, Route, Router, Routes } from '@angular/router';
import { screens } from '~/app.routes';
import { findVariant } from '~/core/routes/route-path';
import { needScreen, screens as register } from '~/core/routes/screens';
import { orderRoutes } from '~/core/start/route-order';
import { setStyle } from '~/core/start/style';

/** The table's rows with their full paths. */
const rows = (routes: Routes, parent = ''): Route[] =>
  routes.flatMap((route) => [
    { ...route, path: parent + route.path },
    ...rows(route.children ?? [], `${parent}${route.path}/`),
  ]);

describe('the route table', () => {
  const all = rows(screens);
  const paths = all.map(({ path }) => path!);

  afterEach(() => setStyle(''));
  // Test files share one page: the orders of others would wait for whole screens.
  afterAll(() => {
    register(Object.fromEntries(paths.map((path) => [path, 'absent'])));
    return needScreen(paths[0]!);
  });

  it('has one row for a path, and a screen behind every redirect', () => {
    const known = paths.filter((path) => path !== '**');
    expect(known.filter((path, i) => known.indexOf(path) !== i)).toEqual([]);
    const final = new Set(all.filter((row) => !row.redirectTo).map(({ path }) => path));
    const lost = all.filter(({ path, redirectTo }) => {
      if (typeof redirectTo !== 'string') return false;
      const tabs = /^tabs\w*\//.exec(path!)?.[0] ?? '';
      return !final.has(redirectTo) && !final.has(tabs + redirectTo);
    });
    expect(lost).toEqual([]);
  });

  it('loads a screen for every row', async () => {
    const lazy = all.filter((row) => row.loadChildren);
    const loaded = lazy.map(async (row) => row.loadChildren!());
    for (const routes of await Promise.all(loaded)) {
      expect(routes).toContainEqual(expect.objectContaining({ path: '' }));
    }
  });

  it.each(['', 'cn', 'en', 'df', 'qlv'])('never runs in a circle with the style "%s"', (style) => {
    TestBed.configureTestingModule({ providers: [provideRouter(orderRoutes(screens))] });
    const router = TestBed.inject(Router);
    setStyle(style);
    for (const path of paths) {
      const steps = [path];
      for (let next; (next = findVariant(router, steps.at(-1)!)) && next !== steps.at(-1);) {
        expect(steps).not.toContain(next);
        steps.push(next);
      }
    }
  });
});
