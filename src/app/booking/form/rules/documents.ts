import { isSameDocument } from '~/core/member/credential-checks';
import type { CredentialsEntity } from '~/core/records/people';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { isValidOn } from '~/core/member/product-documents';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { TravellerEntry } from '~/booking/traveller-entry';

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

/** The question to who books on documents that end before the journey does; empty when none is due. */
export function endedDocuments<Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  { endOf }: Pick<BookingProfile<Entry>, 'endOf'>,
): string {
  const ended = rows.flatMap(({ modal, vmCredential: one = {} }) =>
    isValidOn(one, endOf(modal))
      ? []
      : `${one.Name ?? ''}的${new CredentialPipe().transform(one.Type) ?? '证件'}（有效期至${one.ExpirationDate!.slice(0, 10)}）`,
  );
  return ended.length
    ? `${[...new Set(ended)].join('、')}在行程结束前已过期，是否仍使用该证件预订？`
    : '';
}
