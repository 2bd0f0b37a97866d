/*
 * Answers three paged lists of invented approval records: waiting tasks, past decisions and
 * notices. Each handler gives flowPage a fixed count and a function that makes a record from its
 * index, so an index yields the same record on each call, except for expiry times, which count
 * from now.
 */
import { localTime } from './dates.ts';
import type { Methods } from './methods.ts';

interface WorkflowAsked {
  Name?: string;
  PageIndex?: number;
  PageSize?: number;
}

const flows = ['出差', '费用报销', '用印', '请假', '采购'];

const flow = (i: number, StatusName: string, origin: string) => ({
  Name: `${flows[i % flows.length]}申请`,
  Remark: i % 2 ? '' : '客户拜访，请尽快审批',
  Level: `${(i % 2) + 1}级审批`,
  ExpiredTime: i % 4 === 3 ? '1800-01-01T00:00:00' : localTime(Date.now() + i * 7_200_000),
  Number: `WF${20_270_000 + i}`,
  StatusName,
  Url: i % 5 === 4 ? '' : `${origin}/pages/notice`,
});

/**
 * PageIndex counts from 0. Of 27 records with a size of 20, page 0 holds 0 to 19, page 1 the
 * remaining 7, and page 2 is empty.
 */
const flowPage = (
  count: number,
  make: (i: number) => object,
  { PageIndex = 0, PageSize = 20 }: WorkflowAsked,
) =>
  Array.from({ length: count }, (_, i) => make(i)).slice(
    PageIndex * PageSize,
    (PageIndex + 1) * PageSize,
  );

export const methods: Methods = {
  'WorkflowApiUrl-Task-List': (asked: WorkflowAsked, { origin }) =>
    flowPage(6, (i) => flow(i, '待审批', origin), asked),
  'WorkflowApiUrl-History-List': (asked: WorkflowAsked, { origin }) =>
    flowPage(27, (i) => flow(i, i % 4 ? '已同意' : '已拒绝', origin), asked),
  'WorkflowApiUrl-Notify-List': (asked: WorkflowAsked, { origin }) =>
    flowPage(
      9,
      (i) => ({
        Title: `${flows[i % flows.length]}申请已通过`,
        IsRead: i > 2,
        Url: `${origin}/pages/notice`,
      }),
      asked,
    ),
};
