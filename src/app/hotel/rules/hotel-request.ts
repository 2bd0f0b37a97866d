import type { HotelQueryModel } from '~/core/records/hotels';
import { startParams } from '~/core/start/start-params';
import { EnumHotelType, type SearchHotelModel } from '../model/search-hotel-model';
import { type HotelPanels, requestFields } from './hotel-panels';

/** The `Data` of a call for hotels. */
export interface HotelRequest extends Partial<HotelQueryModel> {
  travelformid: string;
  hotelType: string;
  /** The accounts whose policies order the list. */
  Passengers?: string;
  /** Where the user was located last. */
  staffCityCode?: string | null;
}

/** One page of a list, as its screen asks for it. */
export interface HotelPage {
  panels: HotelPanels;
  /** From 0. */
  PageIndex: number;
  PageSize: number;
  /** The point of a map around which to look; `Distance` in kilometres. */
  around?: { Lat: number; Lng: number; Distance?: string };
}

/** The kind of hotel as requests name it; `other` stands for any. */
export const tagOf = (hotelType: SearchHotelModel['hotelType'], other: 'Tmc' | 'Agent'): string =>
  hotelType === EnumHotelType.Normal ? '' : hotelType || other;

const stayFields = ({ destinationCity, checkInDate, checkOutDate }: SearchHotelModel) => ({
  CityCode: destinationCity?.Code,
  BeginDate: checkInDate,
  EndDate: checkOutDate,
  IsLoadDetail: true,
});

const kindFields = ({ hotelType }: SearchHotelModel) => ({
  travelformid: startParams['travelformid'] ?? '',
  hotelType,
});

/** A chosen hotel by its id, a place or a free text by its words. */
const keywordFields = ({ searchText }: SearchHotelModel) =>
  searchText
    ? { SearchKey: searchText.Text, ...(searchText.Value && { HotelId: searchText.Value }) }
    : {};

/** Where to look around: the user's own address, else the place that he searched. */
function pointFields({ myPosition, searchText }: SearchHotelModel) {
  const point = [myPosition?.Text ? myPosition : null, searchText].find(
    (one) => one?.Lat && one.Lng,
  );
  return point && { Lat: point.Lat, Lng: point.Lng };
}

/** Companies: what is empty does not travel, and chosen stars replace chosen kinds. */
export function companyListRequest(
  search: SearchHotelModel,
  { panels, PageIndex, PageSize }: HotelPage,
): HotelRequest {
  const { Stars, Categories, ...fields } = requestFields(panels);
  const data = {
    ...fields,
    ...{ PageIndex, PageSize },
    ...stayFields(search),
    CityName: search.destinationCity?.Name,
    Tag: search.tag,
    Categories: Stars ?? Categories,
    ...keywordFields(search),
    ...pointFields(search),
  };
  const given = Object.fromEntries(Object.entries(data).filter(([, value]) => value));
  return { ...given, ...kindFields(search), Stars: null };
}

/** Individuals: stars and kinds apart, and no place but that of a map. */
export const publicListRequest = (
  search: SearchHotelModel,
  { panels, PageIndex, PageSize, around }: HotelPage,
): HotelRequest => ({
  ...requestFields(panels),
  ...{ PageIndex, PageSize },
  ...around,
  ...stayFields(search),
  CityName: search.destinationCity?.Name,
  Tag: search.tag,
  ...keywordFields(search),
  ...kindFields(search),
});

/** A hotel with its rooms. */
export const detailRequest = (search: SearchHotelModel, HotelId: string): HotelRequest => ({
  PageSize: 10,
  ...stayFields(search),
  HotelId,
  Tag: search.tag,
  ...kindFields(search),
});
