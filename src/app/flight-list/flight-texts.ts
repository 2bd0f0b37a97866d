import { Amount } from '~/core/helper/money';
import type { FlightSegment } from '~/flight/model/flight-records';

type Flight = Partial<FlightSegment>;

/** The aircraft; its description is known once the flight's fares are. */
export const planeOf = ({ FlightDynamicPlaneType, PlaneTypeDescribe, PlaneType }: Flight): string =>
  FlightDynamicPlaneType || PlaneTypeDescribe || PlaneType || '';

/** "上海虹桥国际机场" is 上海虹桥. */
export const shortAirportName = (name = ''): string =>
  name.replace('国际机场', '').replace('机场', '');

/** The price is known: a ticket change starts with flights whose fee is not. */
export const hasPrice = (fare: Amount): boolean => Number.parseFloat(String(fare)) >= 0;

/** The city of a stop, which comes as a record or as its name. */
export const stopCityOf = ({ StopCity }: Flight): string =>
  (typeof StopCity === 'string' ? StopCity : StopCity?.CityName) ?? '';

export const isDirect = ({ IsStop, IsTransfer }: Flight): boolean => !IsStop && !IsTransfer;
