import { describe, expect, it } from 'vitest';
import type { HotelEntity, HotelPolicy, RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { movedRoom } from './moved-stay';

const plan = (change: RoomPlanEntity = {}, state = ''): RoomPlanEntity => ({
  TotalAmount: 600,
  Variables: JSON.stringify({ RoomPlanUniqueId: 'u1', FullHouseOrCanBook: state }),
  ...change,
});
const entry = {
  passenger: { AccountId: '3' },
  bookInfo: {
    hotelEntity: {},
    hotelRoom: { Id: 'r1' },
    roomPlan: plan({ Remark: '大床', Rules: { a: 'old' } }),
  },
} as unknown as HotelEntry;
const selfPaid: HotelEntry = {
  ...entry,
  bookInfo: { ...entry.bookInfo!, roomPlan: plan({ isFreeBookRoom: true }) },
};
const hotel = (room: string, ...RoomPlans: RoomPlanEntity[]): HotelEntity => ({
  Rooms: [{ Id: room, RoomPlans }],
});
const verdict = (change: HotelPolicy) => [
  { PassengerKey: '3', HotelPolicies: [{ UniqueIdId: 'u1', ...change }] },
];
const allowed = verdict({ IsAllowBook: true, Rules: ['超标'] });

describe('a room moved to other days', () => {
  it('keeps the wish for a bed, and takes the new price and the new verdict', () => {
    const offer = { hotel: hotel('r1', plan({ TotalAmount: 700 })), verdicts: allowed };
    const moved = movedRoom(entry, { ...offer, isAgent: false });
    expect(moved).toMatchObject({ roomPlan: { TotalAmount: 700, Remark: '大床' } });
    if (typeof moved === 'string') throw moved;
    expect(Object.values(moved.roomPlan.Rules!)).toEqual(['超标']);
  });

  it.each([
    ['the hotel is gone', undefined, allowed, '所选日期没有该房型'],
    ['another room is left', hotel('r2', plan()), allowed, '所选日期没有该房型'],
    ['its plan is gone', hotel('r1', plan({ Variables: '{}' })), allowed, '所选日期没有该房型'],
    ['it is sold out', hotel('r1', plan({}, 'Full')), allowed, '已满房'],
    ['the user may not book it', hotel('r1', plan({}, 'NoPermission')), allowed, '没有权限'],
    ['the policy forbids it', hotel('r1', plan()), verdict({ IsAllowBook: false }), '超标'],
    ['no policy is known', hotel('r1', plan()), [], '超标'],
    ['the guest may not pay it himself then', hotel('r1', plan()), [], '超标', selfPaid],
  ])('is not to be had when %s', (_, offered, verdicts, reason, moving = entry) => {
    const moved = movedRoom(moving, {
      ...{ hotel: offered, verdicts },
      ...{ isAgent: false, asksPermission: true },
    });
    expect(moved).toContain(reason);
  });
});
