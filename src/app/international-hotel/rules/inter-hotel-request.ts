/*
 * Turns a search into the data of calls for hotels abroad: a page of the list, or one hotel with
 * its rooms. Both take their dates, city, nationality and adults from `stayFields`, so they ask
 * about the same stay. The policy request starts from a loaded hotel instead and packs its plans
 * into a JSON string.
 */
import { distinct } from '~/core/api/request-copy';
import type { HotelEntity, HotelQueryModel } from '~/core/records/hotels';
import { startParams } from '~/core/start/start-params';
import { type HotelPanels, requestFields } from '~/hotel/rules/hotel-panels';
import { plansOf } from '~/hotel/rules/room-verdicts';
import type { InterHotelSearchCondition } from '../model/inter-hotel-search-condition';
import { interStarPrices } from './inter-hotel-panels';

/** The `Data` of a call for hotels abroad. */
export interface InterHotelRequest extends Partial<HotelQueryModel> {
  NationalityCode: string;
  AdultCount: number;
}

export const interPageSize = 20;

/**
 * An adult count of 0 goes out as 1. Children are not among these fields; the detail request adds
 * their number and ages itself.
 */
const stayFields = (search: InterHotelSearchCondition) => ({
  BeginDate: search.checkInDate,
  EndDate: search.checkOutDate,
  CityCode: search.destinationCity.Code,
  NationalityCode: search.country.Code,
  AdultCount: search.adultCount || 1,
});

/** One page of the list, from 0. */
export function interListRequest(
  search: InterHotelSearchCondition,
  panels: HotelPanels,
  PageIndex: number,
): InterHotelRequest {
  // The chosen ids are looked up in `interStarPrices`, so band 2 means 401 to 700 here. These
  // groups must be the ones whose ids the panels hold.
  const { Orderby, BeginPrice, EndPrice, Stars, Categories } = requestFields(
    panels,
    interStarPrices,
  );
  // A typed text without a `Value` sends `SearchKey` alone, and a hotel with an id sends `HotelId`
  // too. With no search text both are undefined and neither key is added.
  const { Text, Value } = search.searchText ?? {};
  const data = {
    ...{ Orderby, BeginPrice, EndPrice, Stars, Categories, starAndPrices: null },
    travelformid: startParams['travelformid'] ?? '',
    hotelType: search.hotelType,
    ...{ PageSize: interPageSize, PageIndex },
    ...stayFields(search),
    ...(Text && { SearchKey: Text }),
    ...(Value && { HotelId: Value }),
  };
  return data;
}

/** A hotel with its rooms. */
export const interDetailRequest = (
  search: InterHotelSearchCondition,
  HotelId: string,
): InterHotelRequest & { ChildCount: number; ChildAges: string; Langs: string[] } => ({
  HotelId,
  ...stayFields(search),
  ChildCount: search.children.length,
  ChildAges: search.children.map(({ age }) => age).join(),
  Langs: ['cn'],
  IsLoadDetail: true,
});

/** What the policies are asked about: the plans, for the given accounts. */
export const interPolicyRequest = (
  hotel: HotelEntity,
  accountIds: readonly string[],
  cityCode = '',
) => ({
  RoomPlans: JSON.stringify(
    plansOf(hotel).map(({ plan, roomId }) => ({
      ...{ TotalAmount: plan.TotalAmount, Number: plan.Number },
      ...{ BeginDate: plan.BeginDate, EndDate: plan.EndDate },
      ...(roomId && { Room: { Id: roomId } }),
      ...(plan.Id && plan.Id !== '0' ? { Id: plan.Id } : { SupplierType: plan.SupplierType }),
    })),
  ),
  Passengers: distinct(accountIds),
  CityCode: cityCode.slice(0, 6),
});
