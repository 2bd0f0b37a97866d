import { CoreHelper } from '~/core/helper/core-helper';
import type { CountryChoice, FrequentPassengerEntity } from '~/core/member/member-records';
import { readCountry } from '~/core/member/traveller-rules';
import { CredentialsType } from '~/core/records/enums';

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
  Number: '',
  Mobile: '',
  Country: china.Code,
  IssueCountry: china.Code,
  showCountry: china,
  showIssueCountry: china,
  isAdd: true,
  ...change,
});

/** Of the two ways to write a name, the one that the form did not show is emptied. */
export const withOneName = (document: DocumentRecord): DocumentRecord => ({
  ...document,
  ...(document.isPassPortEnglish ? { Name: '' } : { Surname: '', Givenname: '' }),
});

/** The documents of a list, with their countries as forms show them. */
export const withCountries = <T extends FrequentPassengerEntity>(
  document: T,
  countries: readonly CountryChoice[],
): T => ({
  ...document,
  showCountry: readCountry(document.Country, countries),
  showIssueCountry: readCountry(document.IssueCountry, countries),
});
