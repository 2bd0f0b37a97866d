/*
 * Turns a document type, given as a number or as numeric text, into its label through a table of
 * functions keyed by `CredentialsType`.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CredentialsType } from '~/core/records/enums';

/** The name of a kind of identity document; anything else stays as it is. */
@Pipe({ name: 'credential' })
export class CredentialPipe implements PipeTransform {
  transform(value: unknown): unknown {
    // Text such as "abc" becomes NaN, finds no entry and comes back unchanged. The function runs
    // with `names` as its `this`, so it must not count on `LanguageHelper` there.
    return names[Number(value) as CredentialsType]?.() ?? value;
  }
}

/**
 * Holds functions, so a label is fetched at each transform and not at import.
 */
const names: Record<CredentialsType, () => string> = {
  [CredentialsType.IdCard]: LanguageHelper.getIdCardTip,
  [CredentialsType.Passport]: LanguageHelper.getPassportTip,
  [CredentialsType.HmPass]: LanguageHelper.getHmPassTip,
  [CredentialsType.TwPass]: LanguageHelper.getTwPassTip,
  [CredentialsType.Taiwan]: LanguageHelper.getTaiwanTip,
  [CredentialsType.HvPass]: LanguageHelper.getHvPassTip,
  [CredentialsType.TaiwanEp]: LanguageHelper.getTaiwanEpTip,
  [CredentialsType.Other]: LanguageHelper.getOtherTip,
  [CredentialsType.ResidencePermit]: LanguageHelper.getResidencePermit,
  [CredentialsType.AlienPermanentResidenceIdCard]: LanguageHelper.getAlienPermanentResidenceIdCard,
  [CredentialsType.MilitaryCard]: LanguageHelper.getMilitaryCard,
};
