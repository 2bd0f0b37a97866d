import type { Lapse } from '~/core/orders/lapse';
import type { HotelBookInfo } from '~/hotel/model/hotel-records';
import { firstCheckIn } from './stay';

export const stayMoved = '您选择的入住日期已过，已自动更新';

/** Why the chosen rooms can't be ordered any more: a first night has passed. Their screen begins the stay today. */
export function stayLapse(
  rooms: readonly Pick<HotelBookInfo, 'hotelEntity' | 'roomPlan'>[],
  path: string,
): Lapse | undefined {
  const past = rooms.find(({ roomPlan }) => {
    const night = roomPlan.BeginDate?.slice(0, 10);
    return night && night < firstCheckIn();
  });
  return past && { text: stayMoved, path, queryParams: { hotelId: past.hotelEntity.Id } };
}
