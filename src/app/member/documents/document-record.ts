import { CoreHelper } from '~/core/helper/core-helper';
import type { CountryChoice, FrequentPassengerEntity } from '~/core/member/member-records';
import { CredentialsType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import { getFormatedDate, typeOf } from '~/core/member/credential-checks';

/** An identity document as a form edits it. */
export interface DocumentRecord extends FrequentPassengerEntity {
  /** The staff member whom it belongs to; the user himself without one. */
  StaffId?: string;
  /** Opened to be changed. */
  isModified?: boolean;
  /** The name is given as surname and given name in Latin letters. */
  isPassPortEnglish?: boolean;
}

const china: CountryChoice = { Code: 'CN', Name: '中国' };

export const newDocument = (change: Partial<DocumentRecord> = {}): DocumentRecord => ({
  Id: CoreHelper.uuid(),
  Type: CredentialsType.IdCard,
  Gender: 'M',
  Number: '',
  Mobile: '',
  Country: china.Code,
  IssueCountry: china.Code,
  showCountry: china,
  showIssueCountry: china,
  isAdd: true,
  ...change,
});

/** Keyboards leave a blank behind a word; tickets would carry it on. */
export function withoutBlanks(document: DocumentRecord): DocumentRecord {
  const fields = ['Name', 'Surname', 'Givenname', 'Number', 'Mobile'] as const;
  const texts = fields.map((field) => [field, document[field]?.trim()]);
  return { ...document, ...Object.fromEntries(texts) };
}

/** Of the two ways to write a name, the one that the form did not show is emptied. */
export const withOneName = (document: DocumentRecord): DocumentRecord => ({
  ...document,
  ...(document.isPassPortEnglish ? { Name: '' } : { Surname: '', Givenname: '' }),
});

/** An identity card's number tells gender and birthday, which its form does not ask for. */
export function withNumberData(document: DocumentRecord): DocumentRecord {
  const birthday = IdNumberHelper.getBirthdayFromIdNumber(document.Number);
  if (typeOf(document) !== CredentialsType.IdCard || !birthday) return document;
  return {
    ...document,
    Gender: IdNumberHelper.getGenderFromIdNumber(document.Number),
    Birthday: getFormatedDate(birthday),
  };
}

// A country arrives as its code, as its name, or as both: "中国-CN". Saved records carry both.

export const joinCountry = ({ Name, Code }: CountryChoice): string =>
  [Name, Code].filter(Boolean).join('-');

export function readCountry(
  text: string | undefined,
  countries: readonly CountryChoice[],
): CountryChoice {
  const [, name, code] = /^(.+)-([A-Za-z]+)$/.exec(text ?? '') ?? [];
  const known = countries.find(({ Code, Name }) => Code === (code ?? text) || Name === text);
  return { Code: known?.Code ?? code ?? text, Name: known?.Name ?? name };
}

/** The documents of a list, with their countries as forms show them. */
export const withCountries = <T extends FrequentPassengerEntity>(
  document: T,
  countries: readonly CountryChoice[],
): T => ({
  ...document,
  showCountry: readCountry(document.Country, countries),
  showIssueCountry: readCountry(document.IssueCountry, countries),
});
