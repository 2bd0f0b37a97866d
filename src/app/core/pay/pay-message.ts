import { CoreHelper } from '~/core/helper/core-helper';
import type { PayMessage } from './pay-records';

export const payMessage = (message: string, remark: string): PayMessage => ({
  timeStamp: Date.now(),
  message,
  remark,
});

/** Shows the messages, the newest first, each until its button is tapped. */
export async function showPayMessages(messages: readonly PayMessage[]): Promise<void> {
  const newestFirst = [...messages].reverse().sort((a, b) => b.timeStamp - a.timeStamp);
  for (const { message } of newestFirst) if (message) await CoreHelper.alert(message, true);
}
