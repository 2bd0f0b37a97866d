import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { getNetWorkStatus$, listenNetworkStatus } from '~/core/helper/sources';
import { IdentityService } from '~/core/identity/identity.service';
import { LazyLoadDirective } from './lazy-load.directive';
import { LazyLoadService } from './lazy-load.service';

/** Pictures load or fail by their address, "slow" ones when the test says so. */
class StandInImage {
  static readonly asked: string[] = [];
  static readonly slow: (() => void)[] = [];
  onload = () => undefined;
  onerror = () => undefined;
  set src(address: string) {
    StandInImage.asked.push(address);
    const settle = () => (address.includes('broken') ? this.onerror() : this.onload());
    if (address.includes('slow')) StandInImage.slow.push(settle);
    else queueMicrotask(settle);
  }
}

@Component({
  imports: [LazyLoadDirective],
  template: `
    <img alt="" isReload [defaultImage]="defaultImage()" [lazyLoad]="address()" />
    <div isCanView [htmlStr]="html()">Own text</div>
  `,
})
class Screen {
  readonly address = signal('');
  readonly defaultImage = signal('/none.png');
  readonly html = signal<string | undefined>(undefined);
}

describe('LazyLoadDirective', () => {
  const getPromiseData = vi.fn();

  beforeEach(() => {
    vi.stubGlobal('Image', StandInImage);
    StandInImage.asked.length = 0;
    getPromiseData.mockReset().mockResolvedValue({
      Nodes: ['broken.cn', 'good.cn'].map((Url) => ({ Url, GroupName: 'g' })),
      DefaultUrl: '/default.png',
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { getPromiseData } },
        { provide: IdentityService, useValue: { getUserChange: () => NEVER } },
      ],
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  async function open(address: string) {
    const fixture = TestBed.createComponent(Screen);
    fixture.componentInstance.address.set(address);
    await fixture.whenStable();
    const picture: HTMLImageElement = fixture.nativeElement.querySelector('img');
    return { fixture, picture, screen: fixture.componentInstance };
  }

  it('shows the picture from another host when its own fails', async () => {
    const { picture } = await open('https://broken.cn/1.png');
    await vi.waitFor(() => expect(picture.src).toContain('https://good.cn/1.png?v='));
    expect(picture.className).toBe('lazyloaded');
    expect(picture.hasAttribute('loaderror')).toBe(false);
  });

  it('asks for the hosts again when that failed, and only when a picture fails', async () => {
    getPromiseData.mockRejectedValueOnce('网络异常');
    const { picture, screen } = await open('https://good.cn/1.png');
    await vi.waitFor(() => expect(picture.className).toBe('lazyloaded'));
    expect(getPromiseData).not.toHaveBeenCalled();
    screen.address.set('https://broken.cn/2.png');
    await vi.waitFor(() => expect(picture.src).toContain('/none.png'));
    expect(picture.getAttribute('loaderror')).toBe('unloaded');
    picture.click();
    await vi.waitFor(() => expect(picture.src).toContain('https://good.cn/2.png'));
  });

  it('does not keep the picture of a row that now has none', async () => {
    const { fixture, picture, screen } = await open('/1.png');
    screen.defaultImage.set('');
    await vi.waitFor(() => expect(picture.src).toContain('/1.png'));
    screen.address.set('');
    await fixture.whenStable();
    expect(picture.src).toContain('loading.svg');
  });

  it('never replaces a newer picture by one that comes late', async () => {
    const { picture, screen } = await open('/slow.png');
    await vi.waitFor(() => expect(StandInImage.slow).toHaveLength(1));
    screen.address.set('/new.png');
    await vi.waitFor(() => expect(picture.src).toContain('/new.png'));
    StandInImage.slow.pop()!();
    await new Promise((resolve) => setTimeout(resolve));
    expect(picture.src).toContain('/new.png');
  });

  it('gives a decorative picture that was too slow another chance', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const service = TestBed.inject(LazyLoadService);
    const first = service.checkIfImageCanAccess('/slow.png');
    await vi.advanceTimersByTimeAsync(15_000);
    expect(await first).toBe(false);
    vi.useRealTimers();
    const second = service.checkIfImageCanAccess('/slow.png');
    StandInImage.slow.pop()!();
    expect(await second).toBe(true);
  });

  it('loads again what failed without a network', async () => {
    let isOnline = true;
    getNetWorkStatus$.subscribe((status) => (isOnline = status));
    listenNetworkStatus();
    await vi.waitFor(() => {
      window.dispatchEvent(new Event('offline'));
      expect(isOnline).toBe(false);
    });
    const { picture } = await open('https://broken.cn/1.png');
    await vi.waitFor(() => expect(picture.src).toContain('/none.png'));
    expect(getPromiseData).not.toHaveBeenCalled();
    window.dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(picture.src).toContain('https://good.cn/1.png'));
  });

  it('replaces its own HTML only, and loads the pictures in it', async () => {
    const { fixture, screen } = await open('');
    const block: HTMLElement = fixture.nativeElement.querySelector('div');
    screen.html.set('<b>First</b>');
    await vi.waitFor(() => expect(block.textContent).toBe('Own textFirst'));
    screen.html.set('Second<img src="/a.png">');
    await vi.waitFor(() => expect(block.textContent).toBe('Own textSecond'));
    await vi.waitFor(() => expect(block.querySelector('img')!.src).toContain('/a.png?v='));
  });

  it.each(['position:fixed;inset:0;z-index:999999', 'display:block;height:99px;margin-top:-99px'])(
    'keeps HTML in its place, however it is styled: %s',
    async (style) => {
      const { fixture, screen } = await open('');
      const price = Object.assign(document.createElement('p'), { textContent: '¥ 99' });
      fixture.nativeElement.prepend(price);
      document.body.prepend(fixture.nativeElement);
      screen.html.set(`<i style="${style}">Log in again<br>Password</i><p>Text</p>`);
      await vi.waitUntil(() => fixture.nativeElement.querySelector('i'));
      const { x, y, height } = price.getBoundingClientRect();
      expect(document.elementFromPoint(x, y + height / 2)).toBe(price);
      fixture.nativeElement.remove();
    },
  );

  it.each<[html: string, opened: string | undefined]>([
    ['<a href="https://a.example/x"><b>More</b></a>', 'https://a.example/x'],
    ['<map><area href="https://a.example/x"></map>', 'https://a.example/x'],
    ['<svg><a xlink:href="https://a.example/x"><text>More</text></a></svg>', 'https://a.example/x'],
    ['<a href="tel:95010"><b>Call</b></a>', undefined],
    [
      '<a href="https://a.example/x"><map><area xlink:href="tel:1"></map></a>',
      'https://a.example/x',
    ],
  ])('opens a link in HTML as every other one, but for calls: %s', async (html, opened) => {
    const jump = vi.spyOn(CoreHelper, 'jump').mockResolvedValue(true);
    const { fixture, screen } = await open('');
    screen.html.set(html);
    const place: HTMLElement = fixture.nativeElement;
    const link = await vi.waitUntil(() => place.querySelector('b, area, text'));
    const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
    link.dispatchEvent(tap);
    const [, target, , isOfText] = jump.mock.lastCall ?? [];
    expect([tap.defaultPrevented, target, !!isOfText]).toEqual([!!opened, opened, !!opened]);
    jump.mockRestore();
  });
});
