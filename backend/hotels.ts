// The hotels of every city, always the same ones: what is not written here follows from their number.

import { company } from './accounts.ts';

export interface Hotel {
  Id: string;
  Name: string;
  CityCode: string;
  Address: string;
  Phone: string;
  Brand: string;
  /** Stars. */
  Category: string;
  /** The guests' rating. */
  Grade: string;
  Tag: string;
  Lat: number;
  Lng: number;
  /** The cheapest night. */
  price: number;
  /** Ids of amenities and places. */
  amenities: string[];
  geos: string[];
  /** What a search for a kind is answered by: "Tmc", "Agent" or any. */
  kinds: string[];
}

const rows = (table: string): string[][] =>
  table
    .trim()
    .split('\n')
    .map((line) => line.trim().split(/\s+/));

/** Name, tier. */
export const brands = rows(`
  云栖 Luxury
  澜庭 Luxury
  远舟 High
  松鹤 High
  静安里 Comfort
  知否 Comfort
  青年创客 Economy
  晨光 Economy
`).map(([Name, Tag], i) => ({ Id: String(i + 1), Name, Tag }));

export const amenities = rows(`
  商务出行 Theme
  亲子酒店 Theme
  江景夜景 Theme
  免费停车 Service
  接机服务 Service
  行李寄存 Service
  健身房 Facility
  会议室 Facility
  洗衣房 Facility
  充电桩 Facility
`).map(([Name, Tag], i) => ({ Id: String(i + 1), Name, Tag }));

/** Centre, then places: kind, name, and for a station its line. */
const towns: Record<string, { at: [lat: number, lng: number]; places: string[][] }> = {
  3101: {
    at: [31.2363, 121.4803],
    places: rows(`
      Metro 人民广场 2号线
      Metro 静安寺 2号线
      Metro 虹桥火车站 2号线
      Metro 张江高科 2号线
      Metro 外滩 10号线
      Metro 新天地 10号线
      District 黄浦区
      District 静安区
      District 浦东新区
      District 闵行区
      CommericalCenter 陆家嘴
      CommericalCenter 徐家汇
      Mall 南京东路步行街
      Landmark 国家会展中心
      Hospital 瑞金医院
      University 复旦大学
      Venue 梅赛德斯奔驰文化中心
      InFeatureSpot 豫园
      OutFeatureSpot 朱家角古镇
      Company 星澜总部
      Group 星澜集团培训中心
    `),
  },
  1101: {
    at: [39.9151, 116.4039],
    places: rows(`
      Metro 国贸 1号线
      Metro 王府井 1号线
      Metro 西直门 4号线
      Metro 中关村 4号线
      District 朝阳区
      District 海淀区
      District 东城区
      CommericalCenter 望京
      Landmark 国家会议中心
      Hospital 协和医院
      University 清华大学
      InFeatureSpot 什刹海
      OutFeatureSpot 八达岭长城
    `),
  },
};

const elsewhere = { at: [30.66, 104.07] as [number, number], places: rows('District 市中心') };
const townOf = (cityCode: string) => towns[cityCode] ?? elsewhere;

export const geosOf = (cityCode: string) =>
  townOf(cityCode).places.map(([Tag, Name, SubName], i) => ({
    Id: `${cityCode}${String(i + 1).padStart(3, '0')}`,
    Name,
    Tag,
    Number: Tag === 'Company' ? companyPoints.company : Tag === 'Group' ? companyPoints.group : '',
    Variables: SubName ? JSON.stringify({ SubName, Sequence: Number.parseInt(SubName) }) : '',
  }));

/** Whose the points of interest are: the demo company's, and its group's. */
export const companyPoints = { company: company.tmcId, group: '9001' };

const named: Record<string, string[][]> = {
  3101: rows(`
    外滩云栖酒店 黄浦区中山东一路21号 688
    虹桥枢纽远舟酒店 闵行区申虹路66号 459
    静安里行政公寓 静安区北京西路1320号 520
    张江青年创客酒店 浦东新区科苑路88号 329
  `),
};

const streets = ['人民路', '中山路', '建设大道', '解放东路', '文昌街', '江滨路', '科技园路'];
const sizes: Record<string, number> = { 3101: 27, 1101: 20 };

function hotelOf(CityCode: string, place: number): Hotel {
  const brand = brands[place % brands.length];
  const { at, places } = townOf(CityCode);
  const [, area] = places[place % places.length];
  const [Name, Address, price] = named[CityCode]?.[place] ?? [
    `${area}${brand.Name}酒店`,
    `${streets[place % streets.length]}${18 + place * 7}号`,
    String(198 + ((place * 137) % 1100)),
  ];
  return {
    // The first city's hotels have the short ids that the home recommends.
    Id:
      CityCode === '3101' ? String(place + 1) : `${CityCode}${String(place + 1).padStart(3, '0')}`,
    Name,
    CityCode,
    Address,
    Phone: `021-6000${1000 + place}`,
    Brand: brand.Id,
    Category: ['5', '4.5', '4', '3.5', '3', ''][place % 6],
    Grade: place % 5 === 3 ? '' : (4.9 - (place % 9) / 5).toFixed(1),
    Tag: place % 4 === 1 ? 'Tmc' : place % 7 === 5 ? 'Tmc,DuzarIvaza' : '',
    Lat: at[0] + ((place * 37) % 41) / 3000 - 0.006,
    Lng: at[1] + ((place * 53) % 47) / 4500 - 0.005,
    price: Number(price),
    amenities: amenities.filter((_, i) => (place + i) % 3 === 0).map(({ Id }) => Id),
    geos: geosOf(CityCode)
      .filter((_, i) => (place + i) % 4 === 0)
      .map(({ Id }) => Id),
    kinds: ['', ...(place % 4 === 1 ? ['Tmc'] : []), ...(place % 3 === 0 ? ['Agent'] : [])],
  };
}

export const hotelsIn = (cityCode: string): Hotel[] =>
  Array.from({ length: sizes[cityCode] ?? 8 }, (_, i) => hotelOf(cityCode, i));

export const hotelById = (id: string): Hotel | undefined =>
  hotelsIn(id.length > 4 ? id.slice(0, 4) : '3101').find(({ Id }) => Id === id);

/** Metres, on a flat map. */
export const distance = (
  one: { Lat: number; Lng: number },
  other: { Lat: number; Lng: number },
): number => Math.hypot((one.Lng - other.Lng) * 95_000, (one.Lat - other.Lat) * 111_000);
