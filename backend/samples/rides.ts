import { at, day } from '../dates.ts';
import type { Traveller } from '../orders.ts';
import type { Sample } from './sample.ts';

export const rides = (Passenger: Traveller): Sample[] => [
  {
    Type: 'Car',
    OrderCars: [
      {
        Id: '5011001',
        Key: 'car-1',
        Status: 2,
        StatusName: '已完成',
        ActualFromAddress: '首都机场 T2 航站楼',
        ActualToAddress: '北京国贸云栖酒店',
        FromTime: at(day(-1), '10:40'),
        ArriveTime: at(day(-1), '11:32'),
        PersonPayAmount: 0,
        Passenger,
      },
    ],
    lines: [
      ['car-1', 'Car', '车费', 128.6],
      ['car-1', 'CarItem', '高速费', 10],
      ['car-1', 'CarOnlineFee', '服务费', 5],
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
