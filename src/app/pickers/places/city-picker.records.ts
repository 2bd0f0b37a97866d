import type { TrafficlineEntity } from '~/core/records/places';

/** What a place picker is opened or closed for. Each service reads the fields it needs. */
export interface CityPickerOptions {
  /** Names the page: one is built for each name, and kept. */
  readonly pageClassName: string;
  /** True opens the picker and waits for a choice; false closes it. */
  readonly isShowPage?: boolean;
  /** The same, for corporate hotels. */
  readonly isShow?: boolean;
  /** The end of the journey that is chosen; for the caller's own use. */
  readonly isFrom?: boolean;
  /** The side shown at first. */
  readonly isDomestic?: boolean;
  /** Offers both sides when there are international entries. */
  readonly isShowSegs?: boolean;
  /** Shows airports in place of cities. */
  readonly isShowAirports?: boolean;
  readonly isShow3Code?: boolean;
  readonly isShowCityName?: boolean;
  readonly isShowHotCity?: boolean;
  /** City entries that are not shown among airports. */
  readonly hideCityCodes?: readonly string[];
  /** Airports that join the hot ones. */
  readonly extraHotAirports?: readonly string[];
  readonly domesticAirports?: readonly TrafficlineEntity[];
  readonly internationalAirports?: readonly TrafficlineEntity[];
  /** The entries of the individual users' flight and hotel pickers. */
  readonly cities?: readonly TrafficlineEntity[];
  /** The entries of the corporate hotel picker. */
  readonly dCities?: readonly TrafficlineEntity[];
}

export interface CityPickerResult {
  readonly isDomestic: boolean;
  readonly city: TrafficlineEntity;
}
