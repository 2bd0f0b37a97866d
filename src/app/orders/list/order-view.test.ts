import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { OrderEntity, OrderFlightTicketEntity } from '~/core/records/orders';
import { orderView } from './order-view';

const context = { weekday: () => '周五' };
const view = (order: OrderEntity) => orderView(order, context);
const json = JSON.stringify;

describe('orderView', () => {
  beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 4, 1, 12) }));
  afterEach(() => void vi.useRealTimers());

  it('shows the flight tickets that count, with their own insurance', () => {
    const trip = (Key: string, TakeoffTime: string) => ({ Key, TakeoffTime });
    const ticket = (Id: string, change: OrderFlightTicketEntity = {}): OrderFlightTicketEntity => ({
      Id,
      Key: Id,
      Passenger: { Id: 'p' },
      OrderFlightTrips: [trip(`${Id}-2`, '2026-05-02T00:00:00'), trip(Id, '2026-05-01T23:59:00')],
      ...change,
    });
    const order: OrderEntity = {
      OrderPassengers: [{ Id: 'p', Name: '李雨桐' }],
      OrderFlightTickets: [
        ticket('scrapped', { Variables: json({ IsScrap: true }) }),
        ticket('changed', { Status: 11 }),
        ticket('new', { TicketType: 3, Variables: json({ isShowExchangeButton: true }) }),
      ],
      OrderInsurances: [
        { Key: 'a', AdditionKey: 'new' },
        { Key: 'b', AdditionKey: 'new-2' },
        { Key: 'c', AdditionKey: 'changed' },
      ],
      OrderItems: [
        { Key: 'a', Amount: '20.1' },
        { Key: 'b', Amount: 20.2 },
        { Key: 'c', Amount: 7 },
        { Key: 'new', Amount: 900 },
        { Key: 'new', Tag: 'FlightTicketOnlineFee', Amount: 10 },
      ],
    };
    const before = json(order);
    expect(view(order).flights).toMatchObject([
      {
        id: 'new',
        isGroup: true,
        canExchange: true,
        canRefund: false,
        insurance: 40.3,
        isEnded: false,
        trips: [
          { date: '2026-05-01', time: '23:59', passenger: '李雨桐' },
          { date: '2026-05-02', time: '00:00', weekday: '周五' },
        ],
      },
    ]);
    expect(json(order)).toBe(before);
    const changed = { OrderFlightTickets: [ticket('changed', { Status: 11 })] };
    expect(view(changed).flights.map(({ isEnded }) => isEnded)).toEqual([true]);
  });

  it('tells travellers of one name apart by their documents', () => {
    const passengers = [
      { Id: 'a', Name: '张伟', HideCredentialsNumber: '3101****4026' },
      { Id: 'b', Name: '张伟', HideCredentialsNumber: '1101****0021' },
      { Id: 'c', Name: '李雨桐', HideCredentialsNumber: '4401****0045' },
    ];
    const order: OrderEntity = {
      OrderPassengers: passengers,
      OrderFlightTickets: passengers.map(({ Id }) => ({
        Id,
        Passenger: { Id },
        OrderFlightTrips: [{}],
      })),
    };
    const { flights } = view(order);
    expect(flights.map(({ passenger }) => passenger)).toEqual([
      '张伟 3101****4026',
      '张伟 1101****0021',
      '李雨桐',
    ]);
    expect(flights[2]!.traveller).toBe('李雨桐 4401****0045');
  });

  it('shows only the train tickets that the server marks, and counts nights', () => {
    const { trains, hotels } = view({
      OrderTrainTickets: [{ Id: '1' }, { Id: '2', Variables: json({ isShow: true }) }],
      OrderHotels: [
        {
          BeginDate: '2024-05-01T14:00:00',
          EndDate: '2024-05-03T12:00:00',
          Variables: json({ isBtn: '0', btnValue: '已入住' }),
        },
        { Variables: '{"isBtn": 1' },
      ],
    });
    expect(trains.map(({ id }) => id)).toEqual(['2']);
    expect(hotels).toMatchObject([
      { from: '2024-05-01', to: '2024-05-03', nights: 2, isButton: false, action: '已入住' },
      { nights: 0, isButton: undefined },
    ]);
  });

  it.each([
    [{ Status: '审批处理', Variables: json({ isPay: true }) }, { isPay: false }],
    [{ Status: '等待支付', Variables: json({ isPay: true }) }, { isPay: true }],
    [
      { Variables: '{"isPay": tru', InsertTime: '1970-01-01' },
      { isPay: false, orderedAt: '' },
    ],
    [{ InsertTime: '2024-05-01T08:30:59' }, { orderedAt: '2024-05-01 08:30' }],
    [{ OrderRentalCars: [] }, { isRental: false }],
    [{ Type: 'RentalCar', OrderRentalCars: [] }, { isRental: true }],
    [{ OrderProducts: [] }, { product: undefined, isHeadOnly: true }],
    [{ Type: 'Flight' }, { hasFlights: true, isHeadOnly: false }],
    [
      { Type: 'Train', OrderTrainTickets: [] },
      { hasTrains: true, isHeadOnly: false },
    ],
    [{ Type: 'Hotel', OrderHotels: [{}] }, { isHeadOnly: false }],
    [
      {
        TotalAmount: 270,
        OrderCars: [{ Key: 'a', FromTime: '2024-05-01T10:40:00' }, { Key: 'b' }],
        OrderItems: [
          { Key: 'b', Amount: 132 },
          { Key: 'a', Amount: 128 },
          { Key: 'a', Amount: '10' },
        ],
      },
      { cars: [{ amount: 138, startsAt: '2024-05-01 10:40' }, { amount: 132 }] },
    ],
  ])('reads %o', (order, expected) => expect(view(order)).toMatchObject(expected));
});
