import { colleaguesOf } from './colleagues.ts';
import { at, day } from './dates.ts';
import { type Call, type Methods, Refusal } from './methods.ts';

interface Diary {
  Id: string;
  Content?: string;
  Status: number;
  StatusName: string;
  PlanTime?: string;
  FinishTime?: string;
  Reply?: string;
  SupervisorName?: string;
}

interface PageAsked {
  PageIndex?: number;
  PageSize?: number;
  SearchText?: string;
}

const tags = ['重点客户', '已签约', '待回款', '新客户'];
const customers = ['云岭制药', '江南机械', '海港物流', '北辰能源', '青田食品', '星河传媒'];

const orders = Array.from({ length: 34 }, (_, i) => {
  const total = 12_800 + i * 1350;
  return {
    Id: String(7_100_000 + i),
    Name: `${customers[i % customers.length]}年度差旅服务 第${1 + Math.floor(i / 6)}期`,
    TotalAmount: total,
    PayAmount: i % 3 ? total : Math.round(total / 2),
    Channel: i % 2 ? '客户转介' : '官网',
    InsertTime: at(day(-i), '10:24'),
    OrderDate: at(day(-i - 1), '00:00'),
    StatusName: i % 3 ? '已完成' : '执行中',
    TotalInvoiceAmount: total,
    PayInvoiceAmount: i % 3 ? total : 0,
    OrderTags: [{ Name: tags[i % 4] }, { Name: tags[(i + 1) % 4] }],
    OrderNumbers: [
      { Name: '赵国强', Tag: 'OwnAccountId' },
      { Name: '孙丽华', Tag: 'CreateAccountId' },
    ],
  };
});

const work = [
  '整理云岭制药第四季度的差旅报告',
  '拜访江南机械，确认明年的酒店协议价',
  '跟进海港物流的退票申请',
  '为北辰能源准备培训材料',
  '核对上月的机票账单',
];

const finished = (isDone: boolean) =>
  isDone ? { Status: 2, StatusName: '完成' } : { Status: 1, StatusName: '进行中' };

const diariesOf = ({ session, account }: Call, kind: string) =>
  session.state(`${kind} diaries of ${account.Id}`, (): Diary[] =>
    Array.from({ length: 23 }, (_, i) => ({
      Id: String(8_200_000 + i),
      Content: work[i % work.length],
      ...finished(i % 3 > 0),
      PlanTime: at(day(3 - i), '18:00'),
      ...(i % 3 && { FinishTime: at(day(2 - i), '16:30'), Reply: '已完成，辛苦了' }),
      SupervisorName: '孙丽华',
    })),
  );

const page = <T>(rows: readonly T[], { PageIndex = 0, PageSize = 20 }: PageAsked) =>
  rows.slice(PageIndex * PageSize, (PageIndex + 1) * PageSize);

const wanted = (rows: readonly Diary[], { SearchText = '', Status }: DiaryAsked) =>
  rows.filter((row) => row.Content?.includes(SearchText) && (!Status || row.Status === Status));

type DiaryAsked = PageAsked & { Status?: number | null };

export const methods: Methods = {
  /** The next page follows the last order of the one before. */
  'BpmApiOrderUrl-Order-List': (asked: PageAsked & { Tag?: string; LastId?: string }) => {
    const { SearchText = '', Tag, LastId, PageSize = 15 } = asked;
    const found = orders.filter(
      ({ Name, OrderTags }) =>
        Name.includes(SearchText) &&
        (!Tag || Tag.split(',').every((tag) => OrderTags.some((one) => one.Name === tag))),
    );
    const start = found.findIndex(({ Id }) => Id === LastId) + 1;
    const Datas = found.slice(start, start + PageSize);
    const last = Datas.at(-1);
    return { Datas, LastId: last?.Id ?? LastId, LastTime: last?.InsertTime };
  },

  'BpmApiOrderUrl-Order-Detail': ({ Id }: { Id: string }) =>
    orders.find((order) => order.Id === Id) ?? null,

  'BpmApiHomeUrl-Home-Tag': ({ Type }: { Type: string }) => (Type === 'Order' ? tags : []),

  'BpmApiHomeUrl-Home-Staff': ({ Name = '' }: { Name?: string }, { session }) =>
    colleaguesOf(session).filter((one) => one.Name.includes(Name)),

  'BpmApiHomeUrl-Diary-List': (asked: DiaryAsked, call) =>
    page(wanted(diariesOf(call, 'own'), asked), asked),

  'BpmApiHomeUrl-DiarySupervisor-List': (asked: DiaryAsked, call) =>
    page(wanted(diariesOf(call, 'supervised'), asked), asked),

  'BpmApiHomeUrl-Diary-Add': (diary: Partial<Diary>, call) => {
    if (!diary.Content) throw new Refusal('请输入工作内容');
    diariesOf(call, 'own').unshift({ ...diary, Id: String(Date.now()), ...finished(false) });
    return true;
  },

  'BpmApiHomeUrl-Diary-Remove': ({ Id }: { Id: string }, call) => {
    const diaries = diariesOf(call, 'own');
    for (const id of Id.split(',')) {
      const place = diaries.findIndex((diary) => diary.Id === id);
      if (place >= 0) diaries.splice(place, 1);
    }
    return '';
  },

  'BpmApiHomeUrl-DiarySupervisor-Modify': (reply: Partial<Diary>, call) => {
    const diary = diariesOf(call, 'supervised').find(({ Id }) => Id === reply.Id);
    if (!diary) throw new Refusal('日志不存在');
    Object.assign(diary, reply, finished(true));
    return true;
  },
};
