/*
 * Shows a sheet with a link to the policy and two answers. An answer is stored through
 * `CoreHelper` and then handed to whoever opened the sheet, as the result of the modal or popover.
 * The component can't tell by itself how it was opened, so the opener has to say so through the
 * inputs.
 */
import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';

/** Asks the user to agree to the privacy policy. */
@Component({
  selector: 'app-get-user-permissions',
  imports: [Ionic],
  template: `
    <div class="ui-sheet-body">
      <header><h2>请您阅读并同意以下条款</h2></header>
      <ion-button fill="clear" expand="block" (click)="openPrivacyPage()">《隐私政策》</ion-button>
      <div class="answers">
        <button type="button" (click)="onReadPrivacy(false)">不同意</button>
        <button type="button" (click)="onReadPrivacy(true)">同意</button>
      </div>
    </div>
  `,
  styles: `
    .answers {
      display: grid;
      grid-template-columns: 1fr 1fr;
      margin-top: var(--app-space-12);
      padding-bottom: var(--ion-safe-area-bottom);
      border-top: 1px solid var(--ion-border-color);
    }

    .answers button {
      min-height: 48px;
    }

    .answers button + button {
      border-inline-start: 1px solid var(--ion-border-color);
      color: var(--ion-color-primary);
      font-weight: 600;
    }
  `,
})
export class GetUserPermissionsComponent {
  private readonly modals = inject(ModalController);
  private readonly popovers = inject(PopoverController);

  /**
   * Wins if both flags are set. With neither, the answer is stored but nothing closes.
   */
  readonly isOpenAsModal = input(false);
  readonly isOpenAsPopover = input(false);
  /** Asks again when the policy is closed without consent. */
  readonly isContinueShowPrivacy = input(false);

  /**
   * Leaves this sheet open and stores no answer. The policy opens as a modal and gets the wish to
   * ask again passed on.
   */
  protected openPrivacyPage(): void {
    const isContinueShowPrivacy = this.isContinueShowPrivacy();
    void CoreHelper.openPrivacyPage({ isContinueShowPrivacy, isOpenAsModal: true });
  }

  protected async onReadPrivacy(isAgreed: boolean): Promise<void> {
    // Stored before the sheet closes, so whoever waits for the closing already finds the answer
    // there.
    CoreHelper.setIsReadPrivacy(isAgreed);
    if (this.isOpenAsModal()) await this.modals.dismiss(isAgreed);
    else if (this.isOpenAsPopover()) await this.popovers.dismiss(isAgreed);
  }
}
