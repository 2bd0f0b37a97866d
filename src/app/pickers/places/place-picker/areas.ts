import type { Place } from '../places';

/** The areas of the international side; 0 stands for the hot places of all. */
export const areas = [
  { name: '推荐', type: 0 },
  { name: '港澳台', type: 11 },
  { name: '东亚', type: 2 },
  { name: '东南亚', type: 3 },
  { name: '西亚', type: 4 },
  { name: '中亚', type: 5 },
  { name: '大洋洲', type: 6 },
  { name: '北美洲', type: 7 },
  { name: '南美洲', type: 8 },
  { name: '欧洲', type: 9 },
  { name: '非洲', type: 10 },
] as const;

/** The places of an area, in their order: the hot ones first. */
export const inArea = (places: readonly Place[], type: number): readonly Place[] =>
  places.filter(({ isHot, entry }) => (type ? entry.DestinationAreaType === type : isHot));
