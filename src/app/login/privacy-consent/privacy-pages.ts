/*
 * Opens the user agreement and the privacy policy through CoreHelper, for both the consent row and
 * its dialog.
 */
import { CoreHelper } from '~/core/helper/core-helper';

export const agreementTitle = (): string => `${CoreHelper.CONFIG.appTitle}用户协议`;

export function openUserAgreement(): void {
  const url = CoreHelper.CONFIG.getUserAgreementUrl();
  void CoreHelper.openPrivacyPage({ title: agreementTitle(), url, isOpenAsModal: true });
}

export function openPrivacyPolicy(): void {
  void CoreHelper.openPrivacyPage();
}
