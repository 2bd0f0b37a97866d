import { type Hotel, hotelById } from './hotels.ts';

export interface Stay {
  BeginDate: string;
  EndDate: string;
}

const oneDay = 86_400_000;

const nightsOf = ({ BeginDate, EndDate }: Stay): string[] => {
  const nights = Math.max(1, Math.round((Date.parse(EndDate) - Date.parse(BeginDate)) / oneDay));
  return Array.from({ length: nights }, (_, i) =>
    new Date(Date.parse(BeginDate) + i * oneDay).toISOString().slice(0, 10),
  );
};

/** A room's rates. `over`: how far it lies above the hotel's cheapest night. */
const rates = [
  { Name: '标准价', over: 0 },
  { Name: '含双早', over: 60, Breakfast: '双早', rule: '入住前1天18:00前可免费取消' },
  { Name: '到店付', over: 30, PaymentType: 2, guarantee: true },
  { Name: '随心住', over: 260, free: true, Breakfast: '双早' },
  { Name: '高级会员价', over: 520, Breakfast: '双早' },
  { Name: '早订优惠', over: -20, state: 'Full' },
  { Name: '特价产品', over: -40, state: 'NoPermission' },
  { Name: '实时确认价', over: 45, BookType: 2, InstantConfirmation: 1 },
  { Name: '公寓长住价', over: 10, needsIdentity: true, arrival: '20:00' },
];

const kinds = [
  { Name: '高级大床房', bed: '大床1.8米', area: '28㎡', over: 0, rates: [0, 1, 5, 6] },
  { Name: '商务双床房', bed: '双床1.2米', area: '32㎡', over: 40, rates: [0, 2, 3, 7] },
  { Name: '行政套房', bed: '大床2米', area: '56㎡', over: 380, rates: [4, 8] },
  { Name: '无窗小屋', bed: '大床1.5米', area: '', over: -60, rates: [5] },
];

const facts = ({ bed, area }: (typeof kinds)[number]) => [
  { Tag: 'BedType', Name: '床型', Description: bed },
  ...(area ? [{ Tag: 'Area', Name: '面积', Description: area }] : []),
  { Tag: 'Floor', Name: '楼层', Description: '6-18层' },
  { Tag: 'Capacity', Name: '最大入住人数', Description: '2人' },
  { Tag: 'RenovationDate', Name: '装修时间', Description: '2023年' },
  { Tag: 'Comments', Name: '备注', Description: '部分房间可加床' },
  { Tag: '', Name: '描述', Description: '免费无线网络、独立淋浴' },
];

/** A rate by its number: hotel, room and rate in one. */
function planOf(hotel: Hotel, room: number, rate: number, stay: Stay) {
  const kind = kinds[room];
  const offer = rates[rate];
  const night = hotel.price + kind.over + offer.over;
  const nights = nightsOf(stay);
  // Every third amount comes as a text with cents.
  const cents = rate % 3 ? 0 : 0.5;
  const amount = (value: number, count = 1) =>
    cents ? ((value + cents) * count).toFixed(2) : value * count;
  const Number = `${hotel.Id}-${room}-${rate}`;
  return {
    Id: rate === 7 ? '0' : `${hotel.Id}${room}${rate}`,
    Key: `plan-${Number}-${stay.BeginDate}-${stay.EndDate}`,
    Number,
    SupplierNumber: `S${hotel.Id}`,
    SupplierType: offer.BookType ?? 1,
    BookType: offer.BookType ?? 1,
    Name: offer.Name,
    Invoice: rate % 2 ? '酒店开票' : '专票',
    Facility: offer.Breakfast ?? '无早',
    IntegralGain: rate === 1 ? 60 : 0,
    PaymentType: offer.PaymentType ?? 1,
    TotalAmount: amount(night, nights.length),
    ...{ BeginDate: `${stay.BeginDate}T14:00:00`, EndDate: `${stay.EndDate}T12:00:00` },
    IsNeedIdentity: !!offer.needsIdentity,
    RoomPlanPrices: nights.map((date) => ({ Date: `${date}T00:00:00`, Price: amount(night) })),
    RoomPlanRules: [
      { Name: '取消政策', Description: offer.rule ?? '确认后不可取消或更改' },
      { Name: '其他', Description: '' },
      { Name: '入住提示', Description: '请携带有效证件办理入住' },
    ],
    Variables: JSON.stringify({
      RoomPlanUniqueId: `u-${Number}`,
      FullHouseOrCanBook: offer.state ?? '',
      AvgPrice: amount(night),
      RoomRateRule: offer.rule ? '限时取消' : '不可取消',
      InstantConfirmation: offer.InstantConfirmation ?? 0,
      Breakfast: offer.Breakfast ?? '无早',
      IsSelfPayAmount: !!offer.free,
      SelfPayAmount: offer.free ? 160 * nights.length : 0,
      CompanyPayAmount: offer.free ? (night + cents - 160) * nights.length : 0,
      ...(offer.arrival && {
        DefaultArrivalTime: `${stay.BeginDate} ${offer.arrival}`,
        ArrivalTime: ['14:00', '18:00', offer.arrival, '23:00'].map(
          (time) => `${stay.BeginDate} ${time}`,
        ),
      }),
    }),
  };
}

export const roomsOf = (hotel: Hotel, stay: Stay) =>
  kinds.map((kind, room) => ({
    Id: `${hotel.Id}${room + 1}`,
    Name: kind.Name,
    RoomDetails: facts(kind),
    RoomPlans: kind.rates.map((rate) => planOf(hotel, room, rate, stay)),
  }));

/** The most that a night may cost under the travel policy, and what some may have above it. */
const limitOf = ({ CityCode }: Hotel) => (['3101', '1101'].includes(CityCode) ? 500 : 350);

/** What the travel policy says of a rate. */
export function verdictOn(
  plan: { Number: string; SupplierNumber: string; TotalAmount: number | string } & Stay,
) {
  const hotel = hotelById(plan.Number.split('-')[0]);
  const stay = { BeginDate: plan.BeginDate.slice(0, 10), EndDate: plan.EndDate.slice(0, 10) };
  const night = Number(plan.TotalAmount) / nightsOf(stay).length;
  const limit = hotel ? limitOf(hotel) : 0;
  return {
    HotelId: hotel?.Id,
    Number: plan.Number,
    SupplierNumber: plan.SupplierNumber,
    UniqueIdId: `u-${plan.Number}`,
    IsAllowBook: night <= limit * 1.5,
    Rules: night > limit ? [`超出每晚${limit}元的差旅标准`] : [],
    Descriptions: [],
  };
}
