import { Directive, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

export const contactParts = [BackButtonComponent, Ionic, WebFrameComponent];

/** The operator's contact page, its privacy policy and its service line. */
@Directive()
export abstract class ContactBase {
  protected readonly url = CoreHelper.CONFIG.getContactUrl();
  /** The page has come: an empty frame says nothing. */
  protected readonly isLoaded = signal(false);

  protected abstract readonly hasAgreement: boolean;
  protected abstract readonly canCall: boolean;
  protected abstract onCall(): unknown;

  protected openPrivacyPage(): void {
    void CoreHelper.openPrivacyPage();
  }

  protected onUserAgreements(): void {
    void CoreHelper.openPrivacyPage({
      url: CoreHelper.CONFIG.getUserAgreementUrl(),
      isOpenAsModal: true,
      title: 'Jiruvo用户协议',
    });
  }
}
