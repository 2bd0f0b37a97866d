import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { withNameParts } from '~/core/member/traveller-rules';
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
    credential: { ...(document ?? withNameParts(own)) },
    isNotWhitelist: false,
  };
}

export const outsiderTraveller = (row: OutsiderRow): NewTraveller => ({
  passenger: { ...row, isNotWhiteList: true },
  credential: {
    ...row,
    Type: row.CredentialsType,
    TypeName: row.CredentialsTypeName,
    HideNumber: row.HideCredentialsNumber || row.HideNumber,
  },
  isNotWhitelist: true,
});
