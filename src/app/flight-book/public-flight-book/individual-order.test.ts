import { describe, expect, it } from 'vitest';
import type { IndividualForm } from '~/booking/individual/individual-product';
import { ticketChange } from '~/booking/individual/ticket-change';
import { CredentialsType } from '~/core/records/enums';
import type { FlightExchangeInfo } from '~/core/records/flights';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { noticeRules } from '../rules/notice-rules';
import { individualOrder } from './individual-order';

const flight = (Number: string, change: Partial<FlightSegment> = {}) =>
  ({ Number, ...change }) as FlightSegment;
const leg = (id: string, segment: FlightSegment): PassengerBookInfo => ({
  id,
  passenger: {},
  credential: {},
  bookInfo: {
    id,
    flightSegments: [segment],
    flightPolicy: { Id: id, Cabin: { Id: id, Key: id } },
  },
});
const connecting = flight('CA1', {
  IsTransfer: true,
  transferSegments: [flight('CA1'), flight('CA2')],
});
const legs = [leg('out', connecting), leg('back', flight('MU9'))];
const insurance = { Id: '1', Name: '意外险', Price: 20 };
const form: IndividualForm = {
  travellers: [
    {
      Id: '1',
      CredentialsType: CredentialsType.IdCard,
      Number: '330106199003127748',
      Surname: '陈',
      Givenname: '立群',
      Mobile: '138',
    },
    { Id: '2', Gender: 'M', Number: 'E1', Surname: 'HAYES', Givenname: 'DANIEL' },
  ],
  contact: { Name: '林晓彤', Mobile: '13800000004', Email: '' },
  offers: { Insurances: [insurance] },
  insurance,
  AgentId: 'a',
};

describe('the order of an individual user', () => {
  it('names every traveller for each leg, with the flights and the insurance of that leg', () => {
    const { Passengers = [], ...order } = individualOrder(form, legs);
    expect(order).toEqual({ AgentId: 'a', Linkmans: [form.contact] });
    expect(
      Passengers.map(({ Credentials, FlightSegments, FlightCabin }) => [
        Credentials?.Number,
        Credentials?.Gender,
        (FlightSegments as FlightSegment[]).map(({ Number }) => Number).join(),
        FlightCabin,
      ]),
    ).toEqual([
      [
        '330106199003127748',
        'F',
        'CA1,CA2',
        { Id: 'out', Key: 'out', InsuranceProducts: [insurance] },
      ],
      [
        '330106199003127748',
        'F',
        'MU9',
        { Id: 'back', Key: 'back', InsuranceProducts: [insurance] },
      ],
      ['E1', 'M', 'CA1,CA2', { Id: 'out', Key: 'out', InsuranceProducts: [insurance] }],
      ['E1', 'M', 'MU9', { Id: 'back', Key: 'back', InsuranceProducts: [insurance] }],
    ]);
    const [uninsured] = individualOrder({ ...form, insurance: undefined }, legs).Passengers!;
    expect(uninsured!.FlightCabin).toMatchObject({ InsuranceProducts: [] });
  });

  it('names the ticket that it changes, in place of a contact', () => {
    const OrderNumbers = [
      { Tag: 'TmcOutNumber', Number: '6' },
      { Tag: 'TmcId', Number: '7' },
    ];
    const order = { OrderNumbers };
    const exchange = { order, ticket: { Id: 't' } } as FlightExchangeInfo;
    const { Passengers, ...rest } = individualOrder(form, legs, exchange);
    expect(rest).toEqual({ AgentId: 'a', TicketId: 't', TmcId: '7' });
    expect(Passengers).toHaveLength(4);
  });
});

describe('the change of a ticket', () => {
  const OrderPassengers = [
    { Id: '1', Name: '陈立群', CredentialsNumber: '33' },
    { Id: '2', Name: 'HAYES/DANIEL', CredentialsNumber: 'E1' },
    { Id: '3', Name: 'ZHANGSAN', CredentialsNumber: 'E2' },
  ];
  it.each([
    ['1', '陈', '立群', '33'],
    ['2', 'HAYES', 'DANIEL', 'E1'],
    ['3', 'ZHANGSAN', '', 'E2'],
  ])('takes its own passenger alone: %s', (Id, Surname, Givenname, Number) => {
    const order = { OrderPassengers, OrderLinkmans: [{ Name: '林晓彤', Mobile: '138' }] };
    const exchange = { order, ticket: { Passenger: { Id } } } as FlightExchangeInfo;
    expect(ticketChange(exchange)).toMatchObject({
      travellers: [{ Id, Surname, Givenname, Number }],
      contact: { Name: '林晓彤', Mobile: '138', Email: '' },
    });
    expect(ticketChange({ order } as FlightExchangeInfo).travellers).toHaveLength(3);
  });
});

describe('the purchase notes', () => {
  it('are those of each airline, then those for all; companies have them by title', () => {
    const common = { CommonRules: [{ 退改: 'c' }] };
    const ofAirline = { ...common, AirlineRules: { MU: [{ 行李: 'm' }, { 特殊旅客: 'n' }] } };
    expect(
      noticeRules([ofAirline, ofAirline])
        .map(({ src }) => src)
        .join(''),
    ).toBe('mnmnc');
    expect(noticeRules([common, undefined])).toEqual([{ key: '退改', src: 'c' }]);
    expect(noticeRules([{ 须知: 'a' }])).toEqual([{ key: '须知', src: 'a' }]);
    expect(noticeRules([undefined])).toEqual([]);
  });
});
