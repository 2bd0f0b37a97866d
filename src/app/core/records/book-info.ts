import { uuid } from '~/core/helper/uuid';
import type { CredentialsEntity, StaffEntity } from './people';

/** One traveller of a booking, with what is chosen for him. Every product's service keeps such a list. */
export interface TravellerBookInfo<Chosen, Exchange = undefined> {
  /** Given by the service. */
  id: string;
  passenger: StaffEntity;
  /** The identity document that he travels on. */
  credential: CredentialsEntity;
  /** Outside the company's list of known staff; the passenger's own mark is `isNotWhiteList`. */
  isNotWhitelist?: boolean;
  /** His policy filters and colours what the lists offer; one traveller at most. */
  isFilterPolicy?: boolean;
  /** What is chosen for him is being chosen again. */
  isReselect?: boolean;
  /** Null until something is chosen. */
  bookInfo?: Chosen | null;
  /** The issued ticket that the booking changes. */
  exchangeInfo?: Exchange;
}

/** A traveller new to a booking: his document names the account that he is booked under. */
export function newBookInfo<Chosen, Exchange>(
  given: Partial<TravellerBookInfo<Chosen, Exchange>> & { passenger: StaffEntity },
): TravellerBookInfo<Chosen, Exchange> {
  const { passenger, credential = {}, isNotWhitelist } = given;
  const isNamed = credential.Account && !isNotWhitelist;
  return {
    ...given,
    id: uuid(),
    credential: isNamed
      ? credential
      : { ...credential, Account: passenger.Account ?? credential.Account },
    isNotWhitelist: passenger.isNotWhiteList,
  };
}
