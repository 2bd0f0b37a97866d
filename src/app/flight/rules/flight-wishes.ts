import { travellerKey } from '~/booking/traveller-entry';
import { changeWish } from '~/core/orders/ticket-changes';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** Who flies what: the same for a flight that is chosen again, at whatever fare, on whatever document. */
export const flightWishes = (travellers: readonly PassengerBookInfo[]): string[] =>
  travellers
    .filter(({ bookInfo }) => bookInfo)
    .map((entry) =>
      entry.exchangeInfo?.ticket?.Id
        ? changeWish(entry.exchangeInfo)
        : JSON.stringify([
            travellerKey(entry),
            ...entry.bookInfo!.flightSegments.flatMap(({ Number, TakeoffTime }) => [
              Number,
              TakeoffTime,
            ]),
          ]),
    );
