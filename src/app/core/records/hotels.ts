/** Where a room plan comes from. */
export enum HotelBookType {
  Inventory = 1,
  Elong = 2,
  Offline = 3,
  Amadeus = 4,
  ChinaOnline = 5,
  Ctrip = 6,
}

/** One fact of a hotel or a room, known by its tag or its name. */
export interface HotelDetail {
  Tag?: string;
  Name?: string;
  Description?: string;
  /** What stands in a closed row in place of the description. */
  OverviewDesc?: string;
}

export type RoomDetail = HotelDetail;

export interface HotelImage {
  ImageUrl?: string;
  FullFileName?: string;
  FileName?: string;
  /** The room that it shows; else it shows the house. */
  Room?: { Id?: string };
}

export interface HotelEntity {
  Id?: string;
  Name?: string;
  EnName?: string;
  Address?: string;
  EnAddress?: string;
  Phone?: string;
  Fax?: string;
  PostalCode?: string;
  CityCode?: string;
  /** Stars; "4.5" means four and a half. */
  Category?: string | number;
  /** The guests' rating, up to 5. */
  Grade?: string | number;
  Brand?: string;
  /** Names the agreements that the hotel belongs to. */
  Tag?: string;
  Lat?: string | number;
  Lng?: string | number;
  FileName?: string;
  FullFileName?: string;
  AvgPrice?: string | number;
  /** To the place that was searched, with its unit. */
  Distance?: string;
  /** JSON text of `HotelVariables`. */
  Variables?: string;
  Rooms?: RoomEntity[];
  HotelDetails?: HotelDetail[];
  HotelImages?: HotelImage[];
  HotelSummaries?: { Tag?: string; Lang?: string; Content?: string }[];
}

export interface HotelVariables {
  AvgPrice?: string | number;
  /** The searched place and the kilometres to it: "人民广场,1.2". */
  GeoDistance?: string;
}

export interface RoomEntity {
  Id?: string;
  Name?: string;
  Hotel?: HotelEntity;
  RoomDetails?: RoomDetail[];
  RoomPlans?: RoomPlanEntity[];
}

/** A room at a rate, as it is booked. */
export interface RoomPlanEntity {
  Id?: string;
  Key?: string;
  Number?: string;
  SupplierNumber?: string;
  SupplierType?: string | number;
  BookType?: HotelBookType;
  Name?: string;
  Facility?: string;
  PaymentType?: number;
  TotalAmount?: number | string;
  BeginDate?: string;
  EndDate?: string;
  Remark?: string;
  Invoice?: string;
  /** Points that the stay earns. */
  IntegralGain?: number | string;
  IsNeedIdentity?: boolean;
  /** Only what names it: the room itself holds the plan. */
  Room?: RoomEntity;
  RoomPlanPrices?: { Date?: string; Price: number | string }[];
  RoomPlanRules?: { Name?: string; Description?: string }[];
  /** JSON text of `RoomPlanVariables`. */
  Variables?: string;
  /** Rule texts that the traveller breaks, each under an id of its own. */
  Rules?: Record<string, string> | null;
  /** What his policy says of it. */
  rulesDescriptions?: string[];
  /** Over the policy, the traveller paying the difference himself. */
  isFreeBookRoom?: boolean;
}

export interface RoomPlanVariables {
  /** Ties the plan to its policy verdicts. */
  RoomPlanUniqueId?: string;
  /** Holds "full" when sold out, "nopermission" when the user may not book such products. */
  FullHouseOrCanBook?: string;
  AvgPrice?: number | string;
  RoomRateRule?: string;
  /** 1: confirmed at once. */
  InstantConfirmation?: number | string | boolean;
  Breakfast?: string;
  IsSelfPayAmount?: boolean;
  /** What the guest pays himself of a free booking, and what his company pays. */
  SelfPayAmount?: number | string;
  CompanyPayAmount?: number | string;
  DefaultArrivalTime?: string;
  ArrivalTime?: string[];
}

/** Whether a traveller may book a room plan. */
export interface HotelPolicy {
  HotelId?: string;
  Number?: string;
  SupplierNumber?: string;
  /** The room plan's own id. */
  UniqueIdId?: string;
  IsAllowBook?: boolean;
  Rules?: string[] | null;
  Descriptions?: string[];
}

/** The verdicts on a hotel's room plans for one traveller. */
export interface PassengerHotelPolicy {
  /** His account's id. */
  PassengerKey: string;
  HotelPolicies?: HotelPolicy[];
}

/** What hotels are asked for; what is not set does not travel. */
export class HotelQueryModel {
  PageSize = 10;
  declare PageIndex?: number;
  declare CityCode?: string;
  declare CityName?: string;
  declare BeginDate?: string;
  declare EndDate?: string;
  declare Lat?: string | number;
  declare Lng?: string | number;
  declare Tag?: string;
  declare HotelId?: string;
  declare IsLoadDetail?: boolean;
  declare Orderby?: string;
  declare BeginPrice?: string;
  declare EndPrice?: string;
  declare Stars?: string[] | null;
  declare Categories?: string[] | null;
  declare Geos?: string[] | null;
  declare searchGeoId?: string;
  declare SearchKey?: string;
  declare Brands?: string[] | null;
  declare Themes?: string[] | null;
  declare Services?: string[] | null;
  declare Facilities?: string[] | null;
  declare Distance?: string;
}
