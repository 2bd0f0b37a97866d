import { changeWish } from '~/core/orders/ticket-changes';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';

/** Who travels on what: the same for a train that is chosen again, in whatever class. */
export const trainWishes = (travellers: readonly PassengerBookInfo[]): string[] =>
  travellers.flatMap(({ passenger, credential, bookInfo, exchangeInfo }) => {
    if (exchangeInfo?.ticket?.Id) return changeWish(exchangeInfo);
    const { TrainCode, StartTime } = bookInfo?.trainEntity ?? {};
    const who = passenger.AccountId || passenger.Id || credential.Number;
    return bookInfo ? JSON.stringify([who, TrainCode, StartTime]) : [];
  });
