import { requestCopy } from '~/core/api/request-copy';
import type { BookDto } from '~/core/records/booking';
import type { SearchedTrain } from '~/train/model/train-records';

/**
 * The request that places the order: seats named as the railway books them, one way to pay for all,
 * and the travel form's number with every traveller.
 */
export function bookRequest(dto: BookDto, Channel: string, travelNumber = ''): BookDto {
  const { Passengers = [], ...rest } = requestCopy(dto);
  return {
    ...rest,
    Channel,
    TravelPayType: rest.TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: Passengers.map((one) => ({
      ...one,
      TravelPayType: 0,
      ...(travelNumber && { OutNumbers: { ...one.OutNumbers, TravelNumber: travelNumber } }),
      ...(one.Train && { Train: asSearched(one.Train) }),
    })),
  };
}

/** The train with its seats as a booking names them. */
export function asSearched(train: Partial<SearchedTrain>): Partial<SearchedTrain> {
  const { OriginalSearchResultSeats: Seats } = train;
  return Seats ? { ...train, Seats } : train;
}
