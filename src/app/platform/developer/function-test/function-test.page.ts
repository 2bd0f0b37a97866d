/*
 * Shows a button that puts the update component on the page or takes it away. The component is
 * created when the flag turns true and destroyed when it turns false.
 */
import { Component, signal } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { AppUpdateComponent } from '~/platform/update/app-update.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** Starts the update of the installed app on demand. */
@Component({
  selector: 'app-function-test',
  imports: [Ionic, AppUpdateComponent, BackButtonComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>1.0.6</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <div class="ui-pad">
        <ion-button expand="block" (click)="isUpdating.set(!isUpdating())">
          点击测试更新
        </ion-button>
      </div>
      @if (isUpdating()) {
        <app-update-comp />
      }
    </ion-content>
  `,
})
export class FunctionTestPage {
  /**
   * Starts false, so opening the page creates no update component; after a second tap has removed
   * it, a third creates a new one.
   */
  protected readonly isUpdating = signal(false);
}

export const FunctionTestPageModule = screenRoutes(FunctionTestPage);
