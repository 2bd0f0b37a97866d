import { CoreHelper } from '~/core/helper/core-helper';
import { dayText, getDate } from '~/core/helper/dates';
import { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';

/** A name in Chinese characters, rare ones too. Names of some peoples have a dot in them. */
export const ChineseNamePattern = /^\p{Script=Han}+(?:[·•]\p{Script=Han}+)*$/u;

/** A resident identity number of 15 or 18 characters, or none yet. */
export const residentIdPattern =
  /^$|^[1-9]\d{7}(?:0\d|1[0-2])(?:[0-2]\d|3[01])\d{3}$|^[1-9]\d{5}[1-9]\d{3}(?:0\d|1[0-2])(?:[0-2]\d|3[01])\d{3}[\dX]$/;

/** Records carry the type as a number or as its text, and some under the longer name. */
export const typeOf = (credential: CredentialsEntity): CredentialsType =>
  Number(credential.Type ?? credential.CredentialsType);

/** The documents that one can travel abroad on. */
export const travelDocuments: readonly CredentialsType[] = [
  CredentialsType.Passport,
  CredentialsType.HmPass,
  CredentialsType.TwPass,
  CredentialsType.TaiwanEp,
];

export const leadsAbroad = (credential: CredentialsEntity): boolean =>
  travelDocuments.includes(typeOf(credential));

/** The same document, though another record may tell of it. */
export const isSameDocument = (
  a: CredentialsEntity | null | undefined,
  b: CredentialsEntity | null | undefined,
): boolean => a === b || (!!a && !!b && a.Number === b.Number && Object.is(typeOf(a), typeOf(b)));

export const isIdNubmerValidate = (number: string): boolean =>
  residentIdPattern.test(number) && CoreHelper.verifyIdNumber(number);

/** Year, month and day in eight digits; nothing for the old numbers of 15 characters. */
export const getBirthByIdNumber = (number = ''): string =>
  number.length === 18 ? number.slice(6, 14) : '';

/** The phone's own way to write a date: iPhones take "/". */
export const getFormatedDate = (date: string): string =>
  CoreHelper.isIos ? date.replaceAll('-', '/') : date;

/** An unreadable date counts as none. */
const dateFor = (date: Date): string => (isNaN(+date) ? '' : getFormatedDate(dayText(date)));

/** The birthday that an identity card's number tells. */
export function birthdayOf(number: string, credential: CredentialsEntity): string {
  const card = number.trim().toUpperCase();
  const digits = residentIdPattern.test(card) && getBirthByIdNumber(card);
  if (!digits || typeOf(credential) !== CredentialsType.IdCard) return '';
  return getFormatedDate(`${digits.slice(0, 4)}-${digits.slice(4, 6)}-${digits.slice(6)}`);
}

/** Whether a name is written as its document asks, and has nothing in it that is none. */
export function isNameRight(name: string, credential: CredentialsEntity): boolean {
  switch (typeOf(credential)) {
    case CredentialsType.IdCard:
      return ChineseNamePattern.test(name);
    case CredentialsType.Passport:
      return /^[\p{Script=Latin}\p{M}\s/,.'’-]*$/u.test(name);
    default:
      return /^[\p{L}\p{M}\s/,.'’·•-]*$/u.test(name);
  }
}

/** What is wrong with a document: a field that is empty, or a text for the user. */
export type CredentialFault = { missing: keyof CredentialsEntity } | { message: string };

/** The first thing wrong with a document, whose names and dates are tidied on the way. */
export function findFault(credential: CredentialsEntity): CredentialFault | undefined {
  const missing = (...fields: (keyof CredentialsEntity)[]) => {
    const field = fields.find((name) => !credential[name]);
    return field && { missing: field };
  };
  const type = typeOf(credential);
  const isIdCard = type === CredentialsType.IdCard;
  const isMilitary = type === CredentialsType.MilitaryCard;

  if (!credential.Surname && isMilitary) return undefined;
  const unnamed = missing('Surname', 'Givenname');
  if (unnamed) return unnamed;
  credential.Surname = credential.Surname!.replace(/\s/g, '');
  credential.Givenname = credential.Givenname!.trim();

  const isChinese = ChineseNamePattern.test(credential.Surname + credential.Givenname);
  if (!isIdCard && isChinese)
    return isMilitary ? undefined : { message: '证件姓名，请输入英文或者拼音' };
  if (isIdCard && !isChinese) return { message: '证件姓名，请输入中文' };

  const unknown = missing('Gender', 'Type', 'Number');
  if (unknown) return unknown;
  if (isIdCard && !isIdNubmerValidate(credential.Number!))
    return { message: '请输入正确的18位身份证号' };

  for (const field of ['Birthday', 'ExpirationDate'] as const) {
    credential[field] = dateFor(getDate(credential[field] ?? ''));
    if (!credential[field]) return { missing: field };
  }
  return missing('Country', 'IssueCountry');
}

/** A document that is valid without end is sent with a date some hundred years after the birth. */
export function fillEndlessDate(credential: CredentialsEntity): void {
  if (!credential.isLongPeriodOfTime || !credential.Birthday) return;
  const date = getDate(credential.Birthday);
  date.setDate(date.getDate() + 36_500);
  credential.ExpirationDate = dateFor(date);
}
