import { at, day } from '../dates.ts';
import type { Ticket, Traveller } from '../orders.ts';
import { stations } from '../places.ts';
import { canChange, issued, type Line, type Sample, unpaid } from './sample.ts';

const codeOf = (station: string) => stations.find(({ Name }) => Name === station)?.Code;

export function trains(Passenger: Traveller): Sample[] {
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
    Detail: '06车12F号',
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
  const lines = (id: string, price: number): Line[] => [
    [`ticket-${id}`, 'TrainTicket', '票价', price],
    [`ticket-${id}`, 'TrainTicketOnlineFee', '服务费', 5],
  ];
  const hangzhou = ['G7369', '上海虹桥', '杭州东', '21:24', '22:31'];
  const suzhou = ['G1367', '上海虹桥', '苏州北', '18:36', '19:00'];
  return [
    {
      Type: 'Train',
      OrderTrainTickets: [train('8031001', hangzhou, day(2), { Status: 2, StatusName: '已占座' })],
      lines: lines('8031001', 87.5),
      ...unpaid(),
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031002', suzhou, day(4), {
          Status: 11,
          StatusName: '已改签',
          flags: { isShow: false },
        }),
        train('8031003', suzhou, day(5), { flags: { ...canChange, OriginalTicketId: '8031002' } }),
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
  ];
}
