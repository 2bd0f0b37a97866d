import type { Call, Methods } from './methods.ts';

/** A tile: its name, its icon, the route that it opens, and what its badge shows. */
type Tile = [name: string, icon: string, path: string, dataUrl?: string];

/** Its page is framed by a tab of its own. */
const claims = '差旅报销';

const book: Tile[] = [
  ['机票', 'airplane', 'tmc-flight-search'],
  ['酒店', 'bed', 'tmc-hotel-search'],
  ['火车票', 'train', 'tmc-train-search'],
  ['国际酒店', 'globe', 'tmc-international-hotel-search'],
  ['租车', 'key', 'tmc-car-rental'],
  ['航班动态', 'radio', 'tmc-flight-dynamic-search'],
];
const manage: Tile[] = [
  ['我的订单', 'receipt', 'tmc-order-list'],
  ['我的审批', 'checkmark-done-circle', 'tmc-approval-task', 'waiting-tasks'],
  ['公告', 'megaphone', 'tmc-bulletin-list'],
  ['证件维护', 'id-card', 'member-credential-list'],
];
const business: Tile[] = [
  ['审批', 'checkmark-done-circle', 'workflow-list', 'waiting-tasks'],
  ['销售订单', 'receipt', 'bpm-home/order'],
  ['工作日志', 'document-text', 'bpm-home/diary'],
  ['产品', 'cube', 'bpm-products'],
  ['发票', 'wallet', 'bpm-expense-home'],
  [claims, 'card', 'tabs/tab-tmc-bx'],
];

const groups = (table: Record<string, Tile[]>, { origin }: Call) =>
  Object.fromEntries(
    Object.entries(table).map(([group, tiles]) => [
      group,
      tiles.map(([Name, icon, path, dataUrl]) => {
        const query = dataUrl ? `?dataUrl=${dataUrl}` : '';
        return {
          Name,
          ImageUrl: `${origin}/pictures/icon/${icon}.svg`,
          Url: { path, url: Name === claims ? `${origin}/pages/notice` : path + query, tag: '' },
        };
      }),
    ]),
  );

export const methods: Methods = {
  'TmcApiHomeUrl-Workbench-Load': (_: unknown, call) =>
    groups({ 差旅预订: book, 差旅管理: manage }, call),

  /** Only who works for a customer of a travel company may book. */
  'HrApiUrl-Workbench-Load': (_: unknown, call) =>
    groups(
      { 工作台: business, 差旅预订: call.account.Numbers.TmcId ? book.slice(0, 3) : [] },
      call,
    ),

  /** What a tile's badge shows. */
  'HrApiUrl-Workbench-GetData': (data: { DataUrl: string }) => ({
    label: data.DataUrl === 'waiting-tasks' ? '3' : '',
  }),
};
