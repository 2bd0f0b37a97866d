/*
 * Shows the web page named in the route's query inside a frame, under a header with a menu and a
 * close button. The raw address is prepared once; that result decides whether a foreign site has
 * to be named in the header and also feeds a writable copy that the frame displays. Reloading
 * changes only this copy. Closing raises a flag before it navigates, because the check for leaving
 * the screen reads that flag.
 */
import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { addIcons } from 'ionicons';
import { ellipsisHorizontal, refreshOutline } from 'ionicons/icons';
import { withQuery } from '~/core/api/system-hosts';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { endListRefresh } from '~/core/shell/frame-messages';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { pageAddress, strangeSite } from '../page-address';
import { WebFrameComponent } from '../web-frame.component';

addIcons({ ellipsisHorizontal, refreshOutline });

/** A web page as a screen. Its own links are all the user has to go back by: only the exit leaves. */
@Component({
  selector: 'app-open-url',
  imports: [Ionic, BackButtonComponent, WebFrameComponent],
  template: `
    @if (hasHeader()) {
      <ion-header>
        <ion-toolbar>
          <app-back-button [isShow]="false" />
          <ion-title
            ><span class="ui-two-lines">{{ site() || title() }}</span></ion-title
          >
          <ion-buttons slot="end">
            <ion-button aria-label="更多" (click)="openMenu()">
              <ion-icon slot="icon-only" name="ellipsis-horizontal" aria-hidden="true" />
            </ion-button>
            <ion-button aria-label="关闭" (click)="onBack()">
              <ion-icon slot="icon-only" name="close-circle-outline" aria-hidden="true" />
            </ion-button>
          </ion-buttons>
        </ion-toolbar>
      </ion-header>
    }
    <ion-content class="ui-plain" [scrollY]="false">
      <app-web-frame [url]="shown()" [name]="title() ?? ''" />
    </ion-content>
  `,
})
export class OpenUrlPage {
  private readonly actionSheets = inject(ActionSheetController);
  /**
   * Undefined while the header is hidden, because the button stands inside that block of the
   * template; onBack therefore calls it with "?.".
   */
  private readonly backButton = viewChild(BackButtonComponent);

  // The query of the route
  readonly url = input<string>();
  readonly title = input<string>();
  readonly isHideTitle = input<string>();

  private readonly address = computed(() => pageAddress(this.url()));
  protected readonly site = computed(() => strangeSite(this.address()));
  /**
   * Query values arrive as text, hence the comparison with 'true'. A foreign site keeps the header
   * even then, so that its host stays visible.
   */
  protected readonly hasHeader = computed(() => this.isHideTitle() !== 'true' || !!this.site());
  /**
   * Follows the address, yet can be overwritten by onReload; a new address from the route replaces
   * the overwritten value.
   */
  protected readonly shown = linkedSignal(() => this.address());
  private readonly isback = signal(false);

  canDeactivate(): boolean {
    return this.isback() || this.isHideTitle() === 'true';
  }

  protected async openMenu(): Promise<void> {
    const menu = await this.actionSheets.create({
      buttons: [
        { text: '重新加载页面', icon: 'refresh-outline', handler: () => this.onReload() },
        { text: '取消', role: 'cancel' },
      ],
    });
    await menu.present();
  }

  protected async onBack(): Promise<void> {
    // Has to come before the pop: until the flag is set, canDeactivate answers false unless
    // isHideTitle is 'true'.
    this.isback.set(true);
    await this.backButton()?.popToPrePage();
  }

  /** Another address each time, or the frame would stay as it is. */
  private onReload(): void {
    endListRefresh();
    // Starts from the prepared address and not from the one shown, so repeated reloads don't pile
    // up marks. An empty address stays empty.
    this.shown.set(this.address() && withQuery(this.address(), { v_v: Date.now() }));
  }
}

export const OpenUrlPageModule = screenRoutes(OpenUrlPage);
