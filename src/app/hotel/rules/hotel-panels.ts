import type { HotelQueryModel } from '~/core/records/hotels';
import type { HotelCondition, HotelConditionModel } from '../model/hotel-conditions';

export type HotelPanelId = 'Recommended' | 'PriceStar' | 'Location' | 'Filter';

/** What the panels above a hotel list have chosen. A change is a new record. */
export interface HotelPanels {
  readonly orderBy?: string;
  /** The ids chosen in each group of choices, by the id of the group. */
  readonly chosen: Readonly<Record<string, readonly string[]>>;
  /** A price range of the user's own; it beats a price band. */
  readonly range?: PriceRange;
  readonly place?: ChosenPlace;
}

export interface PriceRange {
  readonly lower: number;
  /** `Infinity` without a limit. */
  readonly upper: number;
}

export interface ChosenPlace {
  readonly id: string;
  /** Where it stands: the tag of its area, and its metro line. */
  readonly area: string;
  readonly line?: string;
}

export interface Choice {
  id: string;
  label: string;
  price?: PriceRange;
}

export interface ChoiceGroup {
  id: string;
  label: string;
  /** Up to three may be chosen; else one. */
  isMulti: boolean;
  items: Choice[];
}

/** One of the lists that "筛选" shows. */
export interface HotelFilterTab {
  label: string;
  tag: 'Brand' | 'Theme' | 'Service' | 'Facility';
  groups: ChoiceGroup[];
}

/** One kind of places: a flat list, or the lines of a metro. */
export interface LocationArea {
  label: string;
  tag: string;
  items: Choice[];
  lines?: { label: string; items: Choice[] }[];
}

export const noPanels: HotelPanels = { chosen: {} };

const mostChoices = 3;
/** The right end of the price slider stands for no limit. */
export const topPrice = 1000;
const noLimit = '10000000';

export const ranks = [
  { label: '低价优先', orderBy: 'PriceAsc' },
  { label: '高价优先', orderBy: 'PriceDesc' },
  { label: '星级升序', orderBy: 'CategoryAsc' },
  { label: '星级倒序', orderBy: 'CategoryDesc' },
];

const numbered = (labels: string[]): Choice[] =>
  labels.map((label, index) => ({ id: `${index + 1}`, label }));

export const band = (id: string, label: string, lower: number, upper: number): Choice => ({
  id,
  label,
  price: { lower, upper },
});

/** Stars, kinds and price bands. */
export const starPriceGroups: ChoiceGroup[] = [
  {
    id: 'stars',
    label: '星级(可多选)',
    isMulti: true,
    items: numbered(['一星', '二星', '三星', '四星', '五星']),
  },
  {
    id: 'types',
    label: '分类(可多选)',
    isMulti: true,
    items: numbered(['公寓', '客栈', '舒适', '高档', '豪华']),
  },
  {
    id: 'price',
    label: '价格',
    isMulti: false,
    items: [
      band('1', '150以下', 0, 150),
      band('2', '150-300', 150, 300),
      band('3', '300-450', 300, 450),
      band('4', '450-600', 450, 600),
      band('5', '600以上', 600, Infinity),
    ],
  },
];

/** Brands and amenities of a city, by what it has. */
export function filterTabs({ Brands, Amenities }: HotelConditionModel = {}): HotelFilterTab[] {
  const brands = Brands ?? [];
  const tier = (tag: string, label: string, most: number) =>
    group(`Brand${tag}`, label, tagged(brands, tag).slice(0, most));
  const amenities = (tag: 'Theme' | 'Service' | 'Facility', label: string, title: string) => ({
    label,
    tag,
    groups: [group(tag, title, tagged(Amenities ?? [], tag))],
  });
  return [
    ...(Brands
      ? [
          {
            label: '品牌',
            tag: 'Brand' as const,
            groups: [
              group('Brand', '热门品牌（可多选）', brands.slice(0, 8)),
              tier('Economy', '经济（可多选）', 20),
              tier('Comfort', '舒适（可多选）', 10),
              tier('High', '高端（可多选）', 10),
              tier('Luxury', '豪华（可多选）', 10),
            ],
          },
        ]
      : []),
    ...(Amenities
      ? [
          amenities('Theme', '主题', '主题类型'),
          amenities('Service', '服务', '服务类型'),
          amenities('Facility', '设施', '设施服务'),
        ]
      : []),
  ];
}

const tagged = <T extends HotelCondition>(conditions: T[], tag: string): T[] =>
  conditions.filter(({ Tag }) => Tag === tag);

const choiceOf = ({ Id, Name }: HotelCondition): Choice => ({ id: Id, label: Name });

const group = (id: string, label: string, conditions: HotelCondition[]): ChoiceGroup => ({
  id,
  label,
  isMulti: true,
  items: conditions.map(choiceOf),
});

const areaLabels: Record<string, string> = {
  District: '行政区',
  Mall: '购物中心',
  CommericalCenter: '商业中心',
  Landmark: '地标',
  Hospital: '医院',
  University: '大学',
  Venue: '演出场馆',
  InFeatureSpot: '市内景点',
  OutFeatureSpot: '市外景点',
};

/**
 * The places of a city: its metro first, then each kind in the server's order, last the points of the
 * user's company. Stations and airports of long journeys are not offered.
 */
export function placeAreas(
  { Geos, Tmc }: HotelConditionModel = {},
  { hasCompanyPoints = false, isBySequence = false } = {},
): LocationArea[] {
  if (!Geos) return [];
  const areas = [...new Set(Geos.map(({ Tag = '' }) => Tag))]
    .filter((tag) => areaLabels[tag])
    .map((tag) => ({ tag, label: areaLabels[tag]!, items: tagged(Geos, tag).map(choiceOf) }));
  const group = hasCompanyPoints && Tmc?.GroupCompany;
  const points = group
    ? Geos.filter(
        ({ Tag, Number }) =>
          (Tag === 'Group' && Number === group.Id) || (Tag === 'Company' && Number === Tmc.Id),
      )
    : [];
  return [
    { tag: 'Metro', label: '地铁', items: [], lines: metroLines(Geos, isBySequence) },
    ...areas,
    ...(points.length ? [{ tag: 'Company', label: '兴趣点', items: points.map(choiceOf) }] : []),
  ];
}

function metroLines(geos: NonNullable<HotelConditionModel['Geos']>, isBySequence: boolean) {
  const stations = tagged(geos, 'Metro').filter(({ VariablesObj }) => VariablesObj?.SubName);
  const names = [...new Set(stations.map(({ VariablesObj }) => VariablesObj!.SubName!))];
  const lines = names.map((label) => {
    const own = stations.filter(({ VariablesObj }) => VariablesObj!.SubName === label);
    const sequence = Number(own[0]!.VariablesObj!.Sequence ?? names.length);
    return { label, sequence, items: own.map(choiceOf) };
  });
  return isBySequence ? lines.sort((a, b) => a.sequence - b.sequence) : lines;
}

export const isChosen = ({ chosen }: HotelPanels, group: ChoiceGroup, item: Choice): boolean =>
  !!chosen[group.id]?.includes(item.id);

export const isGroupFull = ({ chosen }: HotelPanels, { id }: ChoiceGroup): boolean =>
  (chosen[id]?.length ?? 0) >= mostChoices;

/** With a choice made or taken back; nothing when the group has as many as it may have. */
export function choose(
  panels: HotelPanels,
  group: ChoiceGroup,
  item: Choice,
): HotelPanels | undefined {
  const ids = panels.chosen[group.id] ?? [];
  if (ids.includes(item.id)) {
    return withChosen(panels, { [group.id]: ids.filter((id) => id !== item.id) });
  }
  if (!group.isMulti) return withChosen(panels, { [group.id]: [item.id] });
  return isGroupFull(panels, group)
    ? undefined
    : withChosen(panels, { [group.id]: [...ids, item.id] });
}

/** Without the choices of a group. */
export const clearGroup = (panels: HotelPanels, { id }: ChoiceGroup): HotelPanels =>
  withChosen(panels, { [id]: [] });

const withChosen = (panels: HotelPanels, change: HotelPanels['chosen']): HotelPanels => ({
  ...panels,
  chosen: { ...panels.chosen, ...change },
});

/** With the range that the slider stands at; from end to end it is none. */
export function withRange(panels: HotelPanels, { lower, upper }: PriceRange): HotelPanels {
  const limit = upper >= topPrice ? Infinity : upper;
  const range = lower > 0 || limit < Infinity ? { lower, upper: limit } : undefined;
  return { ...panels, range };
}

const starPriceIds = ['stars', 'types', 'price'];

const hasChoice = ({ chosen }: HotelPanels, isOfPanel: (group: string) => boolean): boolean =>
  Object.entries(chosen).some(([group, ids]) => isOfPanel(group) && ids.length > 0);

/** Whether a panel narrows or orders the list. */
export function isPanelUsed(panels: HotelPanels, id: HotelPanelId): boolean {
  switch (id) {
    case 'Recommended':
      return !!panels.orderBy;
    case 'PriceStar':
      return !!panels.range || hasChoice(panels, (group) => starPriceIds.includes(group));
    case 'Location':
      return !!panels.place;
    case 'Filter':
      return hasChoice(panels, (group) => !starPriceIds.includes(group));
  }
}

/** With one panel as it was before any choice. */
export function resetPanel(panels: HotelPanels, id: HotelPanelId): HotelPanels {
  const kept = (isOfPanel: (group: string) => boolean) =>
    Object.fromEntries(Object.entries(panels.chosen).filter(([group]) => !isOfPanel(group)));
  switch (id) {
    case 'Recommended':
      return { ...panels, orderBy: undefined };
    case 'PriceStar':
      return {
        ...panels,
        range: undefined,
        chosen: kept((group) => starPriceIds.includes(group)),
      };
    case 'Location':
      return { ...panels, place: undefined };
    case 'Filter':
      return { ...panels, chosen: kept((group) => !starPriceIds.includes(group)) };
  }
}

/** The part of a list's query that the panels decide. */
export type PanelFields = Pick<
  HotelQueryModel,
  | 'Orderby'
  | 'BeginPrice'
  | 'EndPrice'
  | 'Stars'
  | 'Categories'
  | 'Brands'
  | 'Themes'
  | 'Services'
  | 'Facilities'
  | 'Geos'
  | 'searchGeoId'
>;

/** What the list asks the server for; each field is there, so that it replaces an earlier one. */
export function requestFields(panels: HotelPanels, groups = starPriceGroups): PanelFields {
  const { chosen, orderBy, place } = panels;
  const idsOf = (isOfField: (group: string) => boolean): string[] | null => {
    const ids = Object.keys(chosen)
      .filter(isOfField)
      .flatMap((group) => chosen[group]!);
    return ids.length ? ids : null;
  };
  const of = (name: string) => idsOf((group) => group === name);
  const bands = groups.find(({ id }) => id === 'price')?.items;
  const price = panels.range ?? bands?.find(({ id }) => chosen['price']?.includes(id))?.price;
  return {
    Orderby: orderBy,
    BeginPrice: price && `${price.lower}`,
    EndPrice: price && (price.upper === Infinity ? noLimit : `${price.upper}`),
    Stars: of('stars'),
    Categories: of('types'),
    Brands: idsOf((group) => group.startsWith('Brand')),
    Themes: of('Theme'),
    Services: of('Service'),
    Facilities: of('Facility'),
    Geos: place ? [place.id] : null,
    searchGeoId: place?.id,
  };
}
