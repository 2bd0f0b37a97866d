import { at, day } from '../dates.ts';
import type { Traveller } from '../orders.ts';
import type { Sample } from './sample.ts';

/** One for each button that a stay can have. */
export const hotels = (Passenger: Traveller): Sample[] =>
  [
    { isBtn: 1, btnValue: '取消' },
    { isBtn: 1, btnValue: '获取短信验证码' },
    { isBtn: 1, btnValue: '短信验证码校验' },
    { isBtn: 1, btnValue: '取消订单' },
    { isBtn: 0, btnValue: '已入住', SMSCodeVerifyResultDesc: '短信验证通过' },
  ].map((flags, i) => ({
    Type: 'Hotel',
    OrderHotels: [
      {
        Id: String(6_021_001 + i),
        Key: `hotel-${i}`,
        Status: 2,
        StatusName: '已确认',
        HotelName: ['北京国贸云栖酒店', '虹桥枢纽远舟酒店', '静安里行政公寓'][i % 3],
        HotelContact: '010-60000000',
        RoomName: ['高级大床房', '商务双床房'][i % 2],
        BeginDate: at(day(3 + i), '14:00'),
        EndDate: at(day(5 + i), '12:00'),
        PaymentType: 1,
        ConfirmNumber: `QR${30_500 + i}`,
        Passenger,
        flags,
      },
    ],
    lines: [
      [`hotel-${i}`, 'Hotel', '房费', 1376],
      [`hotel-${i}`, 'HotelOnlineFee', '服务费', 10],
    ],
  }));
