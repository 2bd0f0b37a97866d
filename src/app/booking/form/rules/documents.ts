import { isSameDocument } from '~/core/member/credential-checks';
import type { CredentialsEntity } from '~/core/records/people';
import type { BookingProfile } from '~/booking/form/booking-profile';

type Documents = readonly CredentialsEntity[];

/** What the traveller can choose from once his documents are loaded, the present one first. */
export function offeredDocuments(
  offered: Documents,
  loaded: Documents,
  { droppedDocuments }: Pick<BookingProfile, 'droppedDocuments'>,
): CredentialsEntity[] {
  const present = loaded.find((one) => isSameDocument(one, offered[0]));
  const all = present ? [present, ...loaded.filter((one) => one !== present)] : loaded;
  return (loaded.length ? all : offered).filter(
    ({ Number, Type }) => Number && !(Type && droppedDocuments.includes(Type)),
  );
}

/** The document with the type that lists give it, where the product goes by that. */
export const withListedType = (
  document: CredentialsEntity,
  { readsListedType }: Pick<BookingProfile, 'readsListedType'>,
): CredentialsEntity =>
  readsListedType && !document.Type && document.CredentialsType
    ? { ...document, Type: document.CredentialsType }
    : document;
