import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Params,
  Router,
  UrlSerializer,
  UrlTree,
} from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular/common';
import { NavController, NavigationOptions } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { filter, firstValueFrom } from 'rxjs';
import { within } from './time/within';

type Target = string | UrlTree | unknown[];

/** How long the router may take to hear of a step in the history. */
const patienceMs = 500;

/**
 * The kit's navigation with four cures. Going back steps back in the browser's history, where the kit
 * would add an entry: the browser's own back would then lead to the screen just left. A guard's
 * redirect keeps the direction, where the kit would forget "new root". And a screen finds its query as
 * texts, as after a reload, where the kit would hand on whatever was given. Changes of screens run one
 * after the other, also after one that fails: the kit starts two at once that have waited for a third, and
 * hides what shows last.
 */
@Injectable({ providedIn: 'root' })
export class AppNavController extends NavController {
  private readonly angularRouter = inject(Router);
  private readonly angularLocation = inject(Location);
  /** What the history holds, by the number that the router gives each entry. */
  private readonly trail = new Map<number, { address: string; key?: string }>();
  /** While the app itself steps back. */
  isStepping = false;

  constructor() {
    super(inject(Platform), inject(Location), inject(UrlSerializer), inject(Router));
    let direction = this['direction'];
    let shown = 0;
    this.angularRouter.events.subscribe((event) => {
      if (event instanceof NavigationStart) direction = this['direction'];
      if (event instanceof NavigationEnd) {
        const { navigation } = window as Partial<Window>;
        const key = navigation?.currentEntry?.key;
        shown = this.entry();
        this.trail.set(shown, { address: event.urlAfterRedirects, key });
      }
      if (isRedirect(event) && direction !== 'auto') this.setDirection(direction);
      // What took the place of a screen may lie behind it, too: a press would seem to do nothing.
      if (event instanceof NavigationSkipped && this.entry() < shown) {
        shown = this.entry();
        if (this.trail.has(shown - 1)) this.angularLocation.back();
      }
    });
    // Who steps over what a frame has left finds the former entry's state in WebKit: the router counts by it.
    this.angularLocation.subscribe(({ type, state }) => {
      if (type === 'popstate' && numberOf(state) !== this.entry()) history.replaceState(state, '');
    });
  }

  override setTopOutlet(outlet: IonRouterOutlet): void {
    super.setTopOutlet(outlet);
    const stack = outlet['stackCtrl'];
    if (Object.hasOwn(stack, 'wait')) return;
    const run = stack['wait'].bind(stack);
    stack['wait'] = async (change: () => Promise<unknown>) => {
      while (stack['runningTask']) await stack['runningTask'].catch(() => undefined);
      return run(change);
    };
  }

  /** Whether a screen lies behind this one. */
  canGoBack(): boolean {
    let outlet = this['topOutlet'];
    while (outlet && !outlet.canGoBack()) outlet = outlet.parentOutlet;
    return !!outlet;
  }

  /** The shown screen. */
  screen(): unknown {
    const outlet = this['topOutlet'];
    return outlet?.isActivated ? outlet.component : undefined;
  }

  override navigateForward(url: Target, options: NavigationOptions = {}): Promise<boolean> {
    return super.navigateForward(url, asAddress(options));
  }

  override navigateRoot(url: Target, options: NavigationOptions = {}): Promise<boolean> {
    return super.navigateRoot(url, asAddress(options));
  }

  override async navigateBack(url: Target, given: NavigationOptions = {}): Promise<boolean> {
    const options = asAddress(given);
    const address = this.address(url, options);
    const isPlain = !options.state && !options.replaceUrl && address !== this.angularRouter.url;
    const entry = isPlain ? this.lastEntryOf(address) : undefined;
    if (entry === undefined) return super.navigateBack(url, options);
    this.setDirection('back', options.animated, options.animationDirection, options.animation);
    const from = this.entry();
    const { events } = this.angularRouter;
    const started = firstValueFrom(
      events.pipe(filter((event) => event instanceof NavigationStart)),
    );
    const ended = firstValueFrom(events.pipe(filter(isFinal)));
    this.isStepping = true;
    this.stepTo(entry);
    const isHeard = await within(patienceMs, started.then(Boolean), () => false);
    const end = isHeard && (await ended);
    this.isStepping = false;
    const isEnded = end instanceof NavigationEnd;
    const isShort = isEnded && this.entry() > entry && this.entry() < from;
    if (!isHeard || isShort) return super.navigateBack(url, options);
    if (isEnded) return true;
    // The router puts the history back; only then can the next step be counted.
    const restored = firstValueFrom(events.pipe(filter(isRestored)));
    await within(patienceMs, restored, () => undefined);
    return false;
  }

  private address(url: Target, options: NavigationOptions): string {
    if (Array.isArray(url)) return this.angularRouter.createUrlTree(url, options).toString();
    const tree = this.angularRouter.parseUrl(url.toString());
    if (options.queryParams) tree.queryParams = options.queryParams;
    return tree.toString();
  }

  /** The number of the last entry behind this one that has the address. */
  private lastEntryOf(address: string): number | undefined {
    for (let entry = this.entry() - 1; entry >= 0; entry--)
      if (this.trail.get(entry)?.address === address) return entry;
    return undefined;
  }

  /**
   * Pages in frames leave steps in the history that no screen knows of. A key leads past them. Browsers
   * without keys may stop short: the router hears nothing, or of a screen before. Nobody can count such
   * steps, since the user may have gone back over some: one too many would leave the app.
   */
  private stepTo(entry: number): void {
    const key = this.trail.get(entry)?.key;
    if (key) void Promise.allSettled(Object.values(navigation.traverseTo(key)));
    else this.angularLocation.historyGo(entry - this.entry());
  }

  private entry(): number {
    return numberOf(this.angularLocation.getState());
  }
}

/** The number that the router has given the entry of a state. */
const numberOf = (state: unknown) =>
  (state as { ɵrouterPageId?: number } | null)?.ɵrouterPageId ?? 0;

function asAddress(options: NavigationOptions): NavigationOptions {
  if (!options.queryParams) return options;
  const queryParams: Params = {};
  for (const [name, value] of Object.entries(options.queryParams)) {
    if (value === null || value === undefined) continue;
    queryParams[name] = Array.isArray(value) ? value.map(String) : String(value);
  }
  return { ...options, queryParams };
}

const isCancelled = (event: unknown, code: NavigationCancellationCode) =>
  event instanceof NavigationCancel && event.code === code;

const isRedirect = (event: unknown) => isCancelled(event, NavigationCancellationCode.Redirect);

/** Whether a navigation has ended, and not in favour of the next one. */
const isFinal = (event: unknown) =>
  [NavigationEnd, NavigationError, NavigationCancel, NavigationSkipped].some(
    (end) => event instanceof end,
  ) &&
  !isRedirect(event) &&
  !isCancelled(event, NavigationCancellationCode.SupersededByNewNavigation);

/** Whether the router is back where it was: a navigation to the same address. */
const isRestored = (event: unknown) =>
  event instanceof NavigationEnd || event instanceof NavigationSkipped;
