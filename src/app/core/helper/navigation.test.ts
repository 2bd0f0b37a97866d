import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouteReuseStrategy } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { AppRouteReuseStrategy } from '~/core/screen-reuse';
import { clearNavStack, go, goRoot } from './navigation';

@Component({ template: '' })
class Screen {}

@Component({ selector: 'app-first', template: '' })
class FirstScreen {
  constructor() {
    clearNavStack();
  }
}

@Component({ imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
class Shell {}

it('a screen has nothing behind it when it is the new root, or says so itself', async () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: RouteReuseStrategy, useClass: AppRouteReuseStrategy },
      provideRouter([
        { path: 'first', component: FirstScreen },
        { path: ':name', component: Screen },
      ]),
    ],
  });
  TestBed.createComponent(Shell).detectChanges();
  const outlet = () => TestBed.inject(NavController)['topOutlet']!;
  const depths: [open: () => Promise<boolean>, canGoBack: boolean][] = [
    [() => go('a'), false],
    [() => go(['b'], { queryParams: { x: 1 } }), true],
    [() => go('first?x=1'), false],
    [() => go('c'), true],
    [() => goRoot('a'), false],
  ];
  for (const [open, canGoBack] of depths) {
    expect(await open()).toBe(true);
    await vi.waitFor(() => expect(outlet().canGoBack(), String(open)).toBe(canGoBack));
  }
  await go('c', { queryParams: { doRefresh: true, id: undefined } });
  expect(TestBed.inject(Router).routerState.root.snapshot.queryParams).toEqual({
    doRefresh: 'true',
  });
});
