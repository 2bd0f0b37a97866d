import { Component, effect, inject, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { personRemoveOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import { AccountDeletionBase } from './account-deletion.base';

addIcons({ personRemoveOutline });

@Component({
  selector: 'app-account-logout_qlv',
  imports: [BackButtonComponent, DialogDirective, Ionic],
  templateUrl: './account-logout-qlv.page.html',
  styles: `
    .lead {
      display: grid;
      justify-items: center;
      gap: var(--app-space-8);
      padding: var(--app-space-16);
    }
    .lead ion-icon {
      font-size: 56px;
    }
    .ui-shade,
    .ui-drawer {
      position: absolute;
      z-index: 20; /* over the footer */
    }
    .ui-bar ion-button {
      flex: 1;
    }
  `,
})
export class AccountLogoutQlvPage extends AccountDeletionBase {
  /** The reminder is open: its button is the user's last word. */
  protected readonly isLogout = signal(false);

  constructor() {
    super();
    const back = inject(BackService);
    effect((onCleanup) => {
      if (this.isLogout()) onCleanup(back.cover(() => this.isLogout.set(false)));
    });
  }

  protected onClose(): void {
    this.isLogout.update((isOpen) => !isOpen);
  }

  protected async confirm(): Promise<boolean> {
    return true;
  }
}

export const AccountLogoutQlvPageModule = screenRoutes(AccountLogoutQlvPage, AuthorizeGuard);
