import { destinations, type ForeignHotel, hotelsAt } from './international-hotels.ts';
import { type Methods, Refusal, type Visit } from './methods.ts';
import { countries } from './places.ts';

interface Stay {
  BeginDate: string;
  EndDate: string;
}

interface ListSearch extends Stay {
  PageIndex: number;
  PageSize: number;
  CityCode: string;
  Orderby?: string;
  BeginPrice?: string;
  EndPrice?: string;
  Stars?: string[] | null;
  SearchKey?: string;
  HotelId?: string;
}

type DetailSearch = Stay & { HotelId: string };

const oneDay = 86_400_000;
const nightsOf = ({ BeginDate, EndDate }: Stay): number =>
  Math.max(1, Math.round((Date.parse(EndDate) - Date.parse(BeginDate)) / oneDay));

const matches = ({ Name, english }: ForeignHotel, text = ''): boolean =>
  `${Name}${english}`.toLowerCase().includes(text.trim().toLowerCase());

const orders: Record<string, (one: ForeignHotel, other: ForeignHotel) => number> = {
  PriceAsc: (one, other) => one.price - other.price,
  PriceDesc: (one, other) => other.price - one.price,
  CategoryAsc: (one, other) => Number(one.Category) - Number(other.Category),
  CategoryDesc: (one, other) => Number(other.Category) - Number(one.Category),
};

const summaries = ({ english, Address }: ForeignHotel) => [
  { Tag: 'Name', Lang: 'en', Content: english },
  { Tag: 'Address', Lang: 'en', Content: Address },
];

/** Every fourth hotel is known in its own language only. */
const rowOf = ({ price, english, ...hotel }: ForeignHotel, i: number, origin: string) => ({
  ...hotel,
  FileName: i % 9 === 8 ? '' : `${origin}/pictures/hotel/${hotel.Id.slice(-3)}.svg`,
  HotelSummaries: i % 4 === 3 ? [] : summaries({ ...hotel, english, price }),
  Variables: JSON.stringify({ AvgPrice: i % 4 === 2 ? `${price}.50` : price }),
});

function listOf(search: ListSearch, { origin }: Visit) {
  const { BeginPrice = 0, EndPrice = Infinity, Stars, SearchKey, HotelId } = search;
  const found = hotelsAt(search.CityCode).filter(
    (hotel) =>
      (HotelId ? hotel.Id === HotelId : matches(hotel, SearchKey)) &&
      hotel.price >= Number(BeginPrice) &&
      hotel.price <= Number(EndPrice) &&
      (!Stars?.length || Stars.includes(String(Math.floor(Number(hotel.Category))))),
  );
  const order = orders[search.Orderby ?? ''];
  if (order) found.sort(order);
  const first = search.PageIndex * search.PageSize;
  return {
    DataCount: found.length,
    HotelDefaultImg: `${origin}/pictures/default.svg`,
    RoomDefaultImg: `${origin}/pictures/default.svg`,
    HotelDayPrices: found
      .slice(first, first + search.PageSize)
      .map((hotel, i) => rowOf(hotel, i, origin)),
  };
}

const rooms = [
  { Name: '标准大床房', bed: '大床1.8米', over: 0, rates: [0, 1, 4] },
  { Name: '豪华双床房', bed: '两张双人床', over: 120, rates: [0, 2, 3] },
  { Name: '湖景套房', bed: '特大床', over: 900, rates: [0, 5] },
  { Name: '经济房', bed: '', over: -60, rates: [4] },
];

const rates = [
  { Name: 'Best Available Rate', over: 0, PaymentType: 1, breakfast: '无早', rule: '不可取消' },
  { Name: 'Bed & Breakfast', over: 90, PaymentType: 1, breakfast: '双早', rule: '限时取消' },
  { Name: 'Pay at Hotel', over: 40, PaymentType: 2, breakfast: '无早', rule: '限时取消' },
  { Name: 'Corporate Rate', over: 20, PaymentType: 4, breakfast: '双早', rule: '限时取消' },
  { Name: 'Early Bird', over: -30, PaymentType: 1, breakfast: '', rule: '不可取消', isFull: true },
  { Name: 'Unjudged Rate', over: 60, PaymentType: 1, breakfast: '', rule: '' },
];

function planOf(hotel: ForeignHotel, room: number, rate: number, stay: Stay) {
  const offer = rates[rate];
  const nights = nightsOf(stay);
  const night = hotel.price + rooms[room].over + offer.over;
  // Every third amount comes as a text with cents.
  const amount = (value: number, count = 1) =>
    rate % 3 ? value * count : ((value + 0.5) * count).toFixed(2);
  const Number = `${hotel.Id}-${room}-${rate}`;
  return {
    Id: rate === 3 ? '0' : `${hotel.Id}${room}${rate}`,
    Key: `plan-${Number}`,
    Number,
    Name: offer.Name,
    Facility: offer.breakfast === '双早' ? '含双人早餐' : '免费无线网络',
    BookType: 4,
    SupplierType: 4,
    PaymentType: offer.PaymentType,
    TotalAmount: amount(night, nights),
    BeginDate: `${stay.BeginDate}T14:00:00`,
    EndDate: `${stay.EndDate}T12:00:00`,
    RoomPlanPrices: Array.from({ length: nights }, (_, i) => ({
      Date: new Date(Date.parse(stay.BeginDate) + i * oneDay).toISOString().slice(0, 19),
      Price: amount(night),
    })),
    RoomPlanRules: [
      {
        Name: 'DidIncrease',
        Description:
          offer.rule === '限时取消'
            ? '入住前3天可免费取消，逾期收取首晚房费'
            : '取消或未入住收取全额房费',
      },
    ],
    Variables: JSON.stringify({
      RoomPlanUniqueId: `u-${Number}`,
      AvgPrice: amount(night),
      RoomRateRule: offer.rule,
      Breakfast: offer.breakfast,
      FullHouseOrCanBook: offer.isFull ? 'FullHouse' : '',
    }),
  };
}

const factsOf = (bed: string) =>
  bed
    ? [
        { Tag: 'Area', Name: '面积', Description: '35' },
        { Tag: 'BedType', Name: '床型', Description: bed },
        { Tag: 'Capacity', Name: '最大入住人数', Description: '3' },
        { Tag: 'Floor', Name: '楼层', Description: '2-9层' },
        { Tag: 'Comments', Name: '备注', Description: '' },
      ]
    : undefined;

function detailOf(search: DetailSearch, { origin }: Visit) {
  const all = hotelsAt(search.HotelId);
  const place = all.findIndex(({ Id }) => Id === search.HotelId);
  const hotel = all[place];
  if (!hotel) throw new Refusal('酒店不存在或已下线');
  const number = hotel.Id.slice(-3);
  const image = (name: string, Room?: { Id: string }) => ({
    FullFileName: `${origin}/pictures/hotel/${name}.svg`,
    Room,
  });
  const Rooms = rooms.map(({ Name, bed, rates }, room) => ({
    Id: `${hotel.Id}${room + 1}`,
    Name,
    RoomDetails: factsOf(bed),
    RoomPlans: rates.map((rate) => planOf(hotel, room, rate, search)),
  }));
  return {
    Hotel: {
      ...rowOf(hotel, place, origin),
      CityCode: search.HotelId.slice(0, 6),
      HotelImages: [
        image(number),
        // The last room has no picture.
        ...Rooms.slice(0, -1).map(({ Id }, i) => image(`${number}-${i + 1}`, { Id })),
      ],
      HotelDetails: [
        { Tag: 'ArrivalTime', Name: '入住时间', Description: '15', OverviewDesc: '15点之后' },
        { Tag: 'DepartureTime', Name: '离店时间', Description: '11', OverviewDesc: '11点之前' },
        {
          Tag: 'IntroEditor',
          Name: '酒店介绍',
          Description: `${hotel.Name}临近会展中心，<b>提供机场接驳</b>，设有泳池、健身房和商务中心。`,
          OverviewDesc: '临近会展中心…',
        },
        { Tag: 'Description', Name: '设施', Description: '免费停车' },
        { Tag: 'Description', Name: '设施', Description: '无线网络', OverviewDesc: '停车、网络' },
        { Tag: 'Traffic', Name: '交通信息', Description: '距机场20公里。', OverviewDesc: '机场' },
      ],
      Rooms,
    },
  };
}

/** A night may cost so much; half as much again needs a reason. */
const limit = 1200;

function verdictOn(plan: Stay & { Number: string; TotalAmount: number | string }) {
  const nights = nightsOf({
    BeginDate: plan.BeginDate.slice(0, 10),
    EndDate: plan.EndDate.slice(0, 10),
  });
  const night = Number(plan.TotalAmount) / nights;
  return {
    HotelId: plan.Number.split('-')[0],
    Number: plan.Number,
    UniqueIdId: `u-${plan.Number}`,
    IsAllowBook: night <= limit * 1.5,
    Rules: night > limit ? [`超出每晚${limit}元的差旅标准`] : [],
  };
}

/** The last of the rates is judged by nobody. */
const verdictsOn = (plans: Parameters<typeof verdictOn>[0][]) =>
  plans.filter(({ Number }) => !Number.endsWith('-5')).map(verdictOn);

const countryNames = new Intl.DisplayNames('en', { type: 'region' });
const englishCountry = (code: string) => countryNames.of(code) ?? code;
const countryName = (code: string) => countries.find(({ Code }) => Code === code)?.Name ?? code;

interface CitySearch {
  Name: string;
  PageIndex: number;
  PageSize: number;
  DestinationAreaTypes: string;
}

function citiesOf({ Name, PageIndex, PageSize, DestinationAreaTypes }: CitySearch) {
  const areas = DestinationAreaTypes.split(',').filter(Boolean).map(Number);
  const wanted = Name.trim().toLowerCase();
  return destinations
    .filter(
      ({ name, english, area }) =>
        `${name}${english}`.toLowerCase().includes(wanted) &&
        (!areas.length || areas.includes(area)),
    )
    .slice(PageIndex * PageSize, (PageIndex + 1) * PageSize)
    .map(({ code, name, country }) => ({
      Id: code.slice(2),
      Value: code,
      Text: name,
      CountryId: country,
      CountryCode: country,
      CountryName: countryName(country),
      CountryEnName: englishCountry(country),
    }));
}

export const methods: Methods = {
  'TmcApiInternationalHotelUrl-Home-List': listOf,
  'TmcApiInternationalHotelUrl-Home-Detail': detailOf,
  'TmcApiInternationalHotelUrl-Home-SearchHotel': (data: {
    Keyword: string;
    CityCode: string;
    PageIndex: number;
  }) =>
    hotelsAt(data.CityCode)
      .filter((hotel) => matches(hotel, data.Keyword))
      .slice(data.PageIndex * 20, (data.PageIndex + 1) * 20)
      .map(({ Id, Name }) => ({ Text: Name, Value: Id })),
  'TmcApiInternationalHotelUrl-Trafficline-Search': citiesOf,
  'TmcApiInternationalHotelUrl-Country-GetCoutries': () =>
    countries.map(({ Code, Name }) => ({
      Code,
      Name,
      PinYin: '',
      EnglishName: englishCountry(Code),
    })),
  'TmcApiInternationalHotelUrl-Home-Policy': (data: { RoomPlans: string; Passengers: string }) => {
    const HotelPolicies = verdictsOn(JSON.parse(data.RoomPlans));
    return data.Passengers.split(',').map((PassengerKey) => ({ PassengerKey, HotelPolicies }));
  },
};
