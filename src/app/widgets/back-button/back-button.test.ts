import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { BackService } from '~/core/back';
import { startParams } from '~/core/start/start-params';
import { BackButtonComponent } from './back-button.component';

describe('BackButtonComponent', () => {
  const backService = { canGoBack: vi.fn(), back: vi.fn() };
  const nav = { navigateBack: vi.fn(), back: vi.fn() };

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: BackService, useValue: backService },
        { provide: NavController, useValue: nav },
      ],
    });
  });
  afterEach(() => {
    for (const name of Object.keys(startParams)) delete startParams[name];
  });

  async function open(inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(BackButtonComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return fixture.nativeElement.querySelector('ion-button') as HTMLElement;
  }

  it('stays on a screen that refuses to be left, and asks it once for two taps', async () => {
    backService.canGoBack.mockReturnValue(true);
    backService.back.mockResolvedValue(false);
    const button = await open({ defaultHref: '/shop' });
    button.click();
    button.click();
    await vi.waitFor(() => expect(backService.back).toHaveBeenCalledOnce());
    expect(nav.navigateBack).not.toHaveBeenCalled();
  });

  const path = 'tabs/tab-tmc-my';
  it.each([
    [{}, {}, '/'],
    [{ path }, {}, '/'],
    [{ path, unroutehome: 'TRUE' }, {}, '/'],
    [{ path, unroutehome: 'true' }, {}, path],
    [{ path, unroutehome: 'true', routehome: 'trip' }, {}, 'trip'],
    [{ routehome: 'trip' }, { defaultHref: 'shop' }, 'shop'],
  ])(
    'leads from a first screen, started with %o and given %o, to %s',
    async (start, inputs, to) => {
      Object.assign(startParams, start);
      (await open(inputs)).click();
      expect(nav.navigateBack).toHaveBeenCalledExactlyOnceWith(to);
    },
  );

  it('does nothing on a first screen when told so', async () => {
    (await open({ forceback: false })).click();
    expect(nav.navigateBack).not.toHaveBeenCalled();
  });

  it("runs the screen's own handler in place of all else", async () => {
    const backFn = vi.fn();
    (await open({ backFn, customeBack: true })).click();
    expect(backFn).toHaveBeenCalledOnce();
    expect(nav.back).not.toHaveBeenCalled();
  });
});
