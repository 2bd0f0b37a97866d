import { leadsAbroad, typeOf } from '~/core/member/credential-checks';
import { maskedNumber, withNameParts } from '~/core/member/traveller-rules';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { refusedDocuments } from '~/core/member/product-documents';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { DocumentRecord, newDocument } from '~/member/documents/document-record';
import type { StaffRow } from '~/travellers/picker/traveller-records';

const { IdCard, Passport } = CredentialsType;
const { HotelInternational, InternationalFlight } = FlightHotelTrainType;

/** A document that is typed while booking. */
export interface TypedDocument extends DocumentRecord {
  isNotWhiteList?: boolean;
  /** The mobile, as the server reads it of such a document. */
  Phone?: string;
  /** What kind of traveller it is. */
  CredentialsRemark?: string;
}

/** The documents that the product takes; for hotels abroad those that lead there come first. */
export function documentsFor(
  forType: FlightHotelTrainType,
  documents: readonly CredentialsEntity[],
): CredentialsEntity[] {
  const taken = documents.filter(
    (document) => !refusedDocuments[forType].includes(typeOf(document)),
  );
  if (forType !== HotelInternational) return taken;
  return [...taken.filter(leadsAbroad), ...taken.filter((document) => !leadsAbroad(document))];
}

export const newTyped = (
  { isNotWhiteList }: StaffRow,
  forType: FlightHotelTrainType,
): TypedDocument => ({
  ...newDocument({
    Id: '0',
    Type: [HotelInternational, InternationalFlight].includes(forType) ? Passport : IdCard,
  }),
  isNotWhiteList,
  variables: isNotWhiteList ? 'notwhitelist' : 'OtherCredential',
  CredentialsRemark: '客户',
});

/** The typed document as a booking takes it. */
export function asBooked(typed: TypedDocument): TypedDocument {
  const document = withNameParts(typed);
  const { Name, Surname = '', Givenname = '', Number, showCountry, showIssueCountry } = document;
  return {
    ...document,
    Name: Name || Surname.replace(/\s/g, '') + Givenname.trim(),
    HideNumber: maskedNumber(Number),
    Phone: document.Mobile,
    TypeName: String(new CredentialPipe().transform(document.Type)),
    Country: showCountry?.Code,
    IssueCountry: showIssueCountry?.Code,
  };
}
