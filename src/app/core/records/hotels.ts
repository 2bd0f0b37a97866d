import type { TrafficlineEntity } from './places';

export interface RoomDetail {
  Tag?: string;
  Name?: string;
  Description?: string;
}

export interface RoomEntity {
  Id?: string;
  Name?: string;
  Hotel?: { Id?: string; Name?: string };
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
  BookType?: number;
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
  Room?: RoomEntity;
  RoomPlanPrices?: { Date: string; Price: number | string }[];
  RoomPlanRules?: { Name?: string; Description?: string }[];
  /** Rule texts that the traveller breaks, each under an id of its own. */
  Rules?: Record<string, string> | null;
  /** JSON text. */
  Variables?: string;
  /** `Variables`, read. */
  VariablesObj?: Record<string, unknown>;
}

/** Whether a traveller may book a room plan. */
export interface HotelPolicy {
  HotelId?: string;
  Number?: string;
  SupplierNumber?: string;
  /** The room plan's own id. */
  UniqueIdId?: string;
  IsAllowBook?: boolean;
  Rules?: string[];
  Descriptions?: string[];
}

/** The hotel list query; what the filters leave out does not travel. */
export class HotelQueryModel {
  PageSize = 10;
  declare PageIndex?: number;
  declare CityCode?: string;
  declare CityName?: string;
  declare City?: TrafficlineEntity;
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
  declare Brands?: string[] | null;
  declare Themes?: string[] | null;
  declare Services?: string[] | null;
  declare Facilities?: string[] | null;
  declare Distance?: string | number;
}
