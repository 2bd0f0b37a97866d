/** Shop order states; the values are the texts shown. */
export enum OrderStatusType {
  Cancel = '交易取消',
  Finish = '交易完成',
  Create = '交易创建',
  WaitHandle = '审批处理',
  WaitPay = '等待支付',
  WaitDelivery = '等待发货',
  WaitSign = '等待签收',
}

export enum OrderTravelType {
  Business = 1,
  Person = 2,
}

/** Who pays a journey. */
export enum OrderTravelPayType {
  Company = 1,
  Person = 2,
  Balance = 3,
  Credit = 4,
}

/** When and where a stay is paid. */
export enum HotelPaymentType {
  Prepay = 1,
  SelfPay = 2,
  Settle = 4,
}

export enum OrderFlightTicketStatusType {
  Booking = 1,
  Booked = 2,
  Issuing = 3,
  Issued = 4,
  Refunding = 5,
  Refunded = 6,
  BookExchanging = 7,
  BookExchanged = 8,
  Exchanging = 9,
  Exchanged = 10,
  ChangeTicket = 11,
  IssueUsed = 12,
  ExchangeUsed = 13,
  Abolishing = 14,
  Abolish = 15,
  Exception = 16,
  ExchangeAbolishing = 17,
}

/** Train tickets go through the same states. */
export { OrderFlightTicketStatusType as OrderTrainTicketStatusType };

/** The kind of a flight ticket or trip. */
export enum OrderFlightTicketType {
  Domestic = 1,
  International = 2,
  /** A group fare. */
  GP = 3,
}

/** Why a trip stands in the order. */
export enum OrderFlightTripStatusType {
  Normal = 1,
  Exchange = 2,
  Refund = 3,
}

export enum OrderHotelType {
  Domestic = 1,
  International = 2,
}

export enum OrderHotelStatusType {
  Booking = 1,
  Booked = 2,
  Checkout = 3,
  NoShow = 4,
  WaitPay = 5,
  Paying = 6,
  PayFailure = 7,
  Refunded = 8,
  Abolishing = 9,
  Abolish = 10,
  Exception = 11,
}

export enum OrderInsuranceStatusType {
  Booking = 1,
  Booked = 2,
  WaitPay = 3,
  Paying = 4,
  PayFailure = 5,
  Refunded = 6,
  Abolishing = 7,
  Abolish = 8,
  Exception = 9,
}

/** The state of one payment of an order. */
export enum OrderPayStatusType {
  Effective = 1,
  Invalid = 2,
  Auditting = 3,
}

/** How a train ticket is booked. */
export enum TrainBookType {
  Offline = 1,
  HangTian = 2,
}

export enum TrainSupplierType {
  HangTian = 1,
}
