import { SharedLoad } from '~/core/load/shared-load';
import type { SearchedTrain, TrainStop } from '~/train/model/train-records';

export type TrainStops = SharedLoad<TrainStop[], [train: SearchedTrain]>;

/** A train may stop at two stations of one city: then it stands in the list twice. */
export const trainKey = ({ TrainNo, FromStationCode, ToStationCode }: SearchedTrain): string =>
  [TrainNo, FromStationCode, ToStationCode].join();

/** Asks for the stops of each train once; none are asked for again. */
export const trainStops = (ask: (train: SearchedTrain) => Promise<TrainStop[]>): TrainStops =>
  new SharedLoad(ask, {
    key: (train) => [trainKey(train), train.StartTime],
    keep: (stops) => stops.length > 0,
  });
