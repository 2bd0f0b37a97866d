import { describe, expect, it } from 'vitest';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { add } from '~/core/helper/money';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { shownFees } from '~/booking/company/fees';
import { fareLines, PricedRow, priceInfos, priceLines } from './flight-price';

const leg = (Number: string, FromCityName: string, ToCityName: string) =>
  ({ Id: Number, Number, FromCityName, ToCityName }) as FlightSegment;
const direct = [leg('MU1', '上海', '北京')];
const connecting = [leg('CA1', '北京', '武汉'), leg('CA2', '武汉', '上海')];

const fare: FlightFare = {
  Id: 'f',
  SalesPrice: '680.1',
  Tax: '70.2',
  FlightFareBasics: [
    {
      FlightSegmentIds: ['MU1', 'CA1', 'CA2'],
      FlightTaxs: [
        { Name: '机场建设费', Tax: 50 },
        { Name: '燃油附加费', Tax: '20.2' },
      ],
    },
  ],
};
const row = (id: string, flightSegments: FlightSegment[], change: Partial<PricedRow> = {}) => ({
  modal: {
    id,
    passenger: {},
    credential: {},
    bookInfo: { id, flightSegments, flightPolicy: { Id: 'f', Cabin: fare } },
  },
  vmCredential: { Name: '李雨桐', HideNumber: '3101****4026' },
  insuranceProducts: [{ insuranceResult: { Id: '1', Name: '意外险', Price: '30.3' } }],
  ...change,
});
const insured = { selectedInsuranceProductId: '1' };

describe('the price of a booking', () => {
  it('is exact, with an insurance for each leg of the row that it belongs to', () => {
    const rows = [row('a', direct, insured), row('b', connecting, insured), row('c', direct)];
    expect(add(...rows.flatMap(priceLines).map(({ amount }) => amount))).toBe(2341.8);
  });

  it('is made up of the lines shown', () => {
    const lines = priceLines(row('a', connecting, insured));
    expect(lines.map(({ text, amount }) => `${text} ${amount ?? ''}`)).toEqual([
      '北京 - 上海 ',
      '机票票价 680.1',
      'CA1 北京--武汉 ',
      'CA2 武汉--上海 ',
      '机场建设费 50',
      '燃油附加费 20.2',
      '意外险 60.6',
    ]);
  });

  it.each<[Partial<FlightFare>, amounts: unknown[]]>([
    [{}, ['680.1', 50, '20.2']],
    [{ Tax: 70.20000000000002 }, ['680.1', 50, '20.2']],
    [{ Tax: undefined }, ['680.1', 50, '20.2']],
    [{ Tax: 35 }, ['680.1', 35]], // its parts do not add up
    [{ FlightFareBasics: [] }, ['680.1', '70.2']],
    [{ FlightFareBasics: [], Tax: undefined }, ['680.1', 0]],
  ])('lists the taxes of a fare with %o once, or their sum', (change, amounts) => {
    const { modal } = row('a', connecting);
    modal.bookInfo!.flightPolicy!.Cabin = { ...fare, ...change };
    expect(fareLines(modal).flatMap(({ amount }) => amount ?? [])).toEqual(amounts);
  });

  it('stands by traveller in the price detail, without whoever has no flight', () => {
    const none = row('c', direct);
    none.modal.bookInfo = null;
    expect(priceInfos([row('a', connecting, insured), none])).toMatchObject([
      { id: 'a', from: '北京', to: '上海', insurances: [{ name: '意外险', price: '30.3' }] },
    ]);
  });

  it.each([
    ['an agent', true, false, OrderTravelPayType.Company, true],
    ['staff who may see it', false, true, OrderTravelPayType.Company, true],
    ['staff who may not', false, false, OrderTravelPayType.Company, false],
    ['staff who may not, before a choice', false, false, undefined, false],
    ['who pays himself', false, false, OrderTravelPayType.Person, true],
    ['who pays on credit', false, false, OrderTravelPayType.Credit, true],
  ])('shows the service fee to %s', (_, isAgent, IsShowServiceFee, payType, isShown) => {
    const reply = { Tmc: { IsShowServiceFee }, ServiceFees: { a: 5 } } as unknown;
    const fees = shownFees({ isAgent, payType, reply: reply as InitializeBookReply });
    expect(fees).toEqual(isShown ? { a: 5 } : {});
  });
});
