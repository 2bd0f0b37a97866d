import { expect, it } from 'vitest';
import type { RoomPlanEntity, RoomPlanVariables } from '~/core/records/hotels';
import { distanceOf, priceOf, starsOf } from './hotel-facts';
import {
  checkRoomPlanIsFreeBook,
  getAvgPrice,
  getCapacity,
  getInstantConfirmation,
  getRoomArea,
  getRoomPlanDescriptions,
  getRoomRateRuleMessage,
  isFull,
  isNoPermission,
} from './room-plan';

const plan = (variables: RoomPlanVariables, more: RoomPlanEntity = {}): RoomPlanEntity => ({
  Variables: JSON.stringify(variables),
  ...more,
});

it('reads what a room plan says of itself, and nothing where it says nothing', () => {
  const prices = [{ Price: 300 }, { Price: '301.5' }];
  expect([
    getAvgPrice(plan({ AvgPrice: '688.50' })),
    getAvgPrice(plan({ AvgPrice: 0 }, { RoomPlanPrices: prices })),
    getAvgPrice({ RoomPlanPrices: [{ Price: 300 }, { Price: 300 }, { Price: 400 }] }),
    getAvgPrice({ Variables: 'damaged' }),
    getAvgPrice(undefined),
  ]).toEqual([688.5, 300.75, 333.33, 0, 0]);
  expect([
    getInstantConfirmation(plan({ InstantConfirmation: '1' })),
    getInstantConfirmation(plan({})),
    getInstantConfirmation({}),
  ]).toEqual([true, false, undefined]);
  expect([
    isFull(plan({ FullHouseOrCanBook: 'FullHouse' })),
    isNoPermission(plan({ FullHouseOrCanBook: 'NoPermission' })),
  ]).toEqual([true, true]);
  expect([
    checkRoomPlanIsFreeBook(plan({ IsSelfPayAmount: true, SelfPayAmount: '160' })),
    checkRoomPlanIsFreeBook(plan({ IsSelfPayAmount: true, SelfPayAmount: 0 })),
  ]).toEqual([true, false]);
});

it.each<[RoomPlanEntity, isOnSale: boolean]>([
  [plan({}), false],
  [plan({ AvgPrice: 300 }), true],
  [plan({}, { TotalAmount: '300' }), true],
  [plan({}, { TotalAmount: -300 }), false],
  [plan({}, { RoomPlanPrices: [{ Price: 300 }, { Price: 0 }] }), true],
  [plan({}, { RoomPlanPrices: [{ Price: 300 }, {} as { Price: number }] }), false],
  [plan({ AvgPrice: 300 }, { EndDate: undefined }), false], // nobody knows for how many nights
])('a room is on sale only for a price: %o', (one, isOnSale) => {
  expect(isFull({ BeginDate: '2030-05-01', EndDate: '2030-05-03', ...one })).toBe(!isOnSale);
});

it('companies read more of a room than individuals', () => {
  const RoomPlanRules = [{ Description: '不可取消' }, {}, { Description: '带证件' }];
  const room = {
    RoomDetails: [
      { Name: '面积', Description: '28㎡' },
      { Tag: 'Capacity', Name: '最大入住人数', Description: '' },
      { Name: '描述', Description: '免费无线网络、独立淋浴' },
    ],
  };
  const individual = { isIndividual: true };
  expect([
    getRoomRateRuleMessage({ RoomPlanRules }),
    getRoomArea(room)?.Description,
    getRoomArea(room, individual),
    getCapacity(room),
    getRoomPlanDescriptions(room),
  ]).toEqual(['不可取消,带证件', '28㎡', undefined, undefined, ['免费无线网络', '独立淋浴']]);
});

it('stars, price and distance of a hotel in a list', () => {
  expect(['', '3.5', 4, '5.5', '6'].map(starsOf)).toEqual([
    [],
    [1, 1, 1, 0.5],
    [1, 1, 1, 1],
    [1, 1, 1, 1, 1],
    [1, 1, 1, 1, 1],
  ]);
  const Variables = JSON.stringify({ AvgPrice: '438.50', GeoDistance: '人民广场,1.2,3' });
  expect([
    priceOf({ AvgPrice: 500, Hotel: { AvgPrice: 450, Variables } }),
    priceOf({ AvgPrice: 500, Hotel: { AvgPrice: 450 } }),
    priceOf({ AvgPrice: 500, Hotel: {} }),
    distanceOf({ Variables }),
    distanceOf({ Variables: '{"GeoDistance":"1.2"}' }),
    distanceOf({}),
  ]).toEqual([
    '438.50',
    450,
    500,
    { name: '人民广场', distance: '1.2,3' },
    { name: '', distance: '1.2' },
    undefined,
  ]);
});
