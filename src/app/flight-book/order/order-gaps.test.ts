import { describe, expect, it } from 'vitest';
import type { InitializeBookReply } from '~/core/company/book-reply';
import type { PassengerDto } from '~/core/records/booking';
import { CredentialsType } from '~/core/records/enums';
import { OrderTravelPayType, OrderTravelType } from '~/core/records/order-enums';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { flightProfile } from '~/booking/form/booking-profile';
import type { CombindInfo } from '~/booking/form/combind-info';
import { newRow } from '~/booking/form/rules/new-row';
import { asksReason } from '~/booking/form/rules/policy-breaks';
import type { OrderRow as AnyRow } from '~/booking/company/booked-product';
import { contactGap, firstGap, gapText, repeatedMobile } from '~/booking/company/order-gaps';
import { FlightProduct } from '~/flight-book/flight-product';
import { orderRequest } from './order-request';

const document = {
  Type: CredentialsType.IdCard,
  Number: '3101',
  HideNumber: '3**1',
  Name: '李雨桐',
};
const segment = { Number: 'MU1', TakeoffTime: '', FromCityName: '上海' } as FlightSegment;
const fare = { Id: 'f', Key: 'k', CabinCodes: { MU1: 'Y' }, SalesPrice: 500 };

const entry = (change: Partial<PassengerBookInfo> = {}): PassengerBookInfo => ({
  id: 'e1',
  passenger: { AccountId: '7', Mobile: '138' },
  credential: document,
  bookInfo: { id: 'b', flightSegments: [segment], flightPolicy: policy() },
  ...change,
});
const policy = (...Rules: string[]): FlightPolicy => ({ Id: 'f', Cabin: fare, Rules });
const breaking = {
  bookInfo: { id: 'b', flightSegments: [segment], flightPolicy: policy('超标') },
};

const reply = { Tmc: {}, Staffs: [], Insurances: {}, ServiceFees: {}, ExpenseTypes: [] };
const rowOf = (
  one: PassengerBookInfo,
  change: Partial<CombindInfo<PassengerBookInfo>> = {},
  passenger: PassengerDto = {},
): OrderRow => {
  const source = { profile: flightProfile, entries: [one], isSelf: true, hasTravelForms: false };
  const row = newRow(one, { ...source, reply: reply as unknown as InitializeBookReply });
  return {
    row: { ...row, isShowGroupedInfo: true, ...change },
    passenger: {
      ClientId: one.passenger.AccountId,
      Credentials: document,
      Mobile: '138',
      TravelType: OrderTravelType.Business,
      ...passenger,
    },
  };
};

type OrderRow = AnyRow<PassengerBookInfo>;
const context = {
  product: {
    profile: flightProfile,
    gap: FlightProduct.prototype.gap,
  },
  tmc: { IsNeedIllegalReason: true },
  payType: OrderTravelPayType.Company,
  hasPayTypes: true,
  requiredTip: '必填',
  isReasonDue: ({ modal }: CombindInfo<PassengerBookInfo>) => asksReason(modal, flightProfile),
};
const number = (value = '') =>
  [
    { label: '项目编号', key: 'p', required: true, value },
  ] as unknown as CombindInfo['tmcOutNumberInfos'];
const told = (row: OrderRow, change: Partial<typeof context> = {}) => {
  const gap = firstGap([rowOf(entry()), row], { ...context, ...change });
  return gap && [gapText(gap), gap.kind === 'field' ? gap.marker?.attribute : undefined];
};
const lacks = (text: string) => `李雨桐 【3**1】 ${text} 信息不能为空`;

describe('what keeps an order from being sent', () => {
  const other = entry({ id: 'e2', passenger: { AccountId: '8' } });

  it.each<[string, OrderRow, [string, string?]]>([
    ['approver', rowOf(other, { isAllowSelectApprove: true }), [lacks('审批人'), 'approverid']],
    [
      'document type',
      rowOf(other, {}, { Credentials: { Number: '1' } }),
      [lacks('证件类型'), 'credentialcompid'],
    ],
    [
      'document',
      rowOf(other, { vmCredential: undefined }, { Credentials: { Type: 1 } }),
      ['请您先维护证件信息', 'credentialcompid'],
    ],
    ['reason', rowOf({ ...other, ...breaking }), [lacks('超标原因'), 'illegalReasonsid']],
    ['mobile', rowOf(other, {}, { Mobile: '' }), [lacks('手机号'), 'othermobileid']],
    [
      'number',
      rowOf(other, { tmcOutNumberInfos: number() }),
      [lacks('项目编号必填'), 'outnumberid'],
    ],
    ['purpose', rowOf(other, {}, { TravelType: undefined }), [lacks('出差类型'), undefined]],
    [
      'fare',
      rowOf({ ...other, bookInfo: { id: 'b', flightSegments: [segment] } }),
      ['您的停留时间过长，价格信息可能发生变动，请重新查询', undefined],
    ],
    [
      'price',
      rowOf({
        ...other,
        bookInfo: {
          id: 'b',
          flightSegments: [segment],
          flightPolicy: { ...policy(), Cabin: { ...fare, SalesPrice: undefined } },
        },
      }),
      ['您的停留时间过长，价格信息可能发生变动，请重新查询', undefined],
    ],
  ])('names the missing %s', (_, row, message) => expect(told(row)).toEqual(message));

  it.each<[string, OrderRow]>([
    [
      'an approver where approval is skipped',
      rowOf(other, { isAllowSelectApprove: true, isSkipApprove: true }),
    ],
    [
      'a reason or number of who is no staff',
      rowOf({ ...other, ...breaking, isNotWhitelist: true }, { tmcOutNumberInfos: number() }),
    ],
    ['a given reason', rowOf({ ...other, ...breaking }, {}, { IllegalReason: '客户变更' })],
    [
      'numbers that went with an earlier flight',
      rowOf(entry({ id: 'e3' }), { tmcOutNumberInfos: number() }),
    ],
  ])('does not ask for %s', (_, row) => expect(told(row)).toBeUndefined());

  it('does not insist on a reason where a ticket is changed', () => {
    const profile = { ...flightProfile, ticketOf: () => ({ Id: '1' }) };
    const product = { ...context.product, profile };
    expect(told(rowOf({ ...other, ...breaking }), { product })).toBeUndefined();
  });

  it('needs a way to pay, or says that there is none', () => {
    const payType = undefined as unknown as OrderTravelPayType;
    expect(told(rowOf(other), { payType })).toEqual([lacks('支付方式'), 'orderTravelPayTypeid']);
    expect(told(rowOf(other), { payType, hasPayTypes: false })![0]).toContain(
      '没有可选择的支付方式',
    );
  });

  it('tells two people with one mobile, not two flights of one', () => {
    const rows = [
      rowOf(entry()),
      rowOf(entry({ id: 'e3' })),
      rowOf(other, {}, { Mobile: '1,138' }),
    ];
    expect(repeatedMobile(rows[0]!, rows.slice(0, 2))).toBeUndefined();
    expect(repeatedMobile(rows[0]!, rows)).toMatchObject({
      text: '李雨桐与李雨桐手机号重复！',
      row: { id: 'e2' },
    });
    const outsider = (Id: string) =>
      rowOf(entry({ passenger: { Id, AccountId: '7', isNotWhiteList: true } }));
    expect(repeatedMobile(outsider('1'), [outsider('1'), outsider('2')])).toBeDefined();
  });

  it.each([
    [{ accountId: '' }, '第2个联系人信息不能为空'],
    [{ mobile: '', email: '' }, '第2个联系人信息Mobile不能为空'],
    [{ name: '' }, '第2个联系人信息Name不能为空'],
    [{ mobile: '' }, ''],
  ])('checks the contacts: %o', (change, message) => {
    const contact = { accountId: '1', name: '张', mobile: '138', email: 'a@b.cn' } as const;
    expect(contactGap([contact, { ...contact, ...change }])).toBe(message);
  });
});

describe('orderRequest', () => {
  const insured = {
    insuranceProducts: [
      { insuranceResult: { Id: '1', Name: '意外险', Price: 20 }, disabled: false },
    ],
    selectedInsuranceProductId: '1',
  };
  const form = { contacts: [], payType: OrderTravelPayType.Company, isSaved: false };

  it('gives travellers who share a fare insurances of their own', () => {
    const rows = [rowOf(entry(), insured), rowOf(entry({ id: 'e2' }))];
    const { Passengers } = orderRequest({ ...form, rows, isSelf: false, isOwnRoundTrip: false });
    expect(Passengers).toMatchObject([
      { FlightCabin: { Code: 'Y', InsuranceProducts: [{ Id: '1' }] }, InsuranceProducts: [] },
      { FlightCabin: { Code: 'Y', InsuranceProducts: [] } },
    ]);
    expect(fare).not.toHaveProperty('InsuranceProducts');
  });

  it('sends the legs of a connecting flight and the traveller’s policy', () => {
    const legs = [segment, { ...segment, Number: 'MU2' }];
    const connecting = { ...segment, IsTransfer: true, transferSegments: legs };
    const bookInfo = { id: 'b', flightSegments: [connecting], flightPolicy: policy('甲', '乙') };
    const Policy = { Id: 'p' };
    const rows = [rowOf(entry({ bookInfo, passenger: { AccountId: '7', Policy } }))];
    const { Passengers } = orderRequest({ ...form, rows, isSelf: false, isOwnRoundTrip: false });
    expect(Passengers).toMatchObject([
      {
        Policy,
        FlightSegments: [{ Number: 'MU1', CabinCode: 'Y' }, { Number: 'MU2' }],
        IllegalPolicy: '甲,乙',
      },
    ]);
  });

  it('repeats the numbers on the way back of who books for himself', () => {
    const OutNumbers = { 项目编号: 'X' };
    const rows = [rowOf(entry(), {}, { OutNumbers }), rowOf(entry({ id: 'e2' }))];
    const numbers = (isOwnRoundTrip: boolean) =>
      orderRequest({ ...form, rows, isSelf: false, isOwnRoundTrip }).Passengers!.map(
        (one) => one.OutNumbers,
      );
    expect(numbers(true)).toEqual([OutNumbers, OutNumbers]);
    expect(numbers(false)).toEqual([OutNumbers, undefined]);
  });
});
