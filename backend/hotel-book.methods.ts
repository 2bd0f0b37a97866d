import { type BookedPassenger, formOf, partsOf, showsFee } from './bookings.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { addOrder, ordersOf } from './orders.ts';

interface RoomPlan {
  Key?: string;
  PaymentType: number;
  TotalAmount: number | string;
  BeginDate: string;
  EndDate: string;
  /** Individuals send the number of breakfasts, companies the plan as it was offered. */
  Breakfast?: number;
  Variables?: string;
  RoomPlanRules?: { Description?: string }[];
  Room?: { Name?: string; Hotel?: { Name?: string; Address?: string; Phone?: string } };
}

interface Guests {
  ClientId: string;
  RoomPlan?: RoomPlan;
  RoomCount?: number;
  CheckinTime?: string;
  Mobile?: string;
  CustomerName?: string;
  OrderCard?: { Number?: string };
  Credentials?: { Name?: string; Number?: string; Type?: number };
}

interface Booking {
  AgentId?: string;
  Channel?: string;
  Passengers?: Guests[];
}

/** A room of a company's order: each guest has his own. */
type StaffGuest = BookedPassenger &
  Pick<Guests, 'RoomPlan' | 'CheckinTime' | 'OrderCard'> & {
    CustomerName?: string;
    ChildrenName?: string;
  };

interface CompanyBooking {
  AgentId?: string;
  TravelFormId?: string;
  TravelPayType?: number;
  Channel?: string;
  Linkmans?: object[];
  Passengers?: StaffGuest[];
}

const paidThere = 2;

/** The evening and night for which a room paid at the hotel is kept only against a card. */
const lateOf = ({ BeginDate }: RoomPlan) => {
  const date = BeginDate.slice(0, 10);
  const next = new Date(Date.parse(date) + 86_400_000).toISOString().slice(0, 10);
  return { GuaranteeStartTime: `${date} 18:00:00`, GuaranteeEndTime: `${next} 06:00:00` };
};

const isLate = (plan: RoomPlan, arrival: string): boolean => {
  const { GuaranteeStartTime, GuaranteeEndTime } = lateOf(plan);
  const time = Date.parse(arrival);
  return time >= Date.parse(GuaranteeStartTime) && time <= Date.parse(GuaranteeEndTime);
};

/** The second provider charges more. */
const feeOf = ({ AgentId }: { AgentId?: string }) => (AgentId === '2002' ? 15 : '10');
const points = 20;

const planOf = ({ Passengers = [] }: { Passengers?: { RoomPlan?: RoomPlan }[] }): RoomPlan => {
  const plan = Passengers[0]?.RoomPlan;
  if (!plan?.Key) throw new Refusal('所选房型已售完，请重新选择');
  return plan;
};

/** Who comes late to a room paid at the hotel leaves a card. */
function checkCard(plan: RoomPlan, { CheckinTime = '', OrderCard }: Partial<Guests>): void {
  const isDue = plan.PaymentType === paidThere && isLate(plan, CheckinTime);
  if (isDue && !OrderCard?.Number) throw new Refusal('该时段到店需要信用卡担保');
}

const breakfastsOf = ({ Breakfast, Variables = '{}' }: RoomPlan): number =>
  Breakfast || ['无早', '单早', '双早'].indexOf(JSON.parse(Variables).Breakfast || '无早');

/** A booked room as orders keep it. */
const roomOf = (plan: RoomPlan, i = 0) => ({
  Id: `${Date.now()}${i}`,
  Key: `hotel-${i}`,
  Type: 1,
  Status: 1,
  StatusName: '等待确认',
  HotelName: plan.Room?.Hotel?.Name,
  HotelAddress: plan.Room?.Hotel?.Address,
  HotelContact: plan.Room?.Hotel?.Phone,
  RoomName: plan.Room?.Name,
  Breakfast: breakfastsOf(plan),
  BeginDate: plan.BeginDate,
  EndDate: plan.EndDate,
  PaymentType: plan.PaymentType,
  RuleDescription: plan.RoomPlanRules?.map(({ Description }) => Description).join(''),
});

/** What an individual's form is filled with. Rooms paid at the hotel come from one provider only. */
function publicForm(booking: Booking, { account }: Call) {
  const plan = planOf(booking);
  const isPaidThere = plan.PaymentType === paidThere;
  const providers = [
    { Id: '2001', Name: '华途商旅服务有限公司' },
    { Id: '2002', Name: '华途商旅华南服务中心' },
  ];
  return {
    RoomPlans: booking.Passengers!.map(({ ClientId }) => ({
      PassengerClientId: ClientId,
      ...(isPaidThere && lateOf(plan)),
    })),
    Linkman: { Name: account.RealName, Mobile: account.Mobile },
    ServiceFee: feeOf(booking),
    IntegralDeduct: isPaidThere ? 0 : points,
    TmcServices: isPaidThere ? providers.slice(0, 1) : providers,
  };
}

function publicOrder(booking: Booking, call: Call) {
  const plan = planOf(booking);
  const [guests] = booking.Passengers!;
  const { RoomCount = 1, CustomerName = '', CheckinTime } = guests;
  if (CustomerName.split(',').filter(Boolean).length < RoomCount)
    throw new Refusal('请填写每间房的入住人');
  const isPaidThere = plan.PaymentType === paidThere;
  checkCard(plan, guests);

  const { account } = call;
  const room = roomOf(plan);
  const isCancelledFree = room.RuleDescription?.includes('免费取消');
  const Passenger = {
    ...guests.Credentials,
    Id: '1',
    Name: CustomerName.split(',')[0],
    Mobile: guests.Mobile,
  };
  const OrderItems = [
    { Tag: 'Hotel', Name: '房费', Amount: Number(plan.TotalAmount) * RoomCount },
    { Tag: 'HotelOnlineFee', Name: '服务费', Amount: Number(feeOf(booking)) },
    ...(isPaidThere ? [] : [{ Tag: 'Hotel', Name: '积分抵扣', Amount: -points }]),
  ].map((item) => ({ ...item, Key: 'hotel-0' }));
  const TotalAmount = OrderItems.reduce((sum, { Amount }) => sum + Amount, 0);
  const { Id: TradeNo } = addOrder(call, {
    Type: 'Hotel',
    Status: isPaidThere ? '已预订' : '等待支付',
    StatusName: isPaidThere ? '已预订' : '等待支付',
    TravelPayType: 2,
    Channel: booking.Channel,
    TotalAmount,
    PayAmount: isPaidThere ? TotalAmount : 0,
    OrderItems,
    OrderPassengers: [Passenger],
    OrderLinkmans: [{ Name: account.RealName, Mobile: guests.Mobile }],
    OrderHotels: [
      {
        ...room,
        ...(isCancelledFree && { flags: { isBtn: 1, btnValue: '取消订单' } }),
        CustomerName: CustomerName.replaceAll(',', '|'),
        CheckinTime,
        Passenger,
      },
    ],
  });
  return { TradeNo, IsCheckPay: !isPaidThere, Message: '' };
}

/** What a company's form is filled with. Rooms paid at the hotel may want a card. */
function companyForm(booking: CompanyBooking, call: Call, type = 'Hotel') {
  planOf(booking);
  const form = formOf(booking, call, { type, fee: feeOf(booking), insurances: [] });
  return {
    ...form,
    PayTypes: { 1: '公付', 2: '个付', 4: '实时扣款' },
    IllegalReasons: ['协议酒店已满房', '客户指定酒店', '会议统一安排'],
    RoomPlans: booking.Passengers!.map(({ ClientId, RoomPlan }) => ({
      PassengerClientId: ClientId,
      ...(RoomPlan?.PaymentType === paidThere && lateOf(RoomPlan)),
    })),
  };
}

/** Who books against a policy needs an approver's word first. */
function companyOrder(booking: CompanyBooking, call: Call, isAbroad = false) {
  const { Passengers = [], TravelPayType = 1 } = booking;
  const isPaidThere = planOf(booking).PaymentType === paidThere;
  const parts = partsOf(booking);
  const OrderItems = Passengers.flatMap((guest, i) => {
    const plan = planOf({ Passengers: [guest] });
    checkCard(plan, guest);
    const Key = `hotel-${i}`;
    const fee = { Key, Tag: 'HotelOnlineFee', Name: '服务费', Amount: Number(feeOf(booking)) };
    return [
      { Key, Tag: 'Hotel', Name: '房费', Amount: Number(plan.TotalAmount) },
      ...(showsFee(TravelPayType, call) ? [fee] : []),
    ];
  });
  const TotalAmount = OrderItems.reduce((sum, { Amount }) => sum + Amount, 0);
  const HasTasks = Passengers.some(({ IllegalPolicy }) => IllegalPolicy);
  const isPaid = TravelPayType === 1 || isPaidThere;
  const { Id: TradeNo } = addOrder(call, {
    ...parts,
    Type: 'Hotel',
    TotalAmount,
    PayAmount: isPaid ? TotalAmount : 0,
    OrderItems,
    OrderTravels: parts.OrderTravels.map((one, i) => ({ ...one, Key: `hotel-${i}` })),
    OrderHotels: Passengers.map(({ RoomPlan, CustomerName, ChildrenName, CheckinTime }, i) => ({
      ...roomOf(RoomPlan!, i),
      ...(isAbroad && { Type: 2 }),
      CustomerName: CustomerName || parts.OrderPassengers[i].Name,
      ChildrenName,
      CheckinTime,
      Passenger: parts.OrderPassengers[i],
    })),
    ...(isPaid && { Status: '已预订', StatusName: '已预订' }),
    ...(HasTasks && { Status: '审批处理', StatusName: '等待处理', PayAmount: 0 }),
  });
  return { TradeNo, HasTasks, IsCheckPay: !HasTasks && !isPaid, Message: '' };
}

export const methods: Methods = {
  'TmcApiBookUrl-Hotel-Initialize': (booking: CompanyBooking, call) => companyForm(booking, call),
  'TmcApiBookUrl-Hotel-Book': (booking: CompanyBooking, call) => companyOrder(booking, call),

  'TmcApiBookUrl-InternationalHotel-Initialize': (booking: CompanyBooking, call) =>
    companyForm(booking, call, 'InternationalHotel'),
  'TmcApiBookUrl-InternationalHotel-Book': (booking: CompanyBooking, call) =>
    companyOrder(booking, call, true),

  'TmcTouristBookUrl-Hotel-Initialize': publicForm,
  'TmcTouristBookUrl-Hotel-Book': publicOrder,
  'TmcTouristBookUrl-Hotel-CheckPay': ({ OrderId }: { OrderId: string }, call) => {
    if (!ordersOf(call).some(({ Id }) => Id === OrderId)) throw new Refusal('订单不存在');
  },
};
