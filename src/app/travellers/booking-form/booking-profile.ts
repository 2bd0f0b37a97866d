import type { InsuranceProduct } from '~/core/company/book-reply';
import type { TmcEntity } from '~/core/company/company.records';
import { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { TravellerEntry } from '~/travellers/traveller-entry';

/** In what the products' booking forms differ. */
export interface BookingProfile<Entry extends TravellerEntry = PassengerBookInfo> {
  /** Begins the names of the product's settings in the company's record. */
  readonly product: 'Flight' | 'Hotel' | 'Train' | 'InternationalHotel';
  /** The rules of the travel policy that the traveller's choice breaks. */
  readonly rulesOf: (entry: Entry) => readonly string[];
  /** The ways to pay that the choice allows, as a comma list; missing: all. */
  readonly payTypesOf?: (entry: Entry) => string | undefined;
  /** Documents that nobody can travel on. */
  readonly droppedDocuments: readonly CredentialsType[];
}
