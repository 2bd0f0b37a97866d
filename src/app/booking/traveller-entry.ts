import type { TravellerBookInfo } from '~/core/records/book-info';

/** A traveller of any product's booking. */
export type TravellerEntry = TravellerBookInfo<unknown, unknown>;

/** Takes the travellers that the user wants removed, as a subject does; the opener sees to it. */
export interface Removals {
  next(entry: TravellerEntry): void;
}
