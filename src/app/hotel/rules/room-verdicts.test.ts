import { expect, it } from 'vitest';
import type { HotelEntity, RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '../model/hotel-records';
import { bookRequest } from './booking-request';
import { policyRequest, refusedText, withRoom } from './room-verdicts';

const plan = (Id: string, unique: string, more: RoomPlanEntity = {}): RoomPlanEntity => ({
  ...{ Id, Key: `key ${unique}`, Number: `n${unique}`, TotalAmount: '688.50' },
  Variables: JSON.stringify({ RoomPlanUniqueId: unique, RateId: 7, IsSelfPayAmount: true }),
  ...more,
});
const plans = [
  plan('1', 'a', { SupplierType: 2 }),
  plan('0', 'b', { SupplierType: 3 }),
  plan('3', 'c', { SupplierType: '4' }),
  plan('4', 'a'),
];
const room = { Id: 'r1', Name: '大床房', RoomPlans: plans };
const hotel: HotelEntity = { Id: 'h1', Rooms: [room, { Id: 'r2' }] };
const guest = (AccountId: string, more: HotelEntry['passenger'] = {}): HotelEntry => ({
  id: `guest ${AccountId}`,
  passenger: { AccountId, Name: `客${AccountId}`, ...more },
  credential: { Number: '310101199001011234' },
});

it('asks once about each plan, by what the supplier knows it by', () => {
  const travellers = [guest('1', { travelFormId: 't1' }), guest('2', { travelFormId: ' ' })];
  const { RoomPlans, ...rest } = policyRequest(hotel, ['1', '2', '1'], travellers);
  expect(rest).toEqual({ Passengers: '1,2', TravelFromId: 't1' });
  const asked = JSON.parse(RoomPlans) as RoomPlanEntity[];
  expect(asked.map(({ Id, SupplierType, Room }) => [Id, SupplierType, Room?.Id])).toEqual([
    ['1', undefined, 'r1'],
    [undefined, 3, 'r1'],
    ['3', '4', 'r1'],
  ]);
});

it('each guest gets a plan of his own with his own breaches; who is refused loses his room', () => {
  const choice = { hotel, room, roomPlan: plans[0]! };
  const verdict = (PassengerKey: string, IsAllowBook: boolean, Rules: string[] | null) => ({
    PassengerKey,
    HotelPolicies: [{ UniqueIdId: 'a', IsAllowBook, Rules }],
  });
  const verdicts = [
    verdict('1', true, null),
    verdict('2', true, ['超出标准']),
    verdict('3', false, ['超出标准', '超出星级']),
  ];
  const bookInfo = { hotelEntity: hotel, hotelRoom: room, roomPlan: plans[1]! };
  const travellers = ['1', '2', '3', '4'].map((id) => ({ ...guest(id), bookInfo }));

  const given = withRoom(travellers, choice, verdicts, false);
  const rules = given.travellers.map(
    (one) => one.bookInfo && Object.values(one.bookInfo.roomPlan.Rules ?? {}),
  );
  expect(rules).toEqual([[], ['超出标准'], null, null]);
  expect(plans[0]).not.toHaveProperty('Rules');
  const wished = given.travellers.map((one) => ({
    ...one,
    bookInfo: one.bookInfo && {
      ...one.bookInfo,
      roomPlan: { ...one.bookInfo.roomPlan, Remark: '双床' },
    },
  }));
  const wishIn = (Id: string) =>
    withRoom(wished, { ...choice, room: { ...room, Id } }, verdicts, false).travellers[0]!.bookInfo!
      .roomPlan.Remark;
  expect([wishIn('r1'), wishIn('r2')]).toEqual(['双床', undefined]);
  expect([refusedText(given.refused, false), refusedText(given.refused, true)]).toEqual([
    expect.stringMatching(/^客3\([^)]*\*[^)]*\)，超标不可预订\n客4\([^)]*\)，未能获取差旅标准/),
    expect.stringMatching(/^客3\(.*\);超出标准;超出星级，超标不可预订\n/),
  ]);
  expect(withRoom(travellers, choice, verdicts, true).refused).toEqual([]);
});

it('orders each plan as the hotel offered it, with the wish of the guest', () => {
  const taken = { ...plans[0]!, Rules: { x: '超出标准' }, Remark: '大床', Room: { Id: 'r1' } };
  const travellers = [
    {
      ...guest('1', { travelFormId: 't1', travelNumber: 'N1' }),
      bookInfo: { hotelEntity: hotel, hotelRoom: room, roomPlan: taken },
    },
  ];
  const send = (RoomPlan: RoomPlanEntity) =>
    bookRequest(
      { Passengers: [{ RoomPlan, TravelPayType: 2, ApprovalId: '0' }] },
      travellers,
      '客户H5',
    );
  const order = send(taken);
  expect(order).toMatchObject({ TravelFormId: 't1', TravelPayType: 2, Channel: '客户H5' });
  const [passenger] = order.Passengers!;
  expect(passenger).toMatchObject({ OutNumbers: { TravelNumber: 'N1' }, ApprovalId: 0 });
  expect(passenger!.RoomPlan).toEqual({
    ...plans[0],
    ...{ Remark: '大床', Room: { Id: 'r1' } },
    Variables: JSON.stringify({ RoomPlanUniqueId: 'a', RateId: 7, IsSelfPayAmount: false }),
  });
  const free = send({ ...taken, isFreeBookRoom: true }).Passengers![0]!.RoomPlan;
  expect(free?.Variables).toBe(plans[0]!.Variables);
  expect(() => send({ ...taken, Key: 'gone' })).toThrow('所选房型已失效，请重新选择');
});

it('orders each guest his room at the price and for the days that he was shown', () => {
  const offer = (TotalAmount: number, BeginDate: string): HotelEntry => {
    const roomPlan = { Key: 'k', TotalAmount, BeginDate };
    const hotelRoom = { ...room, RoomPlans: [roomPlan] };
    const hotelEntity = { ...hotel, Rooms: [hotelRoom] };
    return { ...guest('1'), bookInfo: { hotelEntity, hotelRoom, roomPlan } };
  };
  const travellers = [offer(400, '2030-05-01'), offer(480, '2030-05-01'), offer(400, '2030-05-02')];
  const Passengers = travellers.map(({ bookInfo }) => ({ RoomPlan: bookInfo!.roomPlan }));
  const order = bookRequest({ Passengers }, travellers, '客户H5');
  expect(order.Passengers).toMatchObject(Passengers);
});
