import { splitName } from '~/core/member/traveller-rules';
import { CredentialsType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import type {
  TravelFormEntity,
  TravelFormPassenger,
  TravelUrlInfo,
} from '~/core/records/travel-form';

/** A traveller made of a travel form: the start of a product's book info. */
export interface TravelFormBookInfo {
  id?: string;
  passenger: StaffEntity;
  credential: CredentialsEntity;
}

/** The form chosen, or not, for those of its travellers who are meant. */
export const markedForm = (
  form: TravelUrlInfo,
  isSelected: boolean,
  isMeant: (traveller: TravelFormPassenger) => boolean,
): TravelUrlInfo => ({
  ...form,
  isSelected,
  Passengers: form.Passengers?.map((one) => ({ ...one, isSelected: isMeant(one) })),
});

/** Fills in the document of a traveller whose form names none. */
export function addCredential(
  traveller: TravelFormPassenger,
  credential: CredentialsEntity | undefined,
): void {
  if (!credential) return;
  traveller.Number = credential.Number;
  traveller.CredentialsGivenname = credential.Givenname;
  traveller.CredentialsSurname = credential.Surname;
  traveller.IssueCountry = credential.IssueCountry;
  traveller.Country = credential.Country;
  traveller.ExpirationDate = credential.ExpirationDate;
  traveller.Type = credential.Type;
  traveller.TypeName = credential.TypeName;
  const [jobNumber, name] = (traveller.Name ?? '').split('-');
  traveller.jobNumber = name === undefined ? '' : `${jobNumber}-`;
  if (name !== undefined) traveller.Name = name;
  traveller.HideNumber ||= IdNumberHelper.getHideNumber(traveller.Number);
}

/** Forms may write travellers with their staff number in front, "XL0217-李雨桐": no name of a document. */
const withoutStaffNumber = (name = ''): string => name.replace(/^[^-]*\d[^-]*-/, '');

export function getBkPassengerInfo(
  form: TravelFormEntity | null | undefined,
  traveller: TravelFormPassenger | null | undefined,
): TravelFormBookInfo | null {
  if (!form || !traveller) return null;
  const { id, Number, AccountId, HideNumber, Type, TypeName, Birthday, ExpirationDate } = traveller;
  const Name = withoutStaffNumber(traveller.Name);
  const { Surname, Givenname } = splitName(Name);
  return {
    id,
    passenger: {
      id,
      Name,
      Number,
      AccountId,
      HideNumber,
      HideCredentialsNumber: HideNumber,
      travelFormId: form.TravelFormId,
      travelNumber: form.TravelNumber,
      Account: { Id: AccountId },
    },
    credential: {
      Number,
      HideNumber,
      Name,
      Birthday,
      ExpirationDate,
      Type,
      TypeName,
      Gender:
        Type === CredentialsType.IdCard && Number
          ? IdNumberHelper.getGenderFromIdNumber(Number)
          : traveller.Gender,
      Surname: traveller.CredentialsSurname || Surname,
      Givenname: traveller.CredentialsGivenname || Givenname,
    },
  };
}
