/*
 * Builds sample train orders for one traveller: an unpaid booking, a changed ticket, a ticket in
 * conflict, a return trip with insurance and a booking still under way. The local helpers derive
 * their keys from a bare ticket id, so an order's tickets, trips, price lines and insurances refer
 * to each other by matching strings alone. Travel dates are offsets passed to day(). The fare on a
 * ticket and the amount given to its price lines are written separately and must be kept equal by
 * hand.
 */
import { at, day } from '../dates.ts';
import type { Ticket, Traveller } from '../orders.ts';
import { stations } from '../places.ts';
import { canChange, issued, type Line, type Sample, unpaid } from './sample.ts';

/**
 * Matches the name exactly. A name that is not in stations gives undefined, so a misspelt one
 * leaves the trip without a code instead of failing.
 */
const codeOf = (station: string) => stations.find(({ Name }) => Name === station)?.Code;

export function trains(Passenger: Traveller): Sample[] {
  // Starts from the defaults in issued and applies change last, so change can override any field,
  // even with undefined, as the booking under way does to blank its seat. The spread is shallow:
  // flags given in change replace the whole object. The fare depends on the destination alone,
  // 39.5 to 苏州北 and 87.5 to anywhere else.
  const train = (
    id: string,
    [TrainCode, FromStationName, ToStationName, from, to]: string[],
    date: string,
    change: Partial<Ticket> = {},
  ): Ticket => ({
    ...issued,
    Id: id,
    Key: `ticket-${id}`,
    TicketNo: `E${id}88`,
    SeatType: 10,
    SeatTypeName: '二等座',
    TicketPrice: ToStationName === '苏州北' ? 39.5 : 87.5,
    Detail: '06车12F号',
    Explain: '开车前 8 天以上退票不收手续费，48 小时以上收取票价 5%。',
    Passenger,
    OrderTrainTrips: [
      {
        Key: `trip-${id}`,
        TrainCode,
        TrainNo: TrainCode,
        FromStationName,
        FromStationCode: codeOf(FromStationName),
        ToStationName,
        ToStationCode: codeOf(ToStationName),
        StartTime: at(date, from),
        ArrivalTime: at(date, to),
      },
    ],
    ...change,
  });
  // The price given here excludes the fixed service fee of 5, so 87.5 makes an order of 92.5.
  const lines = (id: string, price: number): Line[] => [
    [`ticket-${id}`, 'TrainTicket', '票价', price],
    [`ticket-${id}`, 'TrainTicketOnlineFee', '服务费', 5],
  ];
  // The id must be that of a ticket in the same order, because TravelKey and AdditionKey repeat
  // the keys train() builds from it.
  const insurance = (id: string, Name: string, Premium: number) => ({
    Id: `66${id}`,
    Key: `insurance-${id}`,
    TravelKey: `ticket-${id}`,
    AdditionKey: `trip-${id}`,
    Name,
    Status: 2,
    StatusName: '已投保',
    PolicyNo: `PA${id}`,
    Premium,
    Count: 1,
    InsuredAmount: 800_000,
    BookTime: at(day(-1), '10:05'),
    EffectiveDate: at(day(), '00:00'),
    ExpireDate: '1970-01-01T00:00:00',
    Detail: '<p>铁路意外伤害保额 80 万元，当次列车有效</p>',
  });
  // The order is fixed by the destructuring in train(): train, from, to, departure, arrival. Both
  // times fall on the same date, so a trip past midnight does not fit.
  const hangzhou = ['G7369', '上海虹桥', '杭州东', '21:24', '22:31'];
  const suzhou = ['G1367', '上海虹桥', '苏州北', '18:36', '19:00'];
  return [
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031001', hangzhou, day(2), {
          Status: 2,
          StatusName: '预订成功',
          flags: { isShow: true, IsAccessByIdCard: true, TicketEntrance: '12A' },
        }),
      ],
      lines: lines('8031001', 87.5),
      ...unpaid(),
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031002', suzhou, day(3), {
          Status: 11,
          StatusName: '已改签',
          flags: { isShow: false },
        }),
        train('8031003', suzhou, day(4), { flags: { ...canChange, OriginalTicketId: '8031002' } }),
      ],
      lines: lines('8031003', 39.5),
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031004', hangzhou, day(6), {
          Status: 16,
          StatusName: '异常',
          flags: {
            isShow: true,
            isShowCancelButton: true,
            CommandPrompt: '该乘客当天已有行程冲突的车票',
          },
        }),
      ],
      lines: lines('8031004', 87.5),
    },
    // There and back, each with an insurance of its own
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031005', hangzhou, day(), {
          flags: {
            ...canChange,
            IsAccessByIdCard: true,
            TicketEntrance: '8B',
            OriginalSeat: '一等座',
            SeatDiff: '-52.5',
            insuranceKeys: 'insurance-8031005',
            insuranceAmount: 20,
          },
        }),
        train('8031006', ['G7302', '杭州东', '上海虹桥', '07:10', '08:12'], day(9), {
          flags: { ...canChange, insuranceKeys: 'insurance-8031006', insuranceAmount: 5.5 },
        }),
      ],
      OrderInsurances: [
        insurance('8031005', '铁路意外险', 20),
        insurance('8031006', '铁路延误险', 5.5),
      ],
      lines: [
        ...lines('8031005', 87.5),
        ...lines('8031006', 87.5),
        ['insurance-8031005', 'Insurance', '铁路意外险', 20],
        ['insurance-8031006', 'Insurance', '铁路延误险', 5.5],
      ],
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031007', suzhou, day(10), {
          Status: 1,
          StatusName: '预订中',
          Detail: undefined,
          SeatType: undefined,
          flags: { isShow: true },
        }),
      ],
      lines: lines('8031007', 39.5),
      ...unpaid(),
    },
  ];
}
