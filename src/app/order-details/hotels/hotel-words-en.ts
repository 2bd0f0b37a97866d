/**
 * Holds the labels for the English view of a hotel order, one table for each group of facts. Most
 * keys of hotelWords are also names of fields that stayValues returns, so a key renamed on one
 * side no longer matches the other.
 */
export const orderWords = {
  id: 'Order No.:',
  statusEn: 'Order Status:',
  paymentEn: 'Payment method:',
  orderedAt: 'Order time:',
  completedAt: 'Completion time:',
  amount: 'Total amount:',
  paidEn: 'Amount Paid:',
  prepaid: 'Prepay amount:',
  numbers: 'External No.',
};

export const approvalWords = {
  type: 'Approval type:',
  approver: 'Approved by:',
  startedAt: 'Approval time:',
  deadline: 'Approval deadline:',
};

export const travellerWords = {
  name: 'Name',
  fullDocument: 'ID No.',
  phone: 'Cantact No.',
  email: 'Email',
  expenseType: 'fee Classes',
  costCenter: 'Cost center',
  organization: 'Organization',
  illegalPolicy: 'Violations',
  illegalReason: 'Violations reason',
  others: 'Other occupants',
};

export const contactWords = { type: 'Type', name: 'Name', email: 'Email', phone: 'Telephone' };

/**
 * The values behind the En keys differ from the Chinese ones: roomEn is the room's name alone,
 * where room adds the breakfasts, and fareEn is the amount already made into text.
 */
export const hotelWords = {
  id: 'Transaction No.',
  statusEn: 'Status',
  begin: 'Check in',
  end: 'Check out',
  checkin: 'Actual Occupancy',
  checkout: 'Actual Departure',
  nameEn: 'Hotel Name',
  roomEn: 'Room type',
  breakfasts: 'Breakfast quantity',
  fareEn: 'Room fare',
  paymentEn: 'Payment method',
  address: 'Hotel address',
  phoneEn: 'Hotel tel.',
  exception: '异常消息',
  rules: '',
};
