import { LanguageHelper } from '~/core/catalogue/language-helper';
import { passwordProblem } from '~/core/helper/password-problem';

/** A change of the password, as it is sent; what was never typed is left out. */
export interface PasswordModel {
  OldPassword?: string;
  NewPassword?: string;
  SurePassword?: string;
}

/**
 * Why the change cannot be sent; nothing when it can. Without a greatest length the server alone
 * judges the new password.
 */
export function changeProblem(
  { NewPassword, SurePassword }: PasswordModel,
  longest?: number,
): string | null {
  if (!NewPassword) return LanguageHelper.NewPasswordNullTip();
  if (NewPassword !== SurePassword) return LanguageHelper.TwicePasswordNotEqualTip();
  return longest ? passwordProblem(NewPassword, longest) : null;
}
