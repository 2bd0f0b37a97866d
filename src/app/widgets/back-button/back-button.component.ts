import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { addIcons } from 'ionicons';
import { arrowBack, chevronBack, closeOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { Ionic } from '~/core/ionic';
import { orderUnderWay } from '~/core/orders/order-under-way';
import { screenExit } from '~/core/screen/screen-exit';

addIcons({ arrowBack, chevronBack, closeOutline });

/**
 * The back control at the start of a screen's header. A screen with nothing behind it (a deep link,
 * a reload) leads to a fallback address. When the screen refuses to be left, the user stays.
 */
@Component({
  selector: 'app-back-button',
  imports: [Ionic],
  templateUrl: './back-button.component.html',
  styles: `
    .home {
      margin-inline-start: -0.5em;
    }
  `,
  host: { slot: 'start' },
})
export class BackButtonComponent {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  /** Shows a second button that leads to the home tab. */
  readonly isBackHome = input(false, { transform: booleanAttribute });
  /** Which home that is; the one of the user's role unless told otherwise. */
  readonly home = input('');
  /** Shows the platform's own back icon. */
  readonly enableModIcon = input(false, { transform: booleanAttribute });
  /** Goes back in the browser history instead of leaving the screen; any text counts as true. */
  readonly customeBack = input<boolean | string>(false);
  /** The same as a plain attribute. */
  readonly customeback = input('');
  /** The screen's own handler, in place of every other behaviour. */
  readonly backFn = input<(event: Event) => unknown>();
  /** Leads to the fallback address when nothing lies behind the screen. */
  readonly forceback = input(true, { transform: booleanAttribute });
  /** The first choice of the fallback address. */
  readonly defaultHref = input('');
  /** The theme colour of the icons; without it they take the toolbar's. */
  readonly color = input<string>();
  /** False takes the whole control away. */
  readonly isShow = input(true, { transform: booleanAttribute });

  private readonly leave = screenExit(signal(false), () => this.leaveFirst());

  /** The partner's container has a back button of its own. */
  protected readonly inPartnerContainer = hostInfo.isPartner;
  protected readonly icon = computed(() =>
    this.enableModIcon() && hostInfo.system !== 'ios' ? 'arrow-back' : 'chevron-back',
  );

  protected back(event: Event): void {
    if (orderUnderWay() === 'sent') return; // its answer decides where to go
    const own = this.backFn();
    if (typeof own === 'function') own(event);
    else if (this.customeback() || this.customeBack()) this.backToPrePage();
    else void this.popToPrePage(event);
  }

  /**
   * Leaves the screen for the one behind it, or for the fallback address when there is none. Gives
   * true after the fallback, false when that failed. A screen that the user has left already, while it
   * was saving, stays where it is.
   */
  popToPrePage(event?: Event): Promise<unknown> {
    event?.preventDefault();
    event?.stopPropagation();
    return this.leave();
  }

  /** Goes one step back in the browser history; the state joins a navigation under way. */
  backToPrePage(state?: Record<string, unknown>): void {
    const extras = this.router.currentNavigation()?.extras;
    if (state && extras) extras.state = { ...extras.state, ...state };
    this.nav.back({ animated: true });
  }

  protected onBackHome(): void {
    void CoreHelper.goRoot(CoreHelper.getRoutePath(this.home()));
  }

  private async leaveFirst(): Promise<boolean | void> {
    if (!this.forceback()) return;
    try {
      await this.nav.navigateBack(this.fallback());
      return true;
    } catch (failure) {
      console.error(failure);
      return false;
    }
  }

  private fallback(): string {
    const { routehome, unroutehome, path } = CoreHelper.getQueryParamers();
    return this.defaultHref() || routehome || (unroutehome === 'true' && path) || '/';
  }
}
