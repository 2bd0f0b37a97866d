import { expect, it } from 'vitest';
import { bookRequest } from './book-request';
import { type BerthWords, readTrains } from './train-reply';

const train = {
  StartTime: '2030-05-04T20:10:00',
  ArrivalTime: '2030-05-05T07:05:00',
  ArriveDays: '1',
  Seats: [
    { SeatTypeName: '硬卧上', SalesPrice: 99.5, Count: 0 },
    { SeatTypeName: '硬卧下', SalesPrice: '105.50', Count: '3' },
  ],
};

it.each<[BerthWords, string, string]>([
  ['kept', '硬卧上 硬卧下', '硬卧 硬卧'],
  ['dropped', '硬卧 硬卧', '硬卧 硬卧'],
])('berth words %s: shown as %s, booked as %s', (words, shown, booked) => {
  const [read] = readTrains([train], words);
  const names = (seats: { SeatTypeName?: string }[]) =>
    seats.map(({ SeatTypeName }) => SeatTypeName).join(' ');
  expect(names(read!.Seats)).toBe(shown);
  expect(read).toMatchObject({
    StartShortTime: '20:10',
    ArrivalShortTime: '07:05',
    AddOneDayTip: '+1天',
    isHasSeats: true,
  });
  const { Passengers } = bookRequest({ Passengers: [{ Train: read }] }, [], '客户H5');
  expect(names(Passengers![0]!.Train!.Seats!)).toBe(booked);
});

it('a class without name is left out, one without price is sold out', () => {
  const Seats = [
    { SalesPrice: 99, Count: 5 },
    { SeatTypeName: '二等座', SalesPrice: '0.00', Count: 5 },
  ];
  const [read] = readTrains([{ ...train, Seats }], 'kept');
  expect(read!.Seats).toMatchObject([{ SeatTypeName: '二等座', Count: 0 }]);
  expect(read!.isHasSeats).toBe(false);
});

it('an order is paid in one way; the form stays', () => {
  const form = {
    Passengers: [{ TravelPayType: 2 }, { TravelPayType: 1, OutNumbers: { 项目: 'x' } }],
  };
  expect(bookRequest(form, [], '客户H5')).toMatchObject({
    Channel: '客户H5',
    TravelPayType: 2,
    Passengers: [{ TravelPayType: 0 }, { TravelPayType: 0, OutNumbers: { 项目: 'x' } }],
  });
  expect(form.Passengers[0]!.TravelPayType).toBe(2);
});

it('trains without seats or days are no obstacle', () =>
  expect(readTrains([{}], 'kept')).toMatchObject([
    { Seats: [], AddOneDayTip: '', isHasSeats: false },
  ]));
