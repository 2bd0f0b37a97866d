/*
 * Starts the app on an alias, for a company user and for an individual, and then switches the role
 * while it runs.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { HrService } from '~/core/company/hr.service';
import { IdentityService } from '~/core/identity/identity.service';
import { aliases } from './aliases.routes';

it.each([
  ['a company user', { TmcId: '5' }, '/tmc-order-list?tabId=2'],
  ['an individual', {}, '/public-order-list?tabId=2'],
])('opens the order list of %s, also when the app starts with it', async (_, Numbers, list) => {
  const screens = ['home', 'tmc-order-list', 'public-order-list'];
  // Empty children let the router match a screen without loading a page.
  const routes = [...aliases, ...screens.map((path) => ({ path, children: [] }))];
  TestBed.configureTestingModule({
    providers: [...new FakeApi({}).providers, provideRouter(routes)],
  });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 'ticket', Numbers });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/order-list?tabId=2');
  // The query has to survive the redirect.
  expect(router.url).toBe(list);

  // The router has navigated by now, so the alias follows the role source: even the user with
  // TmcId 5 gets the public list.
  TestBed.inject(HrService).setRoleSource('public'); // on a private trip
  await router.navigateByUrl('/home');
  await router.navigateByUrl('/order-list');
  expect(router.url).toBe('/public-order-list');
});
