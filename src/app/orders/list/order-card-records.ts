import type { Amount } from '~/core/helper/money';
import type { HotelPaymentType } from '~/core/records/order-enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';

// What the cards of orders show; `orderView` makes it from the server's records.

/** A ticket, with what its traveller may ask for. */
export interface TicketView {
  readonly id: string;
  /** Leads to the same ticket among the order's details. */
  readonly key?: string;
  readonly statusName: string;
  /** Refunded, changed or cancelled: nobody travels on it. */
  readonly isEnded: boolean;
  readonly passenger: string;
  readonly canRefund: boolean;
  readonly canExchange: boolean;
  readonly canCancel: boolean;
  readonly isRefundAsked?: boolean;
  readonly isExchangeAsked?: boolean;
}

export interface FlightTripView {
  readonly number: string;
  /** The airline's code. */
  readonly carrier: string;
  readonly from: string;
  readonly to: string;
  /** YYYY-MM-DD, then its weekday and "HH:mm". */
  readonly date: string;
  readonly weekday: string;
  readonly time: string;
  readonly passenger: string;
}

export interface FlightTicketView extends TicketView {
  /** His name with the hidden number of his document. */
  readonly traveller: string;
  readonly isGroup: boolean;
  readonly isInternational: boolean;
  readonly insurance: number;
  readonly trips: readonly FlightTripView[];
}

export interface TrainTicketView extends TicketView {
  /** The record itself, for the service that changes it. */
  readonly record: OrderTrainTicketEntity;
  /** What went wrong, as the server tells the traveller. */
  readonly notice: string;
  readonly trips: readonly {
    readonly code: string;
    /** The number of the railway's own timetable, where it differs. */
    readonly number: string;
    readonly from: string;
    readonly to: string;
    readonly date: string;
    readonly time: string;
  }[];
}

export interface HotelView {
  readonly id: string;
  readonly key?: string;
  readonly statusName: string;
  readonly isEnded: boolean;
  readonly passenger: string;
  readonly name: string;
  readonly room: string;
  /** YYYY-MM-DD */
  readonly from: string;
  readonly to: string;
  readonly nights: number;
  readonly payment?: HotelPaymentType;
  readonly confirmNumber: string;
  /** 1: `action` names a button; 0: it is a plain text. */
  readonly isButton: boolean | undefined;
  readonly action: string;
  readonly smsResult: string;
  /** Where the last code went. */
  readonly smsMobile: string;
}

/** One order as its card shows it. */
export interface OrderView {
  readonly id: string;
  /** As the server names it. */
  readonly statusName: string;
  readonly statusText: string;
  readonly statusColor: 'warning' | 'success' | 'medium';
  /** YYYY-MM-DD HH:mm */
  readonly orderedAt: string;
  /** As the server sends it: the next page may begin there. */
  readonly insertTime?: string;
  /** Missing while the server names none. */
  readonly total: Amount;
  readonly insurance: Amount;
  readonly isInsured: boolean;
  readonly isPay: boolean;
  readonly isPaidUp: boolean;
  /** The user himself still owes something for his stay. */
  readonly isStayDue: boolean;
  readonly canCancel: boolean;
  readonly isSelfPaid: boolean;
  readonly passengers: readonly string[];
  /** Also when none of its tickets is to be shown. */
  readonly hasFlights: boolean;
  readonly flights: readonly FlightTicketView[];
  readonly hasTrains: boolean;
  readonly trains: readonly TrainTicketView[];
  /** The state of the first train ticket, shown or not. */
  readonly trainStatus: string;
  readonly hotels: readonly HotelView[];
  readonly cars: readonly {
    readonly from: string;
    readonly to: string;
    readonly passenger: string;
    readonly statusName: string;
    /** YYYY-MM-DD HH:mm */
    readonly startsAt: string;
    readonly amount: Amount;
  }[];
  readonly rentalCars: readonly {
    readonly name: string;
    readonly from: string;
    readonly to: string;
  }[];
  /** Its cars may still be missing. */
  readonly isRental: boolean;
  /** The name of what was bought besides journeys and stays. */
  readonly product?: string;
  /** What was bought is missing, and no block of its kind stands for it. */
  readonly isHeadOnly: boolean;
}
