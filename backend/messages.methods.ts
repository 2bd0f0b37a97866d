/*
 * Answers the message calls of one account from a list held in session state. The first call
 * builds 34 sample messages; count and show read that list, while read and remove change it in
 * place, so later calls see the result.
 */
import { firstOf } from './accounts.ts';
import { at, day } from './dates.ts';
import type { Call, Methods } from './methods.ts';

interface Message {
  Id: string;
  Title: string;
  Detail: string;
  InsertTime: string;
  IsRead: boolean;
  Url: string;
}

const texts = [
  ['出票成功', '您预订的 MU5101 上海虹桥 - 北京首都 已出票，请提前 90 分钟到达机场。'],
  ['审批通过', '您的出差申请（杭州，3 天）已由部门经理审批通过。'],
  ['航班变动', 'CZ3907 起飞时间由 14:30 调整为 15:05，请留意机场通知。'],
  ['酒店确认', '杭州西湖云栖酒店已确认订单，14:00 后可办理入住。'],
  ['报销提醒', '您有 2 张行程单待提交报销，请于本月底前完成。'],
];

const firstMessages = (): Message[] =>
  Array.from({ length: 34 }, (_, i) => {
    const [Title, Detail] = texts[i % texts.length];
    // Ids fall from 9000 as i grows, so the newest message comes first. For i = 12 the time is
    // 12:22, and the Url is filled because 12 % 5 is 2.
    return {
      Id: String(9000 - i),
      Title,
      Detail,
      InsertTime: at(day(-i), `${String(9 + (i % 9)).padStart(2, '0')}:2${i % 10}`),
      IsRead: i > 2,
      Url: i % 5 === 2 ? 'path://tmc-bulletin-list' : '',
    };
  });

const messages = ({ session, account }: Call) =>
  session.state(`messages of ${account.Id}`, () => firstOf(account, firstMessages));

export const methods: Methods = {
  'ApiAccountUrl-Message-GetCount': (_: unknown, call) => ({
    Count: messages(call).filter(({ IsRead }) => !IsRead).length,
  }),

  'ApiAccountUrl-Message-Show': (
    data: { PageIndex: number; PageSize: number; LastId?: string },
    call,
  ) => {
    // PageIndex counts from 1: page 2 of 20 takes items 20 to 33. Past the end Infos is empty and
    // the caller's own LastId goes back.
    const Infos = messages(call).slice(
      (data.PageIndex - 1) * data.PageSize,
      data.PageIndex * data.PageSize,
    );
    return { Infos, LastId: Infos.at(-1)?.Id ?? data.LastId };
  },

  'ApiAccountUrl-Message-Read': ({ Id }: { Id: string }, call) => {
    const read = Id.split(',');
    for (const message of messages(call)) message.IsRead ||= read.includes(message.Id);
  },

  'ApiAccountUrl-Message-Remove': ({ Id }: { Id: string }, call) => {
    const gone = Id.split(',');
    const all = messages(call);
    // The session holds this very array, so it is refilled rather than replaced.
    all.splice(0, all.length, ...all.filter((message) => !gone.includes(message.Id)));
  },

  /** Tests set a reply to have one popped; all others come over the web socket. */
  'ApiAccountUrl-Message-Pop': () => undefined,
};
