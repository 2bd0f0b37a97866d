import { mayHaveTicket, withQuery } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import type { OrderTaskEntity } from '~/core/orders/order-records';

/** The kind of task, which stands between the first "【" and "】" of its name. */
export const taskTitle = (name = ''): string => /【([^】]*)】/.exec(name)?.[1] ?? '';

/** The page on which a task is decided. The login goes to the system's own pages alone. */
export const taskAddress = ({ Id, VariablesObj }: OrderTaskEntity): string => {
  const url = VariablesObj?.TaskUrl as string | undefined;
  if (!url) return '';
  const ticket = mayHaveTicket(url) ? (CoreHelper.getTicket() ?? '') : '';
  const lang = CoreHelper.getLanguage();
  return withQuery(url, { taskid: Id ?? '', ticket, isApp: true, lang });
};
