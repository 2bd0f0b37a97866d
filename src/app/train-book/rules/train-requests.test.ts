import { describe, expect, it } from 'vitest';
import type { OrderForm } from '~/booking/company/booked-product';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { add } from '~/core/helper/money';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { changeFees, priceLines } from './train-price';
import { initializeDto, orderRequest } from './train-requests';

const entry = (id: string, change: object = {}, letter = ''): PassengerBookInfo =>
  ({
    id,
    passenger: { AccountId: id },
    credential: { Number: id },
    bookInfo: {
      trainEntity: { TrainCode: 'G1', BookSeatLocation: letter },
      trainPolicy: { Rules: ['限二等座'] },
      selectedSeat: { SeatType: '11', SalesPrice: '553.5', TicketPrice: 500 },
    },
    ...change,
  }) as unknown as PassengerBookInfo;
const insurances = [
  { insuranceResult: { Id: '1', Name: '意外险', Price: '3.5' }, disabled: false },
];
const row = (modal: PassengerBookInfo, chosen?: string) =>
  ({ modal, insuranceProducts: insurances, selectedInsuranceProductId: chosen }) as never;
const total = (modal: PassengerBookInfo, chosen?: string) =>
  add(...priceLines(row(modal, chosen)).map(({ amount }) => amount));
const change = { exchangeInfo: { ticket: { TicketPrice: '600', Passenger: { Mobile: '139' } } } };

describe('train booking requests', () => {
  const form = {
    rows: [
      { row: row(entry('a', {}, 'F'), '1'), passenger: { Mobile: '138' } },
      { row: row(entry('b')), passenger: { Mobile: '137' } },
      { row: row(entry('c', change)), passenger: { Mobile: '' } },
    ],
    contacts: [],
    isSaved: false,
  } as unknown as OrderForm<PassengerBookInfo>;

  it.each([
    [true, ['1F', '2A', '3A']],
    [false, ['1F', '', '']],
  ])('name the seats, also at a second try (%s)', (givesSeats, seats) => {
    orderRequest(form, { givesSeats });
    const { Passengers } = orderRequest(form, { givesSeats });
    expect(Passengers!.map(({ Train }) => Train!.BookSeatLocation)).toEqual(seats);
    expect(Passengers!.map(({ Mobile }) => Mobile)).toEqual(['138', '137', '139']);
    expect(Passengers![0]).toMatchObject({
      IllegalPolicy: '限二等座',
      InsuranceProducts: [],
      Train: { BookSeatType: 11, InsuranceProducts: [{ Id: '1' }] },
    });
    expect(Passengers![1]!.Train).toMatchObject({ InsuranceProducts: [] });
  });

  it('seat no two travellers of a train in one place', () => {
    const rows = ['', 'A', 'F', 'F'].map((letter, i) => ({
      row: row(entry(String(i), {}, letter)),
      passenger: {},
    }));
    const { Passengers } = orderRequest({ ...form, rows }, { givesSeats: true });
    expect(Passengers!.map(({ Train }) => Train!.BookSeatLocation)).toEqual([
      '2A',
      '1A',
      '1F',
      '2F',
    ]);
  });

  it('give berths no letter', () => {
    const sleeper = entry('a', {}, 'F');
    sleeper.bookInfo!.selectedSeat.SeatType = '5';
    const rows = [{ row: row(sleeper), passenger: {} }];
    const { Passengers } = orderRequest({ ...form, rows }, { givesSeats: true });
    expect(Passengers![0]!.Train!.BookSeatLocation).toBe('');
  });

  it('leave the booking as it is', () => {
    const traveller = entry('a');
    const { Passengers } = initializeDto([traveller], { TicketId: '7' });
    expect(Passengers![0]).toMatchObject({
      ClientId: 'a',
      Credentials: { Account: { Id: 'a' } },
      Train: { BookSeatType: 11 },
    });
    expect(Object.values((Passengers![0]!.Train as { Rules?: object }).Rules!)).toEqual([
      '限二等座',
    ]);
    expect(traveller).toEqual(entry('a'));
  });
});

describe('the price of a train booking', () => {
  it('is the one that is charged, with the insurance', () => {
    expect(total(entry('a'))).toBe(553.5);
    expect(total(entry('a'), '1')).toBe(557);
  });

  it('of a change pays the old ticket back and insures nobody', () =>
    expect(total(entry('a', change), '1')).toBe(-46.5));

  it.each([
    ['the company’s fee for changes', '8', { a: 5, b: '5' }, { a: 8 }],
    ['the usual fees without one', '0', { a: 5 }, { a: 5 }],
    ['none where there are none', 8, { a: 0 }, { a: 0 }],
  ])('of a change has %s', (_, TrainExchangeOnlineFee, ServiceFees, fees) =>
    expect(
      changeFees({
        Tmc: { TrainExchangeOnlineFee },
        ServiceFees,
      } as unknown as InitializeBookReply),
    ).toEqual(fees),
  );
});
