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

type Target = string | UrlTree | unknown[];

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
  /** The addresses in the history, by the number that the router gives each entry. */
  private readonly trail = new Map<number, string>();
  /** While the app itself steps back. */
  isStepping = false;

  constructor() {
    super(inject(Platform), inject(Location), inject(UrlSerializer), inject(Router));
    let direction = this['direction'];
    this.angularRouter.events.subscribe((event) => {
      if (event instanceof NavigationStart) direction = this['direction'];
      if (event instanceof NavigationEnd) this.trail.set(this.entry(), event.urlAfterRedirects);
      if (isRedirect(event) && direction !== 'auto') this.setDirection(direction);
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
    const steps = isPlain ? this.stepsTo(address) : 0;
    if (!steps) return super.navigateBack(url, options);
    this.setDirection('back', options.animated, options.animationDirection, options.animation);
    this.isStepping = true;
    this.angularLocation.historyGo(-steps);
    const end = await firstValueFrom(this.angularRouter.events.pipe(filter(isFinal)));
    this.isStepping = false;
    if (end instanceof NavigationEnd) return true;
    // The router puts the history back; only then can the next step be counted.
    await firstValueFrom(this.angularRouter.events.pipe(filter(isRestored)));
    return false;
  }

  private address(url: Target, options: NavigationOptions): string {
    if (Array.isArray(url)) return this.angularRouter.createUrlTree(url, options).toString();
    const tree = this.angularRouter.parseUrl(url.toString());
    if (options.queryParams) tree.queryParams = options.queryParams;
    return tree.toString();
  }

  /** How far back the address lies; 0 when it is not there. */
  private stepsTo(address: string): number {
    const now = this.entry();
    for (let entry = now - 1; entry >= 0; entry--) {
      if (this.trail.get(entry) === address) return now - entry;
    }
    return 0;
  }

  private entry(): number {
    const state = this.angularLocation.getState() as { ɵrouterPageId?: number } | null;
    return state?.ɵrouterPageId ?? 0;
  }
}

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
  [NavigationEnd, NavigationError, NavigationCancel].some((end) => event instanceof end) &&
  !isRedirect(event) &&
  !isCancelled(event, NavigationCancellationCode.SupersededByNewNavigation);

/** Whether the router is back where it was: a navigation to the same address. */
const isRestored = (event: unknown) =>
  event instanceof NavigationEnd || event instanceof NavigationSkipped;
