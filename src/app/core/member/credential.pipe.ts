import { Pipe, PipeTransform } from '@angular/core';
import { CredentialsType } from '~/core/records/enums';

/** The name of a kind of identity document; anything else stays as it is. */
@Pipe({ name: 'credential' })
export class CredentialPipe implements PipeTransform {
  transform(value: unknown): unknown {
    return names[Number(value) as CredentialsType] ?? value;
  }
}

const names: Record<CredentialsType, string> = {
  [CredentialsType.IdCard]: '身份证',
  [CredentialsType.Passport]: '护照',
  [CredentialsType.HmPass]: '港澳通行证',
  [CredentialsType.TwPass]: '台湾通行证',
  [CredentialsType.Taiwan]: '台胞证',
  [CredentialsType.HvPass]: '回乡证',
  [CredentialsType.TaiwanEp]: '入台证',
  [CredentialsType.Other]: '其他证件',
  [CredentialsType.ResidencePermit]: '港澳台居民身份证',
  [CredentialsType.AlienPermanentResidenceIdCard]: '外国人永久居留身份证',
  [CredentialsType.MilitaryCard]: '军人证',
};
