import type { InvoiceEntity } from '../ccs.service';

/** The receipt with what was read in its picture: only fields that hold something replace others. */
export const recognised = (typed: InvoiceEntity, found: InvoiceEntity): InvoiceEntity => ({
  ...typed,
  ...Object.fromEntries(Object.entries(found).filter(([, value]) => value != null && value !== '')),
});
