export interface Checkout {
  isApproval: boolean;
  /** The user is to pay the order himself. */
  isCheckPay: boolean;
  /** He has paid it. */
  payResult: boolean;
}

/** What happens next with a new order. */
export function checkoutTip({ isApproval, isCheckPay, payResult }: Checkout): string {
  const isUnpaid = isCheckPay && !payResult;
  if (isApproval) {
    return isUnpaid
      ? '您的订单需要审批，请于审批完成后到订单列表进行支付'
      : '您的订单需要审批，稍后请至订单列表查询';
  }
  return isUnpaid
    ? '您的订单尚未支付，请您稍后到订单列表进行支付'
    : '您的订单正在预订，稍后请至订单列表查询';
}
