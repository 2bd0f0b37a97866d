export const ticketWords = {
  train: '列车号',
  seat: '座位信息',
  originalSeat: '原坐席',
  entrance: '检票口',
  number: '票号',
  from: '出发站',
  to: '目的地',
  startTime: '发车时间',
  arrivalTime: '到达时间',
  notice: '异常通知',
  seatDifference: '席位置换差价',
};

export const insuranceWords = {
  trip: '行程',
  id: '保单号',
  status: '保单状态',
  bookedAt: '预订时间',
  from: '保单生效时间',
  until: '保单失效时间',
  name: '保险类型',
  policy: '保单号',
  number: '供应商订单号',
  count: '数量',
  premium: '保费',
  insured: '最大保额',
  detail: '',
};

export const contactWords = { name: '姓名', email: '邮箱', phone: '电话' };

export const orderWords = {
  id: '订单编号:',
  status: '订单状态:',
  payment: '付款方式:',
  orderedAt: '下单时间:',
  completedAt: '完成时间:',
  amount: '订单金额:',
};

export const en = {
  order: {
    id: 'Order No.:',
    statusEn: 'Order Status:',
    paymentEn: 'Payment method:',
    orderedAt: 'Order time:',
    completedAt: 'Completion time:',
    amount: 'Total amount:',
  },
  paid: { paidEn: 'Amount Paid:', numbers: 'External No.' },
  approval: {
    approver: 'Approved by:',
    startedAt: 'Approval time:',
    deadline: 'Approval deadline:',
  },
  passenger: {
    name: 'Name',
    fullDocument: 'ID No.',
    expenseType: 'Fee Classes:',
    phone: 'Cantact No.',
    email: 'Email',
    costCenter: 'Cost center',
    organization: 'Organization',
    illegalPolicy: 'Violations',
    illegalReason: 'Violations reason',
  },
  ticket: {
    train: 'Train No.',
    seatEn: 'Seat information',
    entrance: 'Ticket entrance',
    from: 'Departure Station',
    to: 'Destination',
    startTime: 'Departure Time',
    arrivalTime: 'Arrival Time',
  },
  original: {
    train: 'Train No.',
    seatAndPlace: 'Seat information',
    entrance: 'Ticket entrance',
    from: 'Departure station',
    to: 'Destination',
    start: 'Departure time',
    arrival: 'Arrival time',
  },
};
