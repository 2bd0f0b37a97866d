/*
 * Offers two ways out when a right is missing: back to where the user was, or to the login screen
 * as somebody else. Both first depend on whether it was opened as a modal, which must be
 * dismissed, or as a routed screen.
 */
import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { goLogin } from '~/core/identity/go-login';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';

/** Tells that the right for something is missing: as a modal over the screen, or as a screen. */
@Component({
  selector: 'app-no-authorize',
  imports: [Ionic],
  template: `
    <ion-header>
      <ion-toolbar><ion-title>提示</ion-title></ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-state">
        <ion-text color="danger">您没有权限操作</ion-text>
        <ion-button (click)="onBack()">返回</ion-button>
        <ion-button fill="outline" (click)="onBackToLoginPage()">返回登录页面</ion-button>
      </div>
    </ion-content>
  `,
})
export class NoAuthorizeComponent {
  /**
   * Whoever opens it as a modal must pass true, or Back would leave the screen underneath instead.
   */
  readonly isOpenAsModal = input(false);

  private readonly identity = inject(IdentityService);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(NavController);
  /**
   * Noted at creation, so that `onBack` can tell whether `pop` has moved anywhere.
   */
  private readonly url = CoreHelper.Router.url;

  async onBack(): Promise<void> {
    if (this.isOpenAsModal()) {
      await this.modals.dismiss();
      return;
    }
    await this.nav.pop();
    if (CoreHelper.Router.url === this.url) this.nav.back(); // nothing lay below
  }

  async onBackToLoginPage(): Promise<void> {
    if (this.isOpenAsModal()) await this.modals.dismiss();
    // Goes first, as it also stops the device from logging the same user in again once the
    // identity is gone.
    await goLogin({ preventAutoLogin: true, asRoot: true });
    this.identity.removeIdentity();
  }
}
