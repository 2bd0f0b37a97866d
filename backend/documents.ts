import { accountsOf } from './accounts.ts';
import { colleaguesOf } from './colleagues.ts';
import { day } from './dates.ts';
import { countries } from './places.ts';
import type { Session } from './session.ts';

/** An identity document. */
export interface Document {
  Id: string;
  Type: number;
  TypeName: string;
  /** Of all but passports, which have theirs in two parts. */
  Name: string;
  Surname: string;
  Givenname: string;
  Number: string;
  HideNumber: string;
  Gender: 'M' | 'F';
  Birthday: string;
  ExpirationDate: string;
  Country: string;
  IssueCountry: string;
  Mobile: string;
  OrgName: string;
}

const typeNames: Record<number, string> = {
  1: '身份证',
  2: '护照',
  3: '港澳通行证',
  4: '台湾通行证',
  5: '台胞证',
  6: '回乡证',
  7: '入台证',
  8: '其他证件',
  9: '港澳台居民身份证',
  10: '外国人永久居留身份证',
  11: '军人证',
};

/** A valid number of a district that does not exist, so that it is nobody's. */
function idNumber(birthday: string, place: number, gender: 'M' | 'F'): string {
  const order = String((place % 490) * 2 + (gender === 'M' ? 1 : 2)).padStart(3, '0');
  const digits = `310199${birthday.replaceAll('-', '')}${order}`;
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
  const sum = weights.reduce((all, weight, i) => all + weight * Number(digits[i]), 0);
  return `${digits}${'10X98765432'[sum % 11]}`;
}

/** Eighteen digits keep six and four of them, shorter numbers three and two. */
const hidden = (number: string) =>
  number.length === 18
    ? `${number.slice(0, 6)}********${number.slice(14)}`
    : `${number.slice(0, 3)}****${number.slice(-2)}`;

/** A country arrives as its code, its name or both: "中国-CN"; the forms of home documents leave it out. */
const countryCode = (text?: string) =>
  countries.find(({ Name }) => Name === text)?.Code ?? (text || 'CN').split('-').at(-1)!;

/** What the server adds to a document that somebody typed in. */
export const completed = (data: Omit<Document, 'TypeName' | 'HideNumber'>): Document => ({
  ...data,
  Type: Number(data.Type),
  Country: countryCode(data.Country),
  IssueCountry: countryCode(data.IssueCountry),
  TypeName: typeNames[data.Type],
  HideNumber: hidden(data.Number),
});

/** Who travels abroad. */
const passports: Record<string, [string, string]> = {
  李雨桐: ['LI', 'YUTONG'],
  陈思远: ['CHEN', 'SIYUAN'],
  林晓彤: ['LIN', 'XIAOTONG'],
  张明轩: ['ZHANG', 'MINGXUAN'],
  刘思涵: ['LIU', 'SIHAN'],
};
const withoutIdCard = '刘思涵';

function firstDocuments(session: Session, accountId: string): Document[] {
  const account = accountsOf(session).find(({ Id }) => Id === accountId);
  const colleague = colleaguesOf(session).find(({ AccountId }) => AccountId === accountId);
  const Name = account?.RealName ?? colleague?.Name;
  if (!Name || account?.IsNew || account?.Name === 'newcomer') return [];
  const place = Number(accountId) % 1000;
  const Gender = account?.Gender ?? colleague!.Gender;
  const Birthday = `${1978 + (place % 22)}-${String(1 + (place % 12)).padStart(2, '0')}-${String(1 + ((place * 7) % 28)).padStart(2, '0')}`;
  const shared = {
    Gender,
    Birthday,
    Country: 'CN',
    IssueCountry: 'CN',
    Mobile: account?.Mobile ?? colleague!.Mobile,
    OrgName: colleague?.OrganizationName ?? '',
  };
  const card = completed({
    ...shared,
    Id: `${accountId}1`,
    Type: 1,
    Name,
    Surname: '',
    Givenname: '',
    Number: idNumber(Birthday, place, Gender),
    ExpirationDate: day(365 * 9 + place),
  });
  const names = passports[Name];
  if (!names) return [card];
  const [Surname, Givenname] = names;
  const passport = completed({
    ...shared,
    Id: `${accountId}2`,
    Type: 2,
    Name: '',
    Surname,
    Givenname,
    Number: `E990${accountId}`,
    ExpirationDate: day(365 * 4 + place),
  });
  return Name === withoutIdCard ? [passport] : [card, passport];
}

/** The documents of an account or of a colleague without one. */
export const documentsOf = (session: Session, accountId: string): Document[] =>
  session.state(`documents of ${accountId}`, () => firstDocuments(session, accountId));
