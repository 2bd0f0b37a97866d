import type { ActivatedRouteSnapshot, Data, Params } from '@angular/router';
import { AppRouteReuseStrategy } from './screen-reuse';

it('a screen is kept or made anew as its route says', () => {
  const routeConfig = { path: ':id' };
  const at = (id: string, data: Data = {}, config = routeConfig) =>
    ({ routeConfig: config, params: { id } as Params, data }) as unknown as ActivatedRouteSnapshot;
  const now = at('1');
  const cases: [next: ActivatedRouteSnapshot, isReused: boolean][] = [
    [at('1'), true],
    [at('2'), false],
    [at('2', { keepAlive: true }), true],
    [at('2', { keepAlive: true }, { path: 'other' }), false],
    [at('1', { isReuse: false }), false],
    [at('1', { isReuse: '' }), false],
  ];
  const strategy = new AppRouteReuseStrategy();
  expect(cases.map(([next]) => strategy.shouldReuseRoute(next, now))).toEqual(
    cases.map(([, isReused]) => isReused),
  );
});
