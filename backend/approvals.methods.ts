// What waits for a decision, and the page on which it is made. Who calls decides on his own orders.
import { at, day } from './dates.ts';
import type { Call, Methods, Pages } from './methods.ts';
import { decisionsOf, type Order, ordersOf, taskOf } from './orders.ts';

const others = ['李雨桐 上海虹桥-杭州东 火车票', '周小北 北京国贸云栖酒店'];

const products: Record<string, string> = { Flight: '机票', Train: '火车票', Hotel: '酒店' };

const whatOf = ({ Id, Type, OrderPassengers: [first] }: Order): string =>
  `${first?.Name} ${products[Type] ?? Type} ${Id}`;

function tasksOf(call: Call, isDecided: boolean) {
  const decisions = decisionsOf(call.session);
  const own = ordersOf(call)
    .filter((order) => order.Status === '审批处理' || decisions.has(taskOf(call.account, order)))
    .map((order) => ({ Id: taskOf(call.account, order), what: whatOf(order) }));
  const samples = others.map((what, i) => ({ Id: String(4_000_001 + i), what }));
  return [...own, ...samples]
    .filter(({ Id }) => decisions.has(Id) === isDecided)
    .map(({ Id, what }, i) => ({
      Id,
      Name: `【出差审批】${what}`,
      Status: isDecided ? 3 : 2,
      StatusName: isDecided ? '已处理' : '等待审批',
      StatusPicName: isDecided ? (decisions.get(Id) ? 'Pass' : 'Refuse') : '',
      IsOverdue: false,
      InsertTime: at(day(-i), '09:30'),
      ExpiredTime: at(day(2), '18:00'),
      Variables: JSON.stringify({ ConsumerName: what.split(' ')[0] }),
      HandleUrl: `${call.origin}/pages/approval`,
    }));
}

interface TaskQuery {
  PageIndex?: number;
  /** 1 waits for the user, 2 has been handled. */
  Type?: number;
}

const tasks = ({ PageIndex = 0, Type = 1 }: TaskQuery, call: Call) =>
  PageIndex ? [] : tasksOf(call, Type === 2);

export const methods: Methods = {
  'TmcApiOrderUrl-Task-List': tasks,
  'TmcTouristOrderUrl-Task-List': tasks,
  'TmcApiOrderUrl-Task-GetWaitingCount': (_: unknown, call) => ({
    DataCount: tasksOf(call, false).length,
  }),
};

export const pages: Pages = {
  '/pages/approval': ({ searchParams }, { session }) => {
    const answer = searchParams.get('answer');
    if (answer) decisionsOf(session).set(searchParams.get('taskid') ?? '', answer === 'yes');
    const link = (text: string, value: string) => {
      searchParams.set('answer', value);
      return `<a href="?${searchParams}">${text}</a>`;
    };
    const body = answer
      ? `<h1>已${answer === 'yes' ? '同意' : '拒绝'}</h1><script>parent.postMessage({ type: 'back', isBack: true }, '*')</script>`
      : `<h1>出差审批</h1><p>${link('同意', 'yes')}<p>${link('拒绝', 'no')}`;
    const page = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>审批</title>${body}`;
    return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } });
  },
};
