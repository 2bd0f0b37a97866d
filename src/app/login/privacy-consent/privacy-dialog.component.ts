/*
 * Shows the consent question in a popover and hands the answer back by dismissing it.
 * PrivacyConsentComponent opens it, waits for it to close and takes the answer over as its own
 * state.
 */
import { Component, inject, input } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { agreementTitle, openPrivacyPolicy, openUserAgreement } from './privacy-pages';

/** Asks for consent; closed with the answer, or with nothing when the user leaves it. */
@Component({
  selector: 'app-privacy-dialog',
  imports: [Ionic],
  templateUrl: './privacy-dialog.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
      line-height: 1.6;
    }

    h2 {
      margin: 0 0 var(--app-space-12);
      font-size: var(--app-text-l);
      font-weight: 600;
      text-align: center;
    }

    p {
      margin: var(--app-space-8) 0 0;
    }
  `,
})
export class PrivacyDialogComponent {
  private readonly popovers = inject(PopoverController);

  /** Asks for the user agreement as well. */
  readonly withAgreement = input(false);

  protected readonly appTitle = CoreHelper.CONFIG.appTitle;
  protected readonly agreement = agreementTitle();
  /**
   * A template reaches only members of its component, so the imported functions are held as
   * fields.
   */
  protected readonly openUserAgreement = openUserAgreement;
  protected readonly openPrivacyPolicy = openPrivacyPolicy;

  protected answer(isAgreed: boolean): void {
    // A refusal is an answer too: false resets the consent in the row, whereas closing without a
    // value leaves it unchanged.
    void this.popovers.dismiss(isAgreed);
  }
}
