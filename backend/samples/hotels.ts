/*
 * Builds the sample hotel orders of one traveller from stay(), which supplies a complete booking
 * that each sample alters. Lines belong to a stay through the key hotel- plus its Id. In the order
 * of two rooms the second is cancelled, so its 594 is taken back by a line of -594 and the total
 * is 1188 + 10 = 1198. Guests are joined with | in that order and with a comma in the one abroad.
 */
import { at, day } from '../dates.ts';
import type { Ticket, Traveller } from '../orders.ts';
import type { Sample } from './sample.ts';

/**
 * The change is spread last and wins over each default. Without one the stay runs from 14:00 in
 * three days to 12:00 in five, in the passenger's name.
 */
const stay = (id: number, Passenger: Traveller, change: Partial<Ticket> = {}): Ticket => ({
  Id: String(id),
  Key: `hotel-${id}`,
  Type: 1,
  Status: 2,
  StatusName: '已确认',
  HotelName: '北京国贸云栖酒店',
  HotelAddress: '朝阳区建国门外大街 1 号，近地铁国贸站',
  HotelContact: '010-60000000',
  RoomName: '高级大床房',
  Breakfast: 2,
  BeginDate: at(day(3), '14:00'),
  EndDate: at(day(5), '12:00'),
  PaymentType: 1,
  ConfirmNumber: `QR${id}`,
  RuleDescription: '入住当日 18:00 前可免费取消，逾期取消或未入住将收取首晚房费。不可变更入住人。',
  HotelInvoice: '增值税专用发票',
  CustomerName: Passenger.Name,
  Passenger,
  ...change,
});

/** One for each button that a stay can have, then two rooms in one order and a stay abroad. */
export const hotels = (Passenger: Traveller): Sample[] => [
  ...[
    { isBtn: 1, btnValue: '取消' },
    { isBtn: 1, btnValue: '获取短信验证码' },
    { isBtn: 1, btnValue: '短信验证码校验' },
    { isBtn: 1, btnValue: '取消订单' },
    { isBtn: 0, btnValue: '已入住', SMSCodeVerifyResultDesc: '短信验证通过' },
  ].map((flags, i): Sample => {
    // Ids run from 6021001 to 6021005, below those of the later orders, which start at 6021011.
    // The first stay lasts from day 1 to day 4; for the others i shifts a stay of two nights, so i
    // = 1 gives day 4 to day 6.
    const id = 6_021_001 + i;
    // Hotel names repeat after three and room names after two, so the five orders all differ in
    // their pair. Each total is 1376 + 10 = 1386.
    return {
      Type: 'Hotel',
      OrderHotels: [
        stay(id, Passenger, {
          HotelName: ['北京国贸云栖酒店', '虹桥枢纽远舟酒店', '静安里行政公寓'][i % 3],
          RoomName: ['高级大床房', '商务双床房'][i % 2],
          BeginDate: at(day(i ? 3 + i : 1), '14:00'), // the first stands among the trips
          EndDate: at(day(i ? 5 + i : 4), '12:00'),
          flags,
        }),
      ],
      lines: [
        [`hotel-${id}`, 'Hotel', '房费', 1376],
        [`hotel-${id}`, 'HotelOnlineFee', '服务费', 10],
      ],
    };
  }),
  {
    Type: 'Hotel',
    OrderHotels: [
      stay(6_021_011, Passenger, {
        Breakfast: 0,
        BeginDate: at(day(-6), '14:00'),
        EndDate: at(day(-4), '12:00'),
        CheckinTime: at(day(-6), '21:40'),
        CheckoutTime: at(day(-4), '08:05'),
        CustomerName: `${Passenger.Name}|陈立群`,
        flags: { ExceptionMessage: '酒店确认延迟' },
      }),
      stay(6_021_012, Passenger, {
        RoomName: '商务双床房',
        StatusName: '已退订',
        PaymentType: 2,
        BeginDate: at(day(-6), '14:00'),
        EndDate: at(day(-5), '12:00'),
      }),
    ],
    flags: { SelfPayAmount: 120 },
    lines: [
      ['hotel-6021011', 'Hotel', '房费', 1188],
      ['hotel-6021011', 'HotelOnlineFee', '服务费', 10],
      ['hotel-6021012', 'Hotel', '房费', 594],
      ['hotel-6021012', 'Hotel', '房费', -594],
    ],
  },
  {
    Type: 'Hotel',
    OrderHotels: [
      stay(6_021_021, Passenger, {
        Type: 2,
        HotelName: 'Hôtel du Quai',
        HotelAddress: '12 Quai Saint-Michel, Paris',
        HotelContact: '+33 1 00 00 00 00',
        RoomName: 'Chambre double',
        BeginDate: at(day(15), '15:00'),
        EndDate: at(day(18), '11:00'),
        CustomerName: 'LI/YUTONG,CHEN/LIQUN',
        ChildrenName: 'CHEN,XIAO',
        TotalSalesAmount: 3260,
      }),
    ],
    lines: [['hotel-6021021', 'Hotel', '房费', 3260]],
  },
];
