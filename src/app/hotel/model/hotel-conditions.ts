import type { TmcEntity } from '~/core/company/company.records';
import type { TrafficlineEntity } from '~/core/records/places';

/** Something that a city's hotels can be narrowed by: a brand, an amenity or a place. */
export interface HotelCondition {
  Id: string;
  Name: string;
  /** Its kind. */
  Tag?: string;
}

export interface HotelGeo extends HotelCondition {
  /** Of a company's point: the company that owns it. */
  Number?: string;
  /** JSON text. */
  Variables?: string;
  /** `Variables`, read: a metro station's line. */
  VariablesObj?: { SubName?: string; Sequence?: number | string };
}

/** What the hotels of a city can be narrowed by. */
export interface HotelConditionModel {
  Brands?: HotelCondition[];
  Amenities?: HotelCondition[];
  Geos?: HotelGeo[];
  /** The user's company, which may have points of its own. */
  Tmc?: TmcEntity | null;
  /** The city they belong to. */
  city?: TrafficlineEntity;
}
