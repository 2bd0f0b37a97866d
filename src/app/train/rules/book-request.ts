import { onOwnForm } from '~/booking/travel-forms';
import { requestCopy } from '~/core/api/request-copy';
import type { BookDto } from '~/core/records/booking';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';

/**
 * The request that places the order: seats named as the railway books them, one way to pay for all,
 * and the number of his travel form with each traveller.
 */
export function bookRequest(
  dto: BookDto,
  travellers: readonly PassengerBookInfo[],
  Channel: string,
): BookDto {
  const { Passengers = [], ...rest } = requestCopy(dto);
  return {
    ...rest,
    Channel,
    TravelPayType: rest.TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: onOwnForm(Passengers, travellers).map((one) => ({
      ...one,
      TravelPayType: 0,
      ...(one.Train && { Train: asSearched(one.Train) }),
    })),
  };
}

/** The train with its seats as a booking names them. */
export function asSearched(train: Partial<SearchedTrain>): Partial<SearchedTrain> {
  const { OriginalSearchResultSeats: Seats } = train;
  return Seats ? { ...train, Seats } : train;
}
