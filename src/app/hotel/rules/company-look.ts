import { getStyle } from '~/core/start/style';
import type { TrafficlineEntity } from '~/core/records/places';
import { EnumHotelType, type SearchHotelModel } from '../model/search-hotel-model';

const city = (Code: string, Name: string): TrafficlineEntity => ({
  ...{ Code, Name },
  ...{ CityCode: Code, CityName: Name },
});

export const shanghai = city('3101', '上海');

/** In what the hotels of companies differ from look to look. */
export interface CompanyHotelLook {
  readonly firstCity: TrafficlineEntity;
  readonly firstType: SearchHotelModel['hotelType'];
  /** The product's own style: it has a calendar of its own, and the server judges every traveller. */
  readonly isSkin: boolean;
}

const standard: CompanyHotelLook = {
  firstCity: shanghai,
  firstType: EnumHotelType.Normal,
  isSkin: false,
};

const skin: CompanyHotelLook = { firstCity: city('1101', '北京'), firstType: '', isSkin: true };

/** The one of the present style. */
export const companyHotelLook = (): CompanyHotelLook => (getStyle() === 'qlv' ? skin : standard);
