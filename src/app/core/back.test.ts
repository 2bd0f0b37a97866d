import { BrowserPlatformLocation, Location, PlatformLocation } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { FakeApi } from './api/fake-api';
import { AppNavController } from './app-nav-controller';
import { BackService, closeTopFirst } from './back';
import { CoreHelper } from './helper/core-helper';
import { quietUntilTouched } from './helper/dialogs';
import { orderUnderWay } from './orders/order-under-way';
import { CanDeactivateGuard } from './routes/can-deactivate.guard';

@Component({ selector: 'test-screen', template: 'screen' })
class Screen {}

const mayLeave = signal<boolean | Promise<boolean>>(true);

@Component({ selector: 'test-form', template: 'form' })
class Form {
  readonly canDeactivate = async () => mayLeave();
}

const isBooked = signal(false);
const leadToList = () => !isBooked() || inject(Router).parseUrl('list');

@Component({
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
class Root {}

describe('back', () => {
  let router: Router;
  let back: BackService;

  beforeEach(async () => {
    localStorage.clear();
    mayLeave.set(true);
    isBooked.set(false);
    const screens = [
      { path: 'home', component: Screen },
      { path: 'list', component: Screen },
      { path: 'login', component: Screen },
      { path: 'fares', component: Screen, canActivate: [leadToList] },
      { path: 'form', component: Form, canDeactivate: [CanDeactivateGuard] },
    ];
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        provideRouter(
          [{ path: '', canActivateChild: [closeTopFirst], children: screens }],
          withRouterConfig({ canceledNavigationResolution: 'computed' }),
        ),
        { provide: NavController, useExisting: AppNavController },
        { provide: PlatformLocation, useClass: BrowserPlatformLocation },
      ],
    });
    const root = TestBed.createComponent(Root);
    document.body.append(root.nativeElement);
    router = TestBed.inject(Router);
    router.setUpLocationChangeListener();
    back = TestBed.inject(BackService);
    for (const path of ['home', 'list', 'form']) await CoreHelper.go(path);
  });

  /** The browser's own button. */
  const pressBrowser = () => TestBed.inject(Location).back();
  const at = (url: string) => vi.waitFor(() => expect(router.url).toBe(url));
  /** The browser stands again at the screen that was not left. */
  const restored = () => vi.waitFor(() => expect(TestBed.inject(Location).path()).toBe(router.url));
  const openAlert = async (text: string) => {
    void CoreHelper.alert(text, true);
    await vi.waitFor(() => expect(document.body.textContent).toContain(text));
  };
  const closed = (text: string) =>
    vi.waitFor(() => expect(document.body.textContent).not.toContain(text));

  it('closes what lies on top before it leaves the screen, one thing a press', async () => {
    const close = vi.fn();
    await openAlert('below');
    back.cover(close);
    pressBrowser();
    await vi.waitFor(() => expect(close).toHaveBeenCalled());
    await restored();
    pressBrowser();
    await closed('below');
    expect(router.url).toBe('/form');
    await restored();
    pressBrowser();
    await at('/list');
  });

  it('steps back in the history, so that the browser’s button does not return', async () => {
    expect(await back.back()).toBe(true);
    expect(router.url).toBe('/list');
    pressBrowser();
    await at('/home');
    expect(back.canGoBack()).toBe(false);
  });

  it.each([
    ['with', {}],
    ['without', { navigation: undefined }],
  ])('passes the steps that pages in a frame have left, %s keys', async (_, missing) => {
    Object.entries(missing).forEach(([name, value]) => vi.stubGlobal(name, value));
    await CoreHelper.goRoot('home');
    await CoreHelper.go('list');
    await CoreHelper.go('login');
    const frame = Object.assign(document.createElement('iframe'), { srcdoc: 'bank' });
    const loaded = new Promise((resolve) => (frame.onload = resolve));
    document.body.append(frame);
    await loaded;
    const { length } = history;
    for (const step of [1, 2]) frame.contentWindow!.history.pushState(step, '');
    expect(history.length).toBe(length + 2);
    const gone = new Promise((resolve) => (frame.contentWindow!.onpopstate = resolve));
    history.back(); // within the frame: where the user stands is not at the end
    await gone;
    frame.remove();
    expect(await back.back()).toBe(true);
    expect(router.url).toBe('/list');
    await CoreHelper.go('login');
    await CoreHelper.navController.navigateBack('home');
    expect(router.url).toBe('/home');
    vi.unstubAllGlobals();
  });

  it('passes a screen in one press, also when a guard has led to it from the next one', async () => {
    await CoreHelper.navController.navigateBack('list');
    for (const path of ['fares', 'login']) await CoreHelper.go(path);
    isBooked.set(true);
    pressBrowser();
    await at('/list');
    pressBrowser();
    await at('/home');
  });

  it('stays when the screen refuses to be left', async () => {
    mayLeave.set(false);
    expect(await back.back()).toBe(false);
    expect(router.url).toBe('/form');
    expect(back.canGoBack()).toBe(true);
    await CoreHelper.go('login'); // nobody is logged in any more: that cannot wait
    expect(router.url).toBe('/login');
    mayLeave.set(true);
    expect(await back.back()).toBe(true);
  });

  it('can be tapped again after the browser stepped forward while the screen was asking', async () => {
    mayLeave.set(new Promise(() => undefined));
    const step = back.back();
    await vi.waitFor(() => expect(TestBed.inject(Location).path()).toBe('/list'));
    TestBed.inject(Location).forward();
    expect(await step).toBe(false);
    mayLeave.set(true);
    expect(await back.back()).toBe(true);
    expect(router.url).toBe('/list');
  });

  it('keeps who waits for his order, but lets him close what asks him for its payment', async () => {
    orderUnderWay.set('sent');
    await openAlert('over it');
    await back.press();
    await back.press();
    expect(document.body.textContent).toContain('over it');
    orderUnderWay.set('made');
    await back.press();
    await closed('over it');
    expect(await back.back()).toBe(false);
    await CoreHelper.go('login'); // cannot wait
    await CoreHelper.go('list');
    expect(router.url).toBe('/list');
  });

  it('leaves the installed app by a second press on a root screen', async () => {
    const phone = playPhone('android');
    const exits = () => phone.calls.filter(({ method }) => method === 'exitApp').length;
    for (const url of ['/list', '/home']) {
      await back.press();
      await at(url);
    }
    const now = vi.spyOn(Date, 'now').mockReturnValue(1e6);
    quietUntilTouched(); // as when his login has expired
    await back.press();
    await vi.waitFor(() => expect(document.querySelector('ion-toast')).toBeTruthy());
    now.mockReturnValue(1e6 + 2500); // too late: told again
    await back.press();
    expect(exits()).toBe(0);
    now.mockReturnValue(1e6 + 4500);
    await back.press();
    await vi.waitFor(() => expect(exits()).toBe(1));
    now.mockRestore();
  });
});
