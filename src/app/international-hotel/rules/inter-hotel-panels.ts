import { band, type ChoiceGroup, starPriceGroups } from '~/hotel/rules/hotel-panels';

/** Price bands and stars, for lists abroad. */
export const interStarPrices: ChoiceGroup[] = [
  {
    id: 'price',
    label: '价格',
    isMulti: false,
    items: [
      band('1', '400以下', 0, 400),
      band('2', '401-700', 401, 700),
      band('3', '701-1000', 701, 1000),
      band('4', '1001-1300', 1001, 1300),
      band('5', '1300以上', 1300, Infinity),
    ],
  },
  ...starPriceGroups.filter(({ id }) => id === 'stars'),
];
