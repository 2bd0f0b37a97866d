import { IdNumberHelper } from '~/core/records/id-number';

/** One field of the form that a company's registration code opens. */
export interface QrCodeRegisterInfo {
  /** Names the field in the registration. */
  Tag: string;
  Name: string;
  Value?: string | null;
  /** "Date", "Select", or empty or with "input" for what is typed. */
  ControlType?: string;
  IsRequiry?: boolean;
  /** Only such fields can be changed, and only they are sent. */
  IsAllowModify?: boolean;
  SelectValues?: { Name: string; Value: string }[];
  /** The SMS code, on the field of the mobile number. */
  MobileCode?: string;
}

export interface QrCodeRegisterResult {
  /** Ties a registration to the code. */
  QrCodeKey?: string;
  Infos?: QrCodeRegisterInfo[];
  /** Where the registration goes, in place of its method's address. */
  RegisterUrl?: string;
}

export type FieldControl = 'date' | 'select' | 'gender' | 'mobile' | 'text' | 'none';

const has = (text: string | undefined, part: string) => !!text?.toLowerCase().includes(part);

export const isMobileField = ({ Tag }: QrCodeRegisterInfo): boolean => has(Tag, 'mobile');

/** What a field is filled in with, if it may be changed; "none" shows its label alone. */
export function controlOf({ Tag, ControlType }: QrCodeRegisterInfo): FieldControl {
  if (ControlType === 'Date') return 'date';
  if (ControlType === 'Select') return 'select';
  if (ControlType && !has(ControlType, 'input')) return 'none';
  if (has(Tag, 'gender')) return 'gender';
  return has(Tag, 'mobile') ? 'mobile' : 'text';
}

/** The years that a date can lie in: what expires does so from now on, all else has happened. */
export function yearsOf({ Tag, Name }: QrCodeRegisterInfo): { min: number; max: number } {
  const thisYear = new Date().getFullYear();
  const expires = has(Tag, 'expiration') || has(Name, '到期日期');
  return expires ? { min: thisYear, max: thisYear + 100 } : { min: thisYear - 150, max: thisYear };
}

/** Takes a birthday that the company does not know from the identity number. */
export function fillBirthday(fields: readonly QrCodeRegisterInfo[]): void {
  const valueOf = (tag: string) => fields.find(({ Tag }) => Tag === tag);
  const birthday = valueOf('CredentialsBirthday');
  if (!birthday || !/^(0001|1800)/.test(birthday.Value ?? '')) return;
  const number = valueOf('CredentialsNumber')?.Value ?? undefined;
  birthday.Value = IdNumberHelper.getBirthdayFromIdNumber(number) || birthday.Value;
}
