/** The products that share travellers, policies and orders. */
export enum FlightHotelTrainType {
  Flight = 1,
  Hotel = 2,
  Train = 3,
  HotelInternational = 4,
  InternationalFlight = 5,
  RentalCar = 6,
}

/** The kinds of thing that an order list, a trip or a payment is about. */
export enum ProductItemType {
  plane = 1,
  train = 2,
  hotel = 3,
  insurance = 4,
  more = 5,
  waitingApprovalTask = 6,
  car = 7,
  rentalCar = 8,
  feature = 9,
}

export enum PassengerType {
  Adult = 1,
  Children = 2,
  Baby = 3,
  Student = 4,
  Soldier = 5,
}

/** The role of a date or leg. */
export enum TripType {
  departureTrip = 'departureTrip',
  returnTrip = 'returnTrip',
  checkIn = 'checkIn',
  checkOut = 'checkOut',
  pickUpIn = 'pickUpIn',
  returnOut = 'returnOut',
}

/** Cabin kinds as bit flags. */
export enum CabinFlags {
  Y = 1,
  C = 2,
  F = 4,
  SeniorY = 8,
  DiscountC = 16,
  DiscountF = 32,
  SuperF = 64,
  BusinessPremier = 128,
}

export enum CredentialsType {
  IdCard = 1,
  Passport = 2,
  HmPass = 3,
  TwPass = 4,
  Taiwan = 5,
  HvPass = 6,
  TaiwanEp = 7,
  Other = 8,
  ResidencePermit = 9,
  AlienPermanentResidenceIdCard = 10,
  MilitaryCard = 11,
}

/** Whether a staff member books only for himself. */
export enum StaffBookType {
  Self = 'Self',
  All = 'All',
}

export enum ApprovalType {
  None = 1,
  Free = 2,
  Approver = 3,
  ExceedPolicyFree = 4,
  ExceedPolicyApprover = 5,
}

export enum TaskStatusType {
  Created = 1,
  Waiting = 2,
  Passed = 3,
  Rejected = 4,
  Closed = 5,
}

export enum GoodsType {
  Goods = 1,
  Sku = 2,
  Product = 3,
}

/** How a goods property is chosen: one value, or several. */
export enum PropertySearchType {
  None = 1,
  Select = 2,
  Check = 3,
}
