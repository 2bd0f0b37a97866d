import type { OrderEntity, OrderTrainTicketEntity } from './orders';

export interface TrainSeat {
  /** A `TrainSeatType`. */
  SeatType?: string | number;
  SeatTypeName?: string;
  SalesPrice?: number | string;
  /** What the ticket itself costs. */
  TicketPrice?: number | string;
  /** Tickets left. */
  Count?: number | string;
  /** The berths of a sleeper, each with its price. */
  BedInfos?: { BedTypeName?: string; BedTicketPrice?: number | string }[];
}

export interface TrainEntity {
  TrainCode?: string;
  TrainNo?: string;
  TrainType?: string | number;
  TrainTypeName?: string;
  FromStationCode?: string;
  FromStationName?: string;
  ToStationCode?: string;
  ToStationName?: string;
  StartTime?: string;
  ArrivalTime?: string;
  /** Days between departure and arrival. */
  ArriveDays?: number | string;
  TravelTime?: number | string;
  TravelTimeName?: string;
  IsAccessByIdCard?: boolean;
  IsForceBook?: boolean;
  Seats?: TrainSeat[];
  /** The seat letter wished for. */
  BookSeatLocation?: string;
}

/** A train ticket being changed. */
export interface TrainExchangeInfo {
  isRangeExchange?: boolean;
  /** Copies: the order on the screen stays as it is. */
  ticket?: OrderTrainTicketEntity;
  order?: OrderEntity;
  insurnanceAmount?: number;
  rangeExchangeDateTip?: string;
}
