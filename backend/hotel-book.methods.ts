import { type Call, type Methods, Refusal } from './methods.ts';
import { addOrder, ordersOf } from './orders.ts';

interface RoomPlan {
  Key?: string;
  PaymentType: number;
  TotalAmount: number | string;
  BeginDate: string;
  EndDate: string;
  Breakfast?: number;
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
const feeOf = ({ AgentId }: Booking) => (AgentId === '2002' ? 15 : '10');
const points = 20;

const planOf = ({ Passengers = [] }: Booking): RoomPlan => {
  const plan = Passengers[0]?.RoomPlan;
  if (!plan?.Key) throw new Refusal('所选房型已售完，请重新选择');
  return plan;
};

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
  const { RoomCount = 1, CustomerName = '', CheckinTime = '', OrderCard } = guests;
  if (CustomerName.split(',').filter(Boolean).length < RoomCount)
    throw new Refusal('请填写每间房的入住人');
  const isPaidThere = plan.PaymentType === paidThere;
  if (isPaidThere && isLate(plan, CheckinTime) && !OrderCard?.Number)
    throw new Refusal('该时段到店需要信用卡担保');

  const { Hotel, Name: RoomName } = plan.Room ?? {};
  const { account } = call;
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
        Id: `${Date.now()}`,
        Key: 'hotel-0',
        Type: 1,
        Status: 1,
        StatusName: '等待确认',
        HotelName: Hotel?.Name,
        HotelAddress: Hotel?.Address,
        HotelContact: Hotel?.Phone,
        RoomName,
        Breakfast: plan.Breakfast,
        BeginDate: plan.BeginDate,
        EndDate: plan.EndDate,
        PaymentType: plan.PaymentType,
        RuleDescription: plan.RoomPlanRules?.map(({ Description }) => Description).join(''),
        CustomerName: CustomerName.replaceAll(',', '|'),
        CheckinTime,
        Passenger,
      },
    ],
  });
  return { TradeNo, IsCheckPay: !isPaidThere, Message: '' };
}

export const methods: Methods = {
  'TmcTouristBookUrl-Hotel-Initialize': publicForm,
  'TmcTouristBookUrl-Hotel-Book': publicOrder,
  'TmcTouristBookUrl-Hotel-CheckPay': ({ OrderId }: { OrderId: string }, call) => {
    if (!ordersOf(call).some(({ Id }) => Id === OrderId)) throw new Refusal('订单不存在');
  },
};
