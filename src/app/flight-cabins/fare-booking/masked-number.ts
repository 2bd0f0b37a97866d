import type { CredentialsEntity } from '~/core/records/people';

type Masked = (document: CredentialsEntity) => string;

/** A document's number as it may be shown. */
export const maskedNumber: Masked = ({ HideNumber }) => HideNumber || '';

/** The same in the product's own look, which also takes the number of documents from elsewhere. */
export const skinMaskedNumber: Masked = ({ HideNumber, HideCredentialsNumber }) =>
  HideNumber || HideCredentialsNumber || '';
