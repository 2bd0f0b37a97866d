import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AppNavController } from './app-nav-controller';

@Component({ template: '' })
class Screen {}

it('a screen finds its query as a reload would give it', async () => {
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: 'a', component: Screen }])],
  });
  const controller = TestBed.inject(AppNavController);
  const queryParams = { paid: true, tab: 1, city: undefined, kinds: [1, 2] };
  for (const way of ['navigateForward', 'navigateRoot', 'navigateBack'] as const) {
    await controller[way]('a', { queryParams });
    const { root } = TestBed.inject(Router).routerState.snapshot;
    expect(root.queryParams).toEqual({ paid: 'true', tab: '1', kinds: ['1', '2'] });
  }
});
