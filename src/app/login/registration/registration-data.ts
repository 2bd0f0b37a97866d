import { LanguageHelper } from '~/core/catalogue/language-helper';
import { passwordProblem } from '~/core/helper/password-problem';
import type { WechatProfile } from '~/platform/hosts/mini-program';
import type { NewAccount } from './registered-login';

/** The mobile number that WeChat holds, readable for the backend alone. */
export interface WechatMobile {
  encryptedData?: string;
  iv?: string;
  wechatminicode?: string;
}

/** Why these cannot be the new password; nothing when they can. */
export function newPasswordProblem({
  Password,
  SurePassword,
}: Pick<NewAccount, 'Password' | 'SurePassword'>): string | null {
  if (Password !== SurePassword) return LanguageHelper.TwicePasswordNotEqualTip();
  return passwordProblem(Password);
}

/** What registers an account, with all that WeChat has told of the user. */
export function registrationData(
  account: NewAccount,
  profile?: WechatProfile,
  mobile?: WechatMobile,
): object {
  return {
    ...account,
    ...(profile && {
      WechatMiniCode: profile.wechatminicode,
      Nickname: profile.nickName,
      Gender: profile.gender,
      Province: profile.province,
      City: profile.city,
      Country: profile.country,
      HeadUrl: profile.avatarUrl,
    }),
    ...(mobile && {
      RegisterType: 'WechatMiniMobile',
      WechatMiniEncryptedData: mobile.encryptedData,
      WechatMiniEncryptedIv: mobile.iv,
    }),
    ...(mobile?.wechatminicode && { WechatMiniCode: mobile.wechatminicode }),
  };
}
