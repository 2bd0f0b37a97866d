import type { TrainEntity, TrainSeat } from '~/core/records/trains';

/** The seat classes by the numbers that the server knows them by. */
export enum TrainSeatType {
  NoSeat = 1,
  HardSeat = 2,
  SoftSeat = 3,
  HardBerthUp = 4,
  HardBerth = 5,
  HardBerthDown = 6,
  SoftBerthUp = 7,
  SoftBerth = 8,
  HighGradeSoftBerth = 9,
  SecondClassSeat = 10,
  FirstClassSeat = 11,
  SpecialSeat = 12,
  BusinessSeat = 13,
  BusinessBerthUp = 14,
  BusinessBerthDown = 15,
  Other = 16,
  FirstClassBerth = 17,
  FirstClassBerthDown = 18,
  SecondClassBerth = 19,
  SecondClassBerthMiddle = 20,
  SecondClassBerthDown = 21,
}

/** What a traveller's policy says of one seat class of one train. */
export interface TrainPolicy {
  TrainNo?: string;
  SeatType?: string | number;
  IsAllowBook?: boolean;
  IsForceBook?: boolean;
  /** The rules that the seat breaks. */
  Rules?: string[] | null;
  /** What the list shows of them. */
  Descriptions?: string[] | null;
}

export interface PassengerTrainPolicies {
  /** The traveller's account. */
  PassengerKey: string;
  TrainPolicies?: TrainPolicy[] | null;
}

/**
 * Allowed, allowed against the rules, forbidden; "secondary" where no verdict applies. Ionic's colours
 * of the same names show them.
 */
export type SeatColor = 'secondary' | 'success' | 'warning' | 'danger';

/** A seat class on offer; in a list with the verdict of the traveller whose policy filters it. */
export interface SeatOffer extends TrainSeat {
  Policy?: TrainPolicy;
  color?: SeatColor;
}

/** A train of a search. */
export interface SearchedTrain extends TrainEntity {
  Seats: SeatOffer[];
  /** The seats as a booking names them. */
  OriginalSearchResultSeats: TrainSeat[];
  /** In seconds since 1970, like the next one. */
  StartTimeStamp: number;
  ArrivalTimeStamp: number;
  /** "HH:mm", like the next one. */
  StartShortTime: string;
  ArrivalShortTime: string;
  /** "+1天" when it arrives on a later day. */
  AddOneDayTip: string;
  /** Some class has tickets left. */
  isHasSeats: boolean;
}

/** A seat that the user tapped, with its train. */
export interface TrainChoice {
  readonly train: SearchedTrain;
  readonly selectedSeat: SeatOffer;
}

/** A stop of a train; times as "HH:mm". */
export interface TrainStop {
  StationName?: string;
  ArriveTime?: string;
  StartTime?: string;
  /** How long it stays, as text. */
  StayTime?: string;
}

export interface TrainSchedule {
  Schedules?: TrainStop[];
}

/** The traveller's account at the railway. */
export interface Account12306 {
  Name?: string;
  /** Its password: kept in memory alone, never stored or logged. */
  Number?: string;
  IsIdentity?: boolean;
}
