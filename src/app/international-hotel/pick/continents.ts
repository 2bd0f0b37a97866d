/** The part of the world in which a destination lies. */
export enum DestinationAreaType {
  Domestic = 1,
  EastAsia = 2,
  SoutheastAsia = 3,
  WestAsia = 4,
  MiddleAsia = 5,
  Oceanica = 6,
  NorthAmerica = 7,
  SouthAmerica = 8,
  Europe = 9,
  Africa = 10,
  HongKongMacaoTaiwan = 11,
}

export interface ContinentTab {
  name: string;
  areaTypes: readonly DestinationAreaType[];
  isActive?: boolean;
}

/**
 * Short names for the five area types that share the first tab.
 */
const { EastAsia, MiddleAsia, SoutheastAsia, WestAsia, HongKongMacaoTaiwan } = DestinationAreaType;

/**
 * Each tab gathers the area types of one continent: area 7 falls under the third tab, while 2, 3,
 * 4, 5 and 11 share the first. `Domestic` is under none of them.
 */
export const continents: readonly ContinentTab[] = [
  { name: '亚洲', areaTypes: [EastAsia, MiddleAsia, SoutheastAsia, WestAsia, HongKongMacaoTaiwan] },
  { name: '南美洲', areaTypes: [DestinationAreaType.SouthAmerica] },
  { name: '北美洲', areaTypes: [DestinationAreaType.NorthAmerica] },
  { name: '非洲', areaTypes: [DestinationAreaType.Africa] },
  { name: '欧洲', areaTypes: [DestinationAreaType.Europe] },
  { name: '大洋洲', areaTypes: [DestinationAreaType.Oceanica] },
];
