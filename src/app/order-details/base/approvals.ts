import { serverTime } from '~/core/helper/dates';
import { readVariables } from '~/core/helper/variables';
import { TaskStatusType } from '~/core/records/enums';
import type { OrderHistoryEntity } from '~/core/orders/order-records';

/** One approver's part in an order. Its times are empty where the server names none. */
export interface Approval {
  readonly type: string;
  readonly approver: string;
  readonly statusName: string;
  readonly startedAt: string;
  readonly deadline: string;
  readonly isDecided: boolean;
  readonly decidedAt: string;
}

const decided: (number | undefined)[] = [TaskStatusType.Passed, TaskStatusType.Rejected];

export const approvals = (records: readonly OrderHistoryEntity[] = []): Approval[] =>
  records.map((record) => ({
    type: String(readVariables(record.Variables)['TypeName'] ?? ''),
    approver: record.Account?.RealName ?? '',
    statusName: record.StatusName ?? '',
    startedAt: serverTime(record.InsertTime),
    deadline: serverTime(record.ExpiredTime),
    isDecided: decided.includes(record.Status),
    decidedAt: serverTime(record.UpdateTime),
  }));
