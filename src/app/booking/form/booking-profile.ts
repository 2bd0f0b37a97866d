import type { InitializeBookReply } from '~/core/company/book-reply';
import type { TmcEntity } from '~/core/company/company.records';
import type { ApprovedProduct } from '~/core/company/company-rules';
import type { TravelType } from '~/core/company/travel-forms';
import { add } from '~/core/helper/money';
import { refusedDocuments } from '~/core/member/product-documents';
import { readVariables } from '~/core/helper/variables';
import type { TravellerBookInfo } from '~/core/records/book-info';
import { type CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { FlightExchangeInfo } from '~/core/records/flights';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { HotelPaymentType, OrderTravelPayType } from '~/core/records/order-enums';
import type { StaffPolicy } from '~/core/records/people';
import type { OrderEntity } from '~/core/records/orders';
import type { TrainExchangeInfo } from '~/core/records/trains';
import { isKept, type TravellerEntry } from '~/booking/traveller-entry';
import { HotelExtras, newGuarantee } from './card-guarantee';
import type { TypedRow } from './rules/typed-row';

/** In what the booking forms of the products differ. */
export interface BookingProfile<Entry extends TravellerEntry = TravellerEntry> {
  /** Begins the names of the product's settings in the company's record. */
  readonly product: ApprovedProduct;
  /** The product that travel forms are asked for. */
  readonly travelType: TravelType;
  /** The rules of the travel policy that the traveller's choice breaks. */
  readonly rulesOf: (entry: Entry) => readonly string[];
  /** When the traveller's journey is over, as the server writes it. */
  readonly endOf: (entry: Entry) => string | undefined;
  /** The ways to pay that the choice allows, as a comma list; empty: all. */
  readonly payTypesOf?: (entry: Entry, tmc: TmcEntity, isAgent: boolean) => string | undefined;
  /** The way to pay that follows from the choice, on offer or not: nobody is asked for one. */
  readonly settledPayType?: (
    entries: readonly Entry[],
    reply: InitializeBookReply,
    isAgent: boolean,
  ) => OrderTravelPayType | undefined;
  /** The traveller pays himself what goes beyond the policy: nobody approves it. */
  readonly isFreeBooking?: (entry: Entry) => boolean;
  /** How the company may pay its part of it, by their labels; without them in all ways. */
  readonly freeWays?: readonly string[];
  /** Who tells why the policy is broken; only the company's staff unless told otherwise. */
  readonly reasonDueFor?: 'staff' | 'all';
  /** A text typed beside a choice keeps the choice closed; else a choice takes its place. */
  readonly isTypedFirst?: boolean;
  /** Who changes a ticket may tell once more why he breaks the policy. */
  readonly asksReasonAgain?: boolean;
  /** Approvals can be skipped whatever the provider offers. */
  readonly isSkipFree?: boolean;
  /**
   * What is told once, for all rows of an account or of the booking, whoever joins or leaves them. All else
   * each row tells itself.
   */
  readonly shared: Readonly<Partial<Record<keyof TypedRow, 'account' | 'booking'>>>;
  /** Travellers that the company does not employ need an approver like all others. */
  readonly approvesOutsiders?: boolean;
  /** Where fees show: the sum on the last row of an account, or on each row its own. */
  readonly fees?: 'account' | 'row';
  /** How the screens mark fields that can be missing, where flights do otherwise. */
  readonly markers?: { readonly document?: string; readonly mobiles?: string };
  /** The insurance that the traveller has to take, and whether the company insists. */
  readonly forcedInsurance?: (policy: StaffPolicy, tmc: TmcEntity) => ForcedInsurance;

  /**
   * Where stands what all rows of an account have in common: on every row of the company's travellers
   * and on the last row that an account has of others, or on the first row of each account.
   */
  readonly grouping: 'travellers' | 'first';
  /** The company's numbers can be typed, not only chosen. */
  readonly typesNumbers?: boolean;
  /** The travel form that the app was started with counts before the one that the server names. */
  readonly isStartFormFirst?: boolean;
  /** The only travel form on offer is taken at once. */
  readonly takesOnlyForm: boolean;
  /** Travel forms are found by the staff number alone, not by the one of the company's own system. */
  readonly isStaffNumberOnly?: boolean;

  /** Documents that nobody can travel on. */
  readonly droppedDocuments: readonly CredentialsType[];
  /** A document without a type takes the one that lists give it. */
  readonly readsListedType?: boolean;
  /** The journey leads abroad: it takes a passport or a pass. */
  readonly isAbroad?: boolean;

  /** The ticket that the booking changes. */
  readonly ticketOf?: (entry: Entry) => TrainExchangeInfo['ticket'];
  /** What the rows of the product hold besides. */
  readonly extras?: (entry: Entry) => HotelExtras;
}

const ofAccount = {
  appovalStaff: 'account',
  isSkipApprove: 'account',
  notifyLanguage: 'account',
} as const;

/** A traveller may take several flights or trains; a skipped approval is for all of them. */
const ofTravellers = {
  ...ofAccount,
  isSkipApprove: 'booking',
  tmcOutNumberInfos: 'account',
} as const;

export interface ForcedInsurance {
  /** Chosen from the start; the first on offer when it has no name. */
  readonly id?: string;
  /** The choice cannot be changed. */
  readonly isFixed: boolean;
}

export type FlightEntry = TravellerBookInfo<
  {
    flightPolicy?: { Rules?: string[]; OrderTravelPays?: string };
    flightSegments?: readonly { ArrivalTime?: string }[];
  },
  FlightExchangeInfo
>;

export const flightProfile: BookingProfile<FlightEntry> = {
  product: 'Flight',
  travelType: 'Flight',
  rulesOf: ({ bookInfo }) => bookInfo?.flightPolicy?.Rules ?? [],
  endOf: ({ bookInfo }) => bookInfo?.flightSegments?.at(-1)?.ArrivalTime,
  payTypesOf: ({ bookInfo }) => bookInfo?.flightPolicy?.OrderTravelPays,
  forcedInsurance: ({ FlightForceInsuranceId: id }, { MandatoryBuyInsurance }) => ({
    id,
    isFixed: isKept(id) && !!MandatoryBuyInsurance,
  }),
  isTypedFirst: true,
  shared: ofTravellers,
  grouping: 'travellers',
  takesOnlyForm: true,
  droppedDocuments: refusedDocuments[FlightHotelTrainType.Flight],
};

/** Flights in the look of the product's own style. */
export const flightQlvProfile: BookingProfile<FlightEntry> = {
  ...flightProfile,
  isStaffNumberOnly: true,
  readsListedType: true,
};

type TrainEntry = TravellerBookInfo<
  { trainPolicy?: { Rules?: string[] | null }; trainEntity?: { ArrivalTime?: string } },
  TrainExchangeInfo
>;

export const trainProfile: BookingProfile<TrainEntry> = {
  product: 'Train',
  travelType: 'Train',
  rulesOf: ({ bookInfo }) => bookInfo?.trainPolicy?.Rules ?? [],
  endOf: ({ bookInfo }) => bookInfo?.trainEntity?.ArrivalTime,
  forcedInsurance: ({ TrainForceInsuranceId }, { TrainMandatoryBuyInsurance }) => ({
    isFixed: isKept(TrainForceInsuranceId) && !!TrainMandatoryBuyInsurance,
  }),
  shared: ofTravellers,
  grouping: 'travellers',
  isStartFormFirst: true,
  takesOnlyForm: true,
  droppedDocuments: refusedDocuments[FlightHotelTrainType.Train],
  ticketOf: ({ exchangeInfo }) => exchangeInfo?.ticket,
  settledPayType: ([first]) => payTypeOfOrder(first?.exchangeInfo?.order),
  fees: 'row',
  markers: { mobiles: 'contactmobileid' },
};

/** A change is paid as the ticket was. */
function payTypeOfOrder(order?: OrderEntity): OrderTravelPayType | undefined {
  const { TravelPayType } = order?.VariablesObj ?? readVariables(order?.Variables);
  return Number(TravelPayType) || undefined;
}

/** Trains in the English layout. */
export const trainEnProfile: BookingProfile<TrainEntry> = {
  ...trainProfile,
  shared: { ...ofTravellers, isSkipApprove: 'account' },
  asksReasonAgain: true,
  isSkipFree: true,
};

/** Trains in the look of the product's own style. */
export const trainQlvProfile: BookingProfile<TrainEntry> = {
  ...trainProfile,
  reasonDueFor: 'all',
};

type HotelEntry = TravellerBookInfo<{
  roomPlan?: RoomPlanEntity & { isFreeBookRoom?: boolean };
}>;

const { Company, Balance } = OrderTravelPayType;

/**
 * A room paid at the hotel leaves only the fee to be paid, which the company mostly does, and always when
 * its staff must not see it. `isFeeChosen`: whoever is shown the fee says how.
 */
const paidAtHotel =
  (usualType: 'HotelPayType' | 'InternationalHotelPayType', { isFeeChosen = false } = {}) =>
  (
    [first]: readonly HotelEntry[],
    { Tmc, ServiceFees }: InitializeBookReply,
    isAgent: boolean,
  ): OrderTravelPayType | undefined => {
    if (first?.bookInfo?.roomPlan?.PaymentType !== HotelPaymentType.SelfPay) return undefined;
    const usual = Tmc[usualType];
    const hasFee = add(...Object.values(ServiceFees)) > 0;
    const isOfCompany = usual === Company || usual === Balance;
    if (!hasFee) return usual ?? Company;
    if (isOfCompany) return isFeeChosen && Tmc.IsShowServiceFee ? undefined : usual;
    return isAgent || Tmc.IsShowServiceFee ? undefined : Company;
  };

export const hotelProfile: BookingProfile<HotelEntry> = {
  product: 'Hotel',
  travelType: 'Hotel',
  rulesOf: ({ bookInfo }) => Object.values(bookInfo?.roomPlan?.Rules ?? {}),
  endOf: ({ bookInfo }) => bookInfo?.roomPlan?.EndDate,
  payTypesOf: (_, { HotelOrderPayType }) => HotelOrderPayType,
  settledPayType: paidAtHotel('HotelPayType'),
  isFreeBooking: ({ bookInfo }) => !!bookInfo?.roomPlan?.isFreeBookRoom,
  shared: {
    appovalStaff: 'booking',
    isSkipApprove: 'booking',
    notifyLanguage: 'booking',
    arrivalHotelTime: 'booking',
  },
  freeWays: ['公付', '实时扣款'],
  fees: 'row',
  markers: { document: 'credentialsid', mobiles: 'mobilesid' },
  grouping: 'first',
  isStartFormFirst: true,
  takesOnlyForm: true,
  droppedDocuments: refusedDocuments[FlightHotelTrainType.Hotel],
  extras: ({ bookInfo }) => {
    // The hotel may expect its guest at a time of its own: nobody has chosen it.
    const { DefaultArrivalTime: arrivalHotelTime } = readVariables<{ DefaultArrivalTime: string }>(
      bookInfo?.roomPlan?.Variables,
    );
    return { ...newGuarantee(), arrivalHotelTime };
  },
};

/** Hotels in the English layout. */
export const hotelEnProfile: BookingProfile<HotelEntry> = {
  ...hotelProfile,
  shared: { ...ofAccount, arrivalHotelTime: 'booking' },
  freeWays: undefined,
};

/** Hotels in the look of the product's own style. */
export const hotelQlvProfile: BookingProfile<HotelEntry> = {
  ...hotelProfile,
  readsListedType: true,
};

export const interHotelProfile: BookingProfile<HotelEntry> = {
  ...hotelProfile,
  product: 'InternationalHotel',
  /** Agents may always charge it on credit. */
  payTypesOf: (_, { HotelOrderPayType: list }, isAgent) =>
    list && isAgent ? `${list},Credit` : list,
  settledPayType: paidAtHotel('InternationalHotelPayType', { isFeeChosen: true }),
  isFreeBooking: undefined,
  shared: hotelEnProfile.shared,
  approvesOutsiders: true,
  typesNumbers: true,
  takesOnlyForm: false,
  droppedDocuments: refusedDocuments[FlightHotelTrainType.HotelInternational],
  isAbroad: true,
  extras: () => newGuarantee({ isAbroad: true }),
};
