import type { TrafficlineEntity } from './places';

/** A choice offered by one of the filter's lists. */
export interface FilterOption {
  id: string | number;
  label: string;
  isChecked?: boolean;
  /** The airline's logo. */
  icon?: string;
}

/** What narrows and orders a flight list. */
export interface FlightFilterCondition {
  /** The filters that the user has touched. */
  userOps: {
    timespanOp: boolean;
    fromAirportOp: boolean;
    toAirportOp: boolean;
    airCompanyOp: boolean;
    airTypeOp: boolean;
    cabinOp: boolean;
  };
  airCompanies: FilterOption[];
  airTypes: FilterOption[];
  fromAirports: FilterOption[];
  toAirports: FilterOption[];
  cabins: FilterOption[];
  onlyDirect: boolean;
  /** Only airlines with a company agreement. */
  isAgreement?: boolean;
  /** Hours of the day; 0 to 24 is the whole day. */
  takeOffTimeSpan: { lower: number; upper: number };
  priceFromL2H: 'initial' | 'low2Height' | 'height2Low';
  timeFromM2N: 'initial' | 'am2pm' | 'pm2am';
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
}

export const FlightFilterCondition = {
  /** A filter that lets every flight pass, in no order. */
  init: (): FlightFilterCondition => ({
    userOps: {
      timespanOp: false,
      fromAirportOp: false,
      toAirportOp: false,
      airCompanyOp: false,
      airTypeOp: false,
      cabinOp: false,
    },
    airCompanies: [],
    airTypes: [],
    fromAirports: [],
    toAirports: [],
    cabins: [],
    onlyDirect: false,
    takeOffTimeSpan: { lower: 0, upper: 24 },
    priceFromL2H: 'initial',
    timeFromM2N: 'initial',
  }),
};
