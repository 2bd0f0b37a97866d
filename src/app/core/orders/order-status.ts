/** Orders that somebody has to approve have two names. */
const waiting = { server: '等待处理', shown: '等待审批' };

export const orderStatusText = (name = ''): string => name.replace(waiting.server, waiting.shown);

/** The part of an English card: what stays Chinese there differs. */
export function orderStatusTextEn(name: string, part: 'ticket' | 'hotel'): string {
  const text = orderStatusText(name).replace('等待支付', 'Pending to pay');
  return part === 'ticket' ? text.replace(waiting.shown, 'Pending approval') : text;
}
