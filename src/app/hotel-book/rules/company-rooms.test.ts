import { describe, expect, it } from 'vitest';
import type { Amount } from '~/core/helper/money';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { HotelPaymentType } from '~/core/records/order-enums';
import { arrivalsOf } from './arrivals';
import { payChoices } from './pay-choices';
import { stayPrice } from '~/hotel/rules/room-plan';
import { nightPrices, roomPrice } from './room-price';
import { roomFacts } from './room-texts';

describe('the arrival of a company guest', () => {
  const plan = { BeginDate: '2030-05-01T14:00:00' };
  it.each<[string, RoomPlanEntity, Date, number, string?, string?]>([
    ['days ahead', plan, new Date(2030, 3, 1), 37, '2030-05-01 12:00', '2030-05-02 06:00'],
    ['on the day', plan, new Date(2030, 4, 1, 22, 10), 16, '2030-05-01 22:30', '2030-05-02 06:00'],
    ['at a half hour', plan, new Date(2030, 4, 2, 5, 30), 1, '2030-05-02 06:00'],
    ['after the last', plan, new Date(2030, 4, 2, 6, 0), 0],
    ['as the hotel wants', { ...plan, Variables: '{"ArrivalTime":["a","b"]}' }, new Date(), 2, 'a'],
    ['without a day', {}, new Date(), 0],
  ])('can be told %s', (_, room, now, count, first, last) => {
    const times = arrivalsOf(room, now).map(({ value }) => value);
    expect([times.length, times[0]]).toEqual([count, first]);
    if (last) expect(times.at(-1)).toBe(last);
  });

  it('are listed by the time alone', () => {
    const ArrivalTime = ['2030-05-01 23:30', '2030-05-02 00:30', '2030-05-03 12:00', '随时'];
    const times = arrivalsOf({ ...plan, Variables: JSON.stringify({ ArrivalTime }) });
    const texts = ['23:30', '次日 00:30', '2030-05-03 12:00', '随时'];
    expect(times.map(({ text }) => text)).toEqual(texts);
  });
});

describe('the ways to pay a company room', () => {
  const offered = [
    { label: '公付', value: 1 },
    { label: '个付', value: 2 },
    { label: '实时扣款', value: 4 },
  ];
  const words = {
    payHere: (label: string) => label,
    payThere: 'there',
    payFee: (label: string) => `fee ${label}`,
  };
  const room = { isFree: false, isPaidThere: false, isFeeSecret: false, offered };
  it.each([
    ['paid now', {}, ['公付', '个付', '实时扣款']],
    [
      'over the policy at his own cost',
      { isFree: true, isPaidThere: true, settled: 1 },
      ['公付', '个付', '实时扣款'],
    ],
    [
      'paid there, its fee by choice',
      { isPaidThere: true },
      ['fee 公付', 'fee 个付', 'fee 实时扣款'],
    ],
    ['paid there, its fee by the company', { isPaidThere: true, settled: 3 }, ['there']],
    ['with a secret fee', { isPaidThere: true, settled: 1, isFeeSecret: true }, []],
  ])('are those of a room %s', (_, change, labels) => {
    expect(payChoices({ ...room, ...change }, words).map(({ label }) => label)).toEqual(labels);
  });
});

it('counts a room that is paid at the hotel in no total', () => {
  const words = { paidThere: 'there', paidHere: 'here', nights: ' nights' };
  const plan = {
    PaymentType: HotelPaymentType.Prepay,
    TotalAmount: '1000.50',
    BeginDate: '2030-04-30T14:00:00',
    EndDate: '2030-05-02T12:00:00',
    RoomPlanPrices: [{ Date: '2030-04-30T00:00:00', Price: 500 }],
  };
  const night = { text: '2030-04-30', note: '1×￥500' };
  expect(roomPrice(plan, words)).toEqual([
    { text: 'here' },
    { text: '2 nights', amount: '1000.50' },
    night,
  ]);
  expect(roomPrice({ ...plan, PaymentType: HotelPaymentType.SelfPay }, words)).toEqual([
    { text: 'there' },
    { text: '2 nights', note: '￥1000.50' },
    night,
  ]);
  expect(nightPrices({ ...plan, Variables: '{"AvgPrice":"500.25"}' }, { isAbroad: true })).toEqual([
    { text: '2030-04-30', note: '1×￥500.25' },
    { text: '2030-05-01', note: '1×￥500.25' },
  ]);
});

it.each<[string, RoomPlanEntity, Amount]>([
  ['its total', { TotalAmount: '600.50', RoomPlanPrices: [{ Price: 1 }, { Price: 1 }] }, '600.50'],
  ['its nights', { TotalAmount: 0, RoomPlanPrices: [{ Price: '300.50' }, { Price: 280 }] }, 580.5],
  ['an average night', { Variables: '{"AvgPrice":"300.25"}' }, 600.5],
])('a stay costs what the hotel tells: %s', (_, plan, price) => {
  expect(stayPrice({ BeginDate: '2030-04-30', EndDate: '2030-05-02', ...plan })).toBe(price);
});

it.each([
  [
    ['25', '3', '2'],
    ['可住2人', '25㎡', '3层'],
  ],
  [
    ['25M²', '3-5层', '2人'],
    ['可住2人', '25M²', '3-5层'],
  ],
  [['32㎡', '', ''], ['32㎡']],
])(
  'names area, floor and guests of a room with their units: %j',
  ([area, floor, guests], facts) => {
    const RoomDetails = [
      { Tag: 'Area', Description: area },
      { Tag: 'Floor', Description: floor },
      { Tag: 'Capacity', Description: guests },
    ];
    expect(roomFacts({ RoomDetails })).toEqual(facts);
  },
);
