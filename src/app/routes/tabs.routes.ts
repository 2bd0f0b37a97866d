/*
 * Builds the routes of the two tab shells, `tabs` and `tabs_qlv`, together with the short
 * addresses that lead into them. Both shells show `TabsPage` and hold their screens as children;
 * the second also carries a suffix in its route data and is checked by `StyleRouteGuard`.
 * Redirects at the top level turn a bare name into a shell path, and guards on routes without a
 * component settle the addresses whose target depends on more than the path.
 */
import { Routes } from '@angular/router';
import { RoleHomeGuard, TabMyPageGuard } from '~/core/routes/guards';
import { redirects, screens } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { TabsPage } from '~/core/shell/tabs/tabs.page';
import { TmcHomeDfPageModule } from '~/home/tab-tmc-home/tab-tmc-home.page';

/**
 * Angular takes the first route that matches, so `**` has to stay last: anything placed after it
 * would not be reached. Redirects can follow one another: `tabs/my` becomes `tabs/tab-my`, where
 * `TabMyPageGuard` takes over. Routes with `children: []` are there for their guard, since Angular
 * rejects a route that has neither a component, children nor a redirect. `TmcHomeDfPageModule` is
 * imported at the top, unlike the other tabs, which load on demand.
 */
export const tabScreens: Routes = [
  ...redirects({
    'tabs/tab-tmc-order-list': 'tmc-order-list',
    'tabs_qlv/tmc-order-list_qlv': 'tmc-order-list_qlv',
  }),
  {
    path: 'tabs',
    component: TabsPage,
    children: [
      ...redirects({ '': 'tab-tmc-home', my: 'tab-my' }),
      { path: 'tab-my', canActivate: [TabMyPageGuard], children: [] },
      // Most users start here: it comes with the app.
      { path: 'tab-tmc-home', children: TmcHomeDfPageModule },
      ...screens({
        'tab-public-home': () => import('~/home/tab-public-home/tab-public-home.page'),
        'tab-bpm-home': () => import('~/home/tab-bpm-home/tab-bpm-home.page'),
        'tab-tmc-trip': () => import('~/home/tab-tmc-trip/tab-tmc-trip.page'),
        'tab-public-trip': () => import('~/home/tab-public-trip/tab-public-trip.page'),
        'tab-tmc-my': () => import('~/account/tab-tmc-my/tab-tmc-my.page'),
        'tab-public-my': () => import('~/account/tab-public-my/tab-public-my.page'),
        'tab-tmc-bx': () => import('~/approval/tab-tmc-bx/tab-tmc-bx.page'),
      }),
    ],
  },
  {
    path: 'tabs_qlv',
    data: { suffix: '_qlv' },
    component: TabsPage,
    canActivate: [StyleRouteGuard],
    children: [
      ...redirects({ '': 'tab-tmc-home_qlv' }),
      ...screens({
        'tab-tmc-home_qlv': () => import('~/home/tab-tmc-home/tab-tmc-home-qlv.page'),
        'tab-public-home_qlv': () => import('~/home/tab-public-home/tab-public-home-qlv.page'),
        'tab-tmc-trip_qlv': () => import('~/home/tab-tmc-trip/tab-tmc-trip.page'),
        'tab-public-trip_qlv': () => import('~/home/tab-public-trip/tab-public-trip.page'),
        'tab-tmc-my_qlv': () => import('~/account/tab-tmc-my/tab-tmc-my-qlv.page'),
        'tab-public-my_qlv': () => import('~/account/tab-public-my/tab-public-my-qlv.page'),
      }),
    ],
  },
  ...redirects({
    'tab-tmc-home': 'tabs/tab-tmc-home',
    'tab-public-home': 'tabs/tab-public-home',
    'tab-bpm-home': 'tabs/tab-bpm-home',
    'tab-public-trip': 'tabs/tab-public-trip',
    'tab-my': 'tabs/tab-my',
    'public-home': 'tabs/tab-public-home',
    'tourist-home': 'tabs/tab-public-home',
    'tab-tmc-home_qlv': 'tabs_qlv/tab-tmc-home_qlv',
    'tab-public-home_qlv': 'tabs_qlv/tab-public-home_qlv',
    'tab-tmc-trip_qlv': 'tabs_qlv/tab-tmc-trip_qlv',
    'tab-public-trip_qlv': 'tabs_qlv/tab-public-trip_qlv',
    'tab-tmc-my_qlv': 'tabs_qlv/tab-tmc-my_qlv',
    'tab-public-my_qlv': 'tabs_qlv/tab-public-my_qlv',
    'tab-my_qlv': 'tabs_qlv/tab-tmc-my_qlv',
    home_qlv: 'tabs_qlv/tab-tmc-home_qlv',
    // Screens lead back to it in every style.
    'tab-tmc-my': 'tabs_qlv/tab-tmc-my_qlv',
  }),
  // The default address and every unknown one.
  { path: '**', canActivate: [RoleHomeGuard], children: [] },
];
