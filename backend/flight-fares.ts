import type { Flight } from './flights.ts';

interface Basis {
  CabinType: number;
  CabinCode: string;
  CabinTypeName: string;
  FareBasic: string;
  Discount: number;
  FlightSegmentIds: string[];
  FlightTaxs: { Name: string; Tag: string; Tax: number | string }[];
}

export interface Fare {
  Id: string;
  Key: string;
  Code: string;
  BookCode: string;
  CabinCodes: Record<string, string>;
  /** Cabin kinds: 1 economy, 2 business, 4 first, 8 premium economy, 16 discounted business. */
  Type: number;
  TypeName: string;
  /** 1 public, 4 agreed with the company, 32 sold by the airline itself. */
  FareType: number;
  IsAgreement: boolean;
  Discount: number;
  SalesPrice: number | string;
  Tax: number | string;
  Count: number;
  FlightNumber: string;
  FlightRouteIds: string[];
  Variables: string;
  /** Empty for fares whose rules are asked for apart. */
  Explain: string;
  FlightPolicy: { OrderTravelPayNames: string; OrderTravelPays: string };
  FlightFareBasics: Basis[];
  FlightFareRules: { Tag: string; Name: string; Description: string; Variables: string }[];
}

/** Booking class, cabin kind and its name, share of the full fare (0: the flight's own), seats. */
const cabins: [string, number, string, number, number][] = [
  ['E', 1, '经济舱', 0, 9],
  ['M', 1, '经济舱', 0.9, 10],
  ['Y', 1, '经济舱', 1, 10],
  ['W', 8, '高端经济舱', 1.3, 6],
  ['D', 16, '折扣公务舱', 2.1, 4],
  ['J', 2, '公务舱', 2.8, 3],
  ['F', 4, '头等舱', 3.6, 2],
];

/** Ticket fee and fuel surcharge. */
const taxes = [50, 20];

export const fareRules = (isFlexible: boolean): string =>
  (isFlexible
    ? ['退票：起飞前免费，起飞后收取票面价 10%', '改签：免费改签一次', '签转：允许']
    : ['退票：起飞前 7 天收取 20%，其后收取 50%', '改签：收取票面价 15%', '签转：不允许']
  ).join('\n');

/** What a flight's seats cost. Some flights are sold out, some have one fare left. */
export function faresOf(flight: Flight): Fare[] {
  const { place, key, row, legs, fullFare, discount } = flight;
  if (place % 23 === 11) return [];
  const onSale = cabins.slice(0, place % 23 === 12 ? 1 : cabins.length);
  const amount = (value: number) => (place % 2 ? value : String(value)); // both kinds arrive
  return onSale.map(([Code, Type, TypeName, share, seats], i) => {
    const Discount = share || discount;
    const isAgreed = row.IsAgreement && i === 1;
    const price = 10 * Math.round((fullFare * Discount * (isAgreed ? 0.88 : 1)) / 10);
    const isOwnSale = i === 0 && place % 5 === 2;
    return {
      Id: `${key}|${Code}`,
      Key: `K${Buffer.from(`${key}|${Code}`).toString('base64url')}`,
      Code,
      BookCode: Code,
      CabinCodes: Object.fromEntries(legs.map((leg) => [leg.Number, Code])),
      Type,
      TypeName,
      FareType: isAgreed ? 4 : isOwnSale ? 32 : 1,
      IsAgreement: isAgreed,
      Discount,
      SalesPrice: amount(price),
      Tax: amount(taxes[0] + taxes[1]),
      Count: seats,
      FlightNumber: legs.map((leg) => leg.Number).join('/'),
      FlightRouteIds: [key],
      Variables: JSON.stringify({ Baggage: `免费托运 ${Type === 1 ? 20 : 30}KG` }),
      Explain: isOwnSale ? '' : fareRules(Discount >= 1),
      FlightPolicy: { OrderTravelPayNames: '公司支付,个人支付', OrderTravelPays: 'Company,Person' },
      FlightFareBasics: [
        {
          CabinType: Type,
          CabinCode: Code,
          CabinTypeName: '',
          FareBasic: `${Code}${Math.round(Discount * 100)}`,
          Discount,
          FlightSegmentIds: legs.map(({ Id }) => Id),
          FlightTaxs: [
            { Name: '机场建设费', Tag: 'TAX', Tax: taxes[0] },
            { Name: '燃油附加费', Tag: 'tax', Tax: String(taxes[1]) },
          ],
        },
      ],
      FlightFareRules: [
        {
          Tag: '行李',
          Name: '行李额',
          Description: '随身行李 1 件，不超过 7KG',
          Variables: JSON.stringify({ 随身: '7KG', 托运: Type === 1 ? '20KG' : '30KG' }),
        },
        ...fareRules(Discount >= 1)
          .split('\n')
          .map((line) => {
            const [Name, Description] = line.split('：');
            return { Tag: '退改签', Name, Description, Variables: '' };
          }),
      ],
    };
  });
}

export const cheapest = (fares: Fare[]): Fare | undefined =>
  fares.toSorted((a, b) => Number(a.SalesPrice) - Number(b.SalesPrice))[0];

/** The same fares for somebody who changes a ticket: the price is the fee for it, which covers the taxes. */
export const changeFeesOf = (flight: Flight): Fare[] =>
  faresOf(flight).map((fare) => ({
    ...fare,
    SalesPrice: Math.max(0, Math.round(Number(fare.SalesPrice) * 0.35 - 120)),
    Tax: 0,
    FlightFareBasics: fare.FlightFareBasics.map((basis) => ({ ...basis, FlightTaxs: [] })),
  }));
