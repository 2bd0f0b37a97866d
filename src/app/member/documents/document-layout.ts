import {
  isIdNubmerValidate,
  isNameRight,
  residentIdPattern,
  typeOf,
} from '~/core/member/credential-checks';
import { asMeant } from '~/core/member/typed-document';
import { CredentialsType } from '~/core/records/enums';
import { today } from '~/core/time/today';
import { passes } from '~/widgets/validator/quillon/checks';
import type { ValidateRule } from '~/widgets/validator/rules';
import type { DocumentRecord } from './document-record';

export type DocumentField =
  | 'Name'
  | 'Surname'
  | 'Givenname'
  | 'Gender'
  | 'Type'
  | 'Number'
  | 'ExpirationDate'
  | 'Country'
  | 'IssueCountry'
  | 'Birthday'
  | 'Mobile';

/** What a form of documents is for. */
export interface DocumentLayout {
  readonly types: readonly CredentialsType[];
  readonly hasMobile?: boolean;
  /**
   * The document is typed in place to book with it at once: the user chooses how a passport's name is
   * written, and the server's own rules are checked, too.
   */
  readonly isForBooking?: boolean;
}

const { IdCard, Passport, Taiwan, HvPass, ResidencePermit, AlienPermanentResidenceIdCard } =
  CredentialsType;
const kept = [IdCard, Passport, Taiwan, HvPass, AlienPermanentResidenceIdCard];

/** Documents of the user and of staff, those of other travellers, and those typed while booking. */
export const DocumentLayouts = {
  staff: { types: kept },
  outsider: { types: kept, hasMobile: true },
  booking: {
    types: [IdCard, Passport, HvPass, ResidencePermit],
    hasMobile: true,
    isForBooking: true,
  },
} as const satisfies Record<string, DocumentLayout>;

/** The rows of the form, from top to bottom. */
export function fieldsOf(document: DocumentRecord, { hasMobile }: DocumentLayout): DocumentField[] {
  const isIdCard = typeOf(document) === IdCard;
  const isPassport = typeOf(document) === Passport;
  const rows: [DocumentField, boolean][] = [
    ['Name', !document.isPassPortEnglish],
    ['Surname', !!document.isPassPortEnglish],
    ['Givenname', !!document.isPassPortEnglish],
    ['Gender', !isIdCard],
    ['Type', true],
    ['Number', true],
    ['ExpirationDate', !isIdCard],
    ['Country', isPassport],
    ['IssueCountry', isPassport],
    ['Birthday', !isIdCard],
    ['Mobile', !!hasMobile],
  ];
  return rows.filter(([, isShown]) => isShown).map(([field]) => field);
}

/** The document with another type; what the new type's rows no longer show is emptied. */
export function withType(
  document: DocumentRecord,
  Type: CredentialsType,
  { isForBooking }: DocumentLayout,
): DocumentRecord {
  if (isForBooking) return { ...document, Type };
  const isPassPortEnglish = Type === Passport;
  return {
    ...document,
    Type,
    isPassPortEnglish,
    ...(document.isPassPortEnglish && { Name: '' }),
    ...(isPassPortEnglish && { Surname: '', Givenname: '' }),
  };
}

/** What is wrong with a field that the form shows; empty when it is right. */
export function faultOf(
  field: DocumentField,
  document: DocumentRecord,
  { isForBooking }: DocumentLayout,
  rules: readonly ValidateRule[] = [],
): string {
  const value = String(asMeant(document)[field] ?? '');
  const own = checks[field]?.(value, document) ?? '';
  if (own || !isForBooking) return own;
  if (field === 'Number' && typeOf(document) === IdCard && value.length < 18) return wrongIdNumber;
  const rule = rules.find(({ Name }) => Name === field);
  const failed = rule?.Rules?.find((check) => !passes(check, value));
  return failed ? failed.Message || rule?.Message || '' : '';
}

export const wrongIdNumber = '请填写正确的18位身份证号码';

type Check = (value: string, document: DocumentRecord) => string;

const latinName =
  (empty: string): Check =>
  (name, document) =>
    (!name && empty) ||
    tooLong(name, 20) ||
    (typeOf(document) !== IdCard && !/^[A-Za-z]+$/.test(name) ? '请输入拼音/英文' : '') ||
    misspelt(name, document);

/** A rare character counts as one. */
const tooLong = (value: string, most: number): string =>
  [...value].length > most ? `长度不能超过${most}个字符` : '';

const misspelt: Check = (name, document) => {
  if (isNameRight(name, document)) return '';
  const scripts = { [IdCard]: '中文', [Passport]: '英文或者拼音' } as Record<number, string>;
  return `证件姓名，请输入${scripts[typeOf(document)] ?? '中文、英文或者拼音'}`;
};

const checks: Partial<Record<DocumentField, Check>> = {
  Name: (name, document) => (name ? tooLong(name, 20) || misspelt(name, document) : '请输入姓名'),
  Surname: latinName('请输入姓'),
  Givenname: latinName('请输入名'),
  Number: (number, document) => {
    if (!number) return '请输入证件号码';
    if (typeOf(document) !== IdCard) return tooLong(number, 50);
    if (!residentIdPattern.test(number)) return '请输入正确的身份证号码';
    return number.length < 18 || isIdNubmerValidate(number) ? '' : wrongIdNumber;
  },
  ExpirationDate: (date) => {
    if (!date) return '请选择证件有效期';
    return date.slice(0, 10).replaceAll('/', '-') > today() ? '' : '证件已过期';
  },
  Gender: (gender) => (gender ? '' : '请选择性别'),
  Birthday: (date) => (date ? '' : '请选择出生日期'),
  Mobile: (mobile) => {
    if (!mobile) return '请输入手机号';
    if (mobile.length > 11) return '手机号不能超过11位';
    return /^\d+$/.test(mobile) ? '' : '请输入正确手机号';
  },
};
