import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** The change of a ticket, to whatever flight: there is no second one. */
export const changeWish = (ticketId: string): string => JSON.stringify(['change', ticketId]);

/** Who flies what: the same for a flight that is chosen again, at whatever fare, on whatever document. */
export const flightWishes = (travellers: readonly PassengerBookInfo[]): string[] =>
  travellers
    .filter(({ bookInfo }) => bookInfo)
    .map(({ passenger, bookInfo, exchangeInfo }) =>
      exchangeInfo?.ticket?.Id
        ? changeWish(exchangeInfo.ticket.Id)
        : JSON.stringify([
            passenger.AccountId || passenger.Id,
            ...bookInfo!.flightSegments.flatMap(({ Number, TakeoffTime }) => [Number, TakeoffTime]),
          ]),
    );
