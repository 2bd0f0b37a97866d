import { booleanAttribute, Component, DestroyRef, inject, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { PrivacyDialogComponent } from './privacy-dialog.component';
import { agreementTitle, openPrivacyPolicy, openUserAgreement } from './privacy-pages';

addIcons({ checkmark });

/**
 * The row in which the user agrees to the privacy policy, and the dialog that asks for it when it is
 * missing. Some builds ask for no consent: then the row is empty and consent counts as given.
 */
@Component({
  selector: 'app-privacy-consent',
  imports: [Ionic],
  template: `
    @if (isNeeded) {
      <button type="button" role="checkbox" [attr.aria-checked]="agreed()" (click)="toggle()">
        <ion-icon class="ui-ring" name="checkmark" [class.is-chosen]="agreed()" />
        <span>阅读并同意</span>
      </button>
      @if (withAgreement()) {
        <button type="button" class="ui-link" (click)="openUserAgreement()">
          《{{ agreement }}》
        </button>
        和
      }
      <button type="button" class="ui-link" (click)="openPrivacyPolicy()">《隐私政策》</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      padding-bottom: var(--ion-safe-area-bottom);
      color: var(--ion-color-medium);
      font-size: var(--app-text-s);
    }

    button {
      display: flex;
      align-items: center;
      min-height: 44px;
      font: inherit;
    }

    ion-icon {
      margin: 12px 8px 12px 12px;
    }
  `,
})
export class PrivacyConsentComponent {
  private readonly overlays = inject(Overlays);

  readonly agreed = model(false);
  /** Asks for the user agreement as well. */
  readonly withAgreement = input(false, { transform: booleanAttribute });

  private readonly asking = new SingleRun();
  /** A login may end while the dialog still asks. */
  private readonly left = new Promise<void>((resolve) => inject(DestroyRef).onDestroy(resolve));

  protected readonly isNeeded = CoreHelper.CONFIG.isShowPrivacy;
  protected readonly agreement = agreementTitle();
  protected readonly openUserAgreement = openUserAgreement;
  protected readonly openPrivacyPolicy = openPrivacyPolicy;

  /** Whether consent is given; if not, the dialog asks for it. The user then starts again himself. */
  require(): boolean {
    if (!this.isNeeded || this.agreed()) return true;
    void this.asking.run(async () => {
      const dialog = await this.overlays.openPopover<PrivacyDialogComponent, boolean>(
        PrivacyDialogComponent,
        { withAgreement: this.withAgreement() },
      );
      void this.left.then(() => dialog.close());
      const answer = await dialog.closing;
      if (answer !== undefined) this.agreed.set(answer);
    });
    return false;
  }

  protected toggle(): void {
    this.agreed.update((agreed) => !agreed);
  }
}
