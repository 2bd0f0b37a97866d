import { describe, expect, it } from 'vitest';
import type { FlightFare, FlightPolicy } from '~/flight/model/flight-records';
import { CabinContext, CabinLook, cabinView } from './cabin-view';

const fare: FlightFare = {
  Id: '1',
  SalesPrice: '680.1',
  Tax: '50.2',
  Count: 9,
  TypeName: '经济舱',
  Discount: 0.5,
  FareType: 4,
  IsAgreement: true,
  FlightPolicy: {},
  VariablesObj: { Baggage: '20KG' },
  FlightFareBasics: [
    {
      CabinCode: 'Y',
      CabinTypeName: '经济舱',
      CabinTypeAttach: '超值经济',
      Discount: 0.85,
      FlightTaxs: [
        { Name: '机建', Tax: 50 },
        { Name: '燃油', Tax: '0' },
        { Name: '改签手续费', Tag: 'exchangeFee', Tax: 0 },
      ],
    },
    { CabinCode: 'B', CabinTypeName: '公务舱', Discount: 1 },
  ],
};
const allowed: FlightPolicy = { Id: '1', IsAllowBook: true, Rules: [], color: 'success' };
const broken: FlightPolicy = {
  ...allowed,
  Rules: ['折扣过高'],
  Descriptions: ['违规', '超标'],
  color: 'warning',
};
const forbidden: FlightPolicy = { ...broken, IsAllowBook: false, color: 'danger' };

const show = (
  look: CabinLook,
  row: FlightPolicy,
  change: Partial<CabinContext> = {},
  own: Partial<FlightFare> = {},
) =>
  cabinView(
    row,
    { ...fare, ...own },
    {
      look,
      isExchange: false,
      isAgent: false,
      illegalTip: '须说明',
      legalTip: '可预订',
      ...change,
    },
  );

describe('cabinView', () => {
  it.each([
    ['default', allowed, '预订', 'success', false, false],
    ['default', broken, '违规预订', 'warning', false, false],
    ['default', forbidden, '不可预订', 'danger', true, false],
    ['default', { ...allowed, color: 'secondary' }, '预订', 'secondary', false, false],
    ['en', { ...forbidden, IsAllowBook: undefined }, '预订', 'danger', true, false],
    ['qlv', forbidden, '预订', 'danger', false, true],
    ['chooser', { ...broken, color: undefined }, '预订', 'warning', false, false],
    ['chooser', { ...forbidden, color: undefined }, '预订', 'danger', false, true],
  ] as const)('%s: the button of %o', (look, row, action, color, isDisabled, isDimmed) =>
    expect(show(look, row)).toMatchObject({ action, color, isDisabled, isDimmed }),
  );

  it('names the cabins, the baggage and the last seats', () => {
    expect(show('default', allowed)).toMatchObject({
      cabin: '经济舱8.5折+公务舱全价',
      details: [],
      seats: '余票9张',
    });
    expect(show('en', allowed).details).toEqual(['Y+B/经济舱8.5折+公务舱全价', '20KG']);
    expect(show('qlv', allowed).details).toEqual(['Y+B/超值经济8.5折+公务舱全价', '20KG']);
    expect(show('chooser', allowed)).toMatchObject({
      cabin: '经济舱 5折',
      seats: '余票：9\u00a0张',
    });
    expect([10, 0, undefined].map((Count) => show('qlv', allowed, {}, { Count }).seats)).toEqual([
      '',
      '',
      '',
    ]);
  });

  it('marks agreed fares for everybody, company fares for agents', () => {
    expect(show('default', allowed).marks).toBe('协');
    expect(show('default', allowed, { isAgent: true }).marks).toBe('协政');
    expect(show('chooser', allowed, {}, { FareType: 1 }).marks).toBe('');
    expect(show('personQlv', allowed).marks).toBe('集团协议');
    expect(show('person', allowed, {}, { IsAgreement: false }).marks).toBe('');
  });

  it.each([
    ['default', {}, '改签费', '680.1'],
    ['default', { SalesPrice: 0 }, '改签费', 0],
    ['qlv', {}, '改签费', 730.3],
    ['qlv', { SalesPrice: '0', Tax: 0 }, '改签费', undefined],
    ['personQlv', {}, '改签费', 730.3],
    ['en', {}, '', '680.1'],
  ] as const)('%s: the fee of a change, given %o', (look, own, label, price) => {
    const view = show(look, allowed, { isExchange: true }, own);
    expect(view).toMatchObject({ label, price });
    const taxes = [
      { name: '机建', amount: 50 },
      { name: '', amount: '0' },
      { name: '改签手续费', amount: 0 },
    ];
    expect(view.taxes).toEqual(look === 'en' ? [] : taxes);
  });

  it.each([
    ['default', broken, []],
    ['en', broken, ['折扣过高', '提示：(须说明)']],
    ['qlv', allowed, ['提示：(可预订)']],
    ['qlv', { ...allowed, Rules: undefined }, []],
    ['qlv', { ...allowed, color: 'secondary' }, []],
    ['chooser', broken, ['折扣过高']],
  ] as const)('%s: what is said below %o', (look, row, remarks) =>
    expect(show(look, row as FlightPolicy).remarks).toEqual(remarks),
  );
});
