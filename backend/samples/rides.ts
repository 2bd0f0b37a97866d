/*
 * Builds three sample orders: one with two car rides, one for a rental car and one for a lounge
 * voucher. Times are counted from today, so the rides and the rental keep their distance to the
 * current day. Price lines name the ride or rental they belong to by its Key.
 */
import { at, day } from '../dates.ts';
import type { Traveller } from '../orders.ts';
import type { Sample } from './sample.ts';

/**
 * The lines of car-1 come to 128.6 + 10 + 5 = 143.6 and those of car-2 to 132. TotalCostAmount is
 * 270.6, the same sum without the service fee of 5, so it has to be adjusted by hand when a fare
 * changes.
 */
export const rides = (Passenger: Traveller): Sample[] => [
  {
    Type: 'Car',
    TotalCostAmount: 270.6,
    OrderCars: [
      {
        Id: '5011001',
        Key: 'car-1',
        Status: 2,
        StatusName: '已派单',
        ActualFromAddress: '首都机场 T2 航站楼',
        ActualToAddress: '北京国贸云栖酒店',
        FromTime: at(day(2), '10:40'),
        ArriveTime: at(day(2), '11:40'),
        PersonPayAmount: 0,
        Passenger,
      },
      {
        Id: '5011002',
        Key: 'car-2',
        Status: 2,
        StatusName: '已完成',
        ActualFromAddress: '北京国贸云栖酒店',
        ActualToAddress: '首都机场 T3 航站楼',
        FromTime: at(day(0), '15:10'),
        ArriveTime: at(day(0), '16:05'),
        PersonPayAmount: 12,
        Passenger,
        flags: { ExceptionMessage: '行程偏离路线' },
      },
    ],
    lines: [
      ['car-1', 'Car', '车费', 128.6],
      ['car-1', 'CarItem', '高速费', 10],
      ['car-1', 'CarOnlineFee', '服务费', 5],
      ['car-2', 'Car', '车费', 132],
    ],
  },
  {
    Type: 'RentalCar',
    OrderRentalCars: [
      {
        Id: '5012001',
        Key: 'rental-1',
        Status: 2,
        StatusName: '已确认',
        VehicleName: '大众朗逸 自动挡',
        TicketNo: 'ZC202612240017',
        VehicleSeat: '5座',
        TakeStore: '上海虹桥火车站店（申虹路 1500 号）',
        BackStore: '上海浦东机场店（迎宾大道 300 号）',
        TakeTime: at(day(3), '09:00'),
        BackTime: at(day(5), '18:00'),
        Passenger,
      },
    ],
    lines: [['rental-1', 'Car', '租车费', 436]],
  },
  {
    Type: 'Feature',
    OrderProducts: [{ Id: '1', Name: '机场贵宾厅 单次券' }],
    OrderDetails: [
      { Id: '1', Name: '使用说明', Content: '凭登机牌和订单号进入，限本人当日使用。' },
    ],
    lines: [['feature-1', 'Express', '贵宾厅', 158]],
  },
];
