import type { TravellerBookInfo } from '~/core/records/book-info';
import type { TripType } from '~/core/records/enums';
import type { TrainExchangeInfo } from '~/core/records/trains';
import type { SearchedTrain, SeatOffer, TrainPolicy } from './train-records';

/** One traveller of a train booking. */
export type PassengerBookInfo = TravellerBookInfo<TrainBookInfo, TrainExchangeInfo>;

/** The train and seat chosen for a traveller. */
export interface TrainBookInfo {
  id: string;
  trainEntity: SearchedTrain;
  /** His own policy's verdict; empty when there is none. */
  trainPolicy: TrainPolicy;
  selectedSeat: SeatOffer;
  tripType: TripType;
  isAllowBook: boolean;
}

export type { TrainExchangeInfo };
