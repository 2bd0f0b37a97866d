import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { splitName } from '~/core/member/traveller-rules';
import { lettersOf } from '~/core/member/typed-document';
import type { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { NewTraveller } from './traveller-products';

/** A staff member as the staff list has him; the row itself names his first document. */
export interface StaffRow extends StaffEntity {
  OrgName?: string;
  /** Empty: he has no document. */
  Number?: string;
  CredentialsType?: CredentialsType;
  CredentialsTypeName?: string;
  /** His further documents. */
  Credentials?: CredentialsEntity[];
  CredentialsInfo?: string;
  /** `IsPastPassenger`, `HideCredentialsNumber`, `Mobile` */
  Variables?: unknown;
}

/** A traveller whom the user keeps himself, outside the company's staff. */
export type OutsiderRow = FrequentPassengerEntity;

/** The staff member as traveller, with one of his documents or the one of his row. */
export function staffTraveller(row: StaffRow, document?: CredentialsEntity): NewTraveller {
  const { Id, AccountId, Name, Number, HideNumber, Mobile, OrgName } = row;
  const { CredentialsType: Type, CredentialsTypeName: TypeName } = row;
  const own = { Id, AccountId, Name, Number, HideNumber, Mobile, OrgName, Type, TypeName };
  return {
    passenger: { ...row, Account: row.Account ?? { Id: AccountId } },
    credential: { ...(document ?? own) },
    isNotWhitelist: false,
  };
}

export const outsiderTraveller = (row: OutsiderRow): NewTraveller => ({
  passenger: { ...row, isNotWhiteList: true },
  credential: withNameParts({
    ...row,
    Type: row.CredentialsType,
    TypeName: row.CredentialsTypeName,
    HideNumber: row.HideCredentialsNumber || row.HideNumber,
  }),
  isNotWhitelist: true,
});

/** Splits a name that came in one piece: 李|雨桐, LI|YUTONG. */
export function withNameParts<T extends CredentialsEntity>(document: T): T {
  if (document.Surname || document.Givenname) return document;
  const { Surname, Givenname } = splitName(document.Name ?? '');
  return { ...document, Surname: lettersOf(Surname), Givenname: lettersOf(Givenname) };
}
