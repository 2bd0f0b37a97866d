import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { fetchAhead } from './fetch-ahead';
import { screenRoutes, screens } from './screens';

@Component({ template: '' })
class Screen {}

const file = { ScreenPageModule: screenRoutes(Screen) };

it('a screen whose files could not be fetched ahead opens as if nobody had tried', async () => {
  const error = vi.spyOn(console, 'error');
  const search = vi.fn(async () => file).mockRejectedValueOnce(new TypeError('no network'));
  const hotels = vi.fn(async () => file);
  const routes = screens({
    'tabs/tab-tmc-home': async () => file,
    'tmc-flight-search': search,
    'tmc-hotel-search': hotels,
  });
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/tabs/tab-tmc-home');

  fetchAhead(router);
  await vi.waitFor(() => expect(hotels).toHaveBeenCalled()); // the others still come
  expect(search).toHaveBeenCalledOnce();
  expect(document.querySelector('ion-toast')).toBeNull();
  expect(error).not.toHaveBeenCalled();

  expect(await router.navigateByUrl('/tmc-flight-search')).toBe(true);
  expect(search).toHaveBeenCalledTimes(2);
});
