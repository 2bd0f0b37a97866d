import { travellerKey } from '~/booking/traveller-entry';
import { changeWish } from '~/core/orders/ticket-changes';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';

/** Who travels on what: the same for a train that is chosen again, in whatever class. */
export const trainWishes = (travellers: readonly PassengerBookInfo[]): string[] =>
  travellers.flatMap((entry) => {
    const { bookInfo, exchangeInfo } = entry;
    if (exchangeInfo?.ticket?.Id) return changeWish(exchangeInfo);
    const { TrainCode, StartTime } = bookInfo?.trainEntity ?? {};
    return bookInfo ? JSON.stringify([travellerKey(entry), TrainCode, StartTime]) : [];
  });
