import { roomsOf, type Stay, verdictOn } from './hotel-rooms.ts';
import { amenities, brands, distance, geosOf, type Hotel, hotelById, hotelsIn } from './hotels.ts';
import { type Methods, Refusal, type Visit } from './methods.ts';
import { hotelCities } from './places.ts';

interface ListSearch extends Stay {
  PageIndex?: number;
  PageSize: number;
  CityCode: string;
  hotelType?: string;
  Orderby?: string;
  BeginPrice?: string;
  EndPrice?: string;
  Stars?: string[] | null;
  Categories?: string[] | null;
  Brands?: string[] | null;
  Themes?: string[] | null;
  Services?: string[] | null;
  Facilities?: string[] | null;
  Geos?: string[] | null;
  SearchKey?: string;
  HotelId?: string;
  Lat?: string | number;
  Lng?: string | number;
  Distance?: string;
}

interface DetailSearch extends Stay {
  HotelId: string;
}

const orders: Record<string, (one: Hotel, other: Hotel) => number> = {
  PriceAsc: (one, other) => one.price - other.price,
  PriceDesc: (one, other) => other.price - one.price,
  CategoryAsc: (one, other) => Number(one.Category) - Number(other.Category),
  CategoryDesc: (one, other) => Number(other.Category) - Number(one.Category),
};

const picture = ({ Id }: Hotel, origin: string) => `${origin}/pictures/hotel/${Id}.svg`;

function find(search: ListSearch): Hotel[] {
  const { SearchKey, HotelId, BeginPrice, EndPrice, Lat, Lng } = search;
  const isWanted = (wanted: string[] | null | undefined, has: (id: string) => boolean) =>
    !wanted?.length || wanted.some(has);
  const stars = [...(search.Stars ?? []), ...(search.Categories ?? [])];
  const kind = search.hotelType === 'Normal' ? '' : (search.hotelType ?? '');
  const point = Lat && Lng ? { Lat: Number(Lat), Lng: Number(Lng) } : undefined;
  const found = hotelsIn(search.CityCode).filter(
    (hotel) =>
      (HotelId ? hotel.Id === HotelId : point || !SearchKey || matches(hotel, SearchKey)) &&
      hotel.kinds.includes(kind) &&
      hotel.price >= Number(BeginPrice ?? 0) &&
      hotel.price <= Number(EndPrice ?? Infinity) &&
      isWanted(stars, (id) => Math.floor(Number(hotel.Category)) === Number(id)) &&
      isWanted(search.Brands, (id) => hotel.Brand === id) &&
      isWanted(search.Themes, (id) => hotel.amenities.includes(id)) &&
      isWanted(search.Services, (id) => hotel.amenities.includes(id)) &&
      isWanted(search.Facilities, (id) => hotel.amenities.includes(id)) &&
      isWanted(search.Geos, (id) => hotel.geos.includes(id)) &&
      (!point || distance(hotel, point) <= Number(search.Distance ?? 20) * 1000),
  );
  if (point) found.sort((one, other) => distance(one, point) - distance(other, point));
  const order = orders[search.Orderby ?? ''];
  return order ? found.sort(order) : found;
}

const matches = ({ Name, Address }: Hotel, text: string) => `${Name}${Address}`.includes(text);

function listOf(search: ListSearch, { origin }: Visit) {
  const found = find(search);
  const { PageIndex = 0, PageSize, Lat, Lng, Geos, CityCode } = search;
  const place = geosOf(CityCode).find(({ Id }) => Geos?.includes(Id));
  const page = found.slice(PageIndex * PageSize, (PageIndex + 1) * PageSize);
  return {
    DataCount: found.length,
    HotelDefaultImg: `${origin}/pictures/default.svg`,
    RoomDefaultImg: `${origin}/pictures/default.svg`,
    HotelDayPrices: page.map((hotel, i) => {
      const metres = distance(hotel, {
        Lat: Number(Lat ?? hotel.Lat + 0.01),
        Lng: Number(Lng ?? hotel.Lng),
      });
      const km = (metres / 1000).toFixed(1);
      const AvgPrice = i % 4 === 3 ? `${hotel.price}.50` : hotel.price;
      const isNear = !!Lat || !!place;
      return {
        AvgPrice,
        Hotel: {
          ...rowOf(hotel),
          FullFileName: i % 9 === 8 ? '' : picture(hotel, origin),
          FileName: i % 9 === 8 ? '' : picture(hotel, origin),
          ...(isNear && { Distance: `${km}公里` }),
          Variables: JSON.stringify({
            AvgPrice,
            ...(isNear && {
              GeoDistance: `${place?.Name ?? search.SearchKey ?? '我的位置'},${km}`,
            }),
          }),
        },
      };
    }),
  };
}

const rowOf = ({ Id, Name, CityCode, Address, Phone, Category, Grade, Tag, Lat, Lng }: Hotel) => ({
  Id,
  Name,
  CityCode,
  Address,
  Phone,
  Category,
  Grade,
  Tag,
  Lat,
  Lng,
});

const details = ({ Id, Name }: Hotel) => [
  { Tag: 'ArrivalTime', Name: '入住时间', Description: '14:00' },
  { Tag: 'DepartureTime', Name: '离店时间', Description: '12:00' },
  {
    Tag: 'IntroEditor',
    Name: '酒店介绍',
    Description: `${Name}位于市区，<b>步行可达地铁站</b>，设有会议室、健身房和自助洗衣房，适合差旅入住。`,
  },
  { Tag: 'Traffic', Name: '交通信息', Description: '距地铁站500米，距火车站8公里，距机场25公里。' },
  { Tag: 'Description', Name: '设施', Description: '免费停车、充电桩' },
  ...(Number(Id) % 3 === 2
    ? [
        { Tag: 'Reminder', Name: '温馨提示', Description: '仅接待大陆客人' },
        { Tag: 'Reminder', Name: '温馨提示', Description: '入住需出示身份证原件' },
      ]
    : []),
];

function detailOf(search: DetailSearch, { origin }: Visit) {
  const hotel = hotelById(search.HotelId);
  if (!hotel) throw new Refusal('酒店不存在或已下线');
  const Rooms = roomsOf(hotel, search);
  const image = (path: string, Room?: { Id: string }) => ({
    ImageUrl: `${origin}/pictures/hotel/${path}.svg`,
    Room,
  });
  return {
    Hotel: {
      ...rowOf(hotel),
      Fax: hotel.Phone,
      PostalCode: '200000',
      HotelSummaries: [],
      HotelDetails: details(hotel),
      HotelImages: [
        image(hotel.Id),
        // The last room has no picture.
        ...Rooms.slice(0, -1).map(({ Id }, i) => image(`${hotel.Id}-${i + 1}`, { Id })),
      ],
      Rooms,
    },
  };
}

const conditions = (cityCode: string) => ({
  Brands: brands,
  Amenities: amenities,
  Geos: geosOf(cityCode),
});

/** Hotels first, then places of the city. */
function found({
  Keyword,
  CityCode,
  PageIndex = 0,
}: {
  Keyword: string;
  CityCode: string;
  PageIndex?: number;
}) {
  if (!Keyword) return [];
  const hotels = hotelsIn(CityCode)
    .filter((hotel) => matches(hotel, Keyword))
    .map(({ Id, Name }) => ({ Text: Name, Value: Id, IsHotel: true }));
  const places = geosOf(CityCode)
    .filter(({ Name }) => Name.includes(Keyword))
    .map(({ Name }, i) => {
      const { Lat, Lng } = hotelsIn(CityCode)[i];
      return { Text: Name, IsAddress: true, Lat, Lng };
    });
  return [...hotels, ...places].slice(PageIndex * 20, (PageIndex + 1) * 20);
}

/** The city, without the code that searches go by. */
function cityAt({ position }: { position: { lat: number; lng: number } }) {
  const point = { Lat: Number(position.lat), Lng: Number(position.lng) };
  const near = (code: string) => distance(hotelsIn(code)[0], point);
  const [first, second] = ['3101', '1101'];
  const code = near(first) <= near(second) ? first : second;
  if (near(code) >= 200_000) return null;
  const { Code, Name } = hotelCities.find((city) => city.Code === code)!;
  return { CityCode: Code, CityName: Name, Name };
}

/** What companies and individual users ask alike. */
const shared = (group: string): Methods => ({
  [`${group}-City-GetCityByMap`]: cityAt,
  [`${group}-Condition-Gets`]: ({ cityCode }: { cityCode: string }) => conditions(cityCode),
  [`${group}-Home-List`]: listOf,
  [`${group}-Home-SearchHotel`]: found,
  [`${group}-Home-Detail`]: detailOf,
});

export const methods: Methods = {
  ...shared('TmcApiHotelUrl'),
  ...shared('TmcTouristHotelUrl'),

  'TmcApiHotelUrl-Home-RecommendHotel': (
    data: { PageSize: number; CityCode?: string },
    { origin },
  ) => ({
    HotelDefaultImg: `${origin}/pictures/default.svg`,
    HotelDayPrices: hotelsIn(data.CityCode ?? '3101')
      .slice(0, Math.min(4, data.PageSize))
      .map(({ Id, Name, Address, price, Grade }) => ({
        Id,
        HotelName: Name,
        HotelAddress: Address,
        Price: price,
        HotelCategory: Grade,
        HotelFileName: `${origin}/pictures/hotel/${Id}.svg`,
      })),
  }),

  'TmcApiHotelUrl-Home-Policy': (data: { RoomPlans: string; Passengers: string }) => {
    const HotelPolicies = (JSON.parse(data.RoomPlans) as Parameters<typeof verdictOn>[0][]).map(
      verdictOn,
    );
    return data.Passengers.split(',').map((PassengerKey) => ({ PassengerKey, HotelPolicies }));
  },
};
