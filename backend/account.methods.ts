import { accountsOf } from './accounts.ts';
import { day } from './dates.ts';
import type { Methods } from './methods.ts';

const items = Array.from({ length: 60 }, (_, i) => ({
  Name: ['机票预订', '酒店入住', '积分兑换', '高铁出行'][i % 4],
  Remark: ['上海 - 北京', '杭州 2 晚', '保温杯', '上海虹桥 - 南京南'][i % 4],
  InserTime: day(-Math.floor(i / 2)),
  Amount: [320, 180, -500, 60][i % 4],
}));

const pageSize = 20;

export const methods: Methods = {
  'ApiAccountUrl-Home-Get': (_: unknown, { account }) => {
    const { Name, Mobile, IsActiveMobile, Email } = account;
    return { Name, Mobile, IsActiveMobile, Email, IsActiveEmail: !!Email };
  },

  /** Points of the travel company under "Integral", those of its shop under "IntegralMms…". */
  'ApiAccountUrl-Home-GetBalance': ({ Type }: { Type?: string }) =>
    Type === 'Integral' ? 860 : items.reduce((sum, { Amount }) => sum + Amount, 0),

  /** `LastId` is the number of items already shown. */
  'ApiAccountUrl-Home-GetItems': (data: { LastId: string; Date: string }) => {
    const month = items.filter(({ InserTime }) => InserTime.startsWith(data.Date.slice(0, 7)));
    const end = Number(data.LastId) + pageSize;
    return { LastId: String(end), LastTime: '', Datas: month.slice(end - pageSize, end) };
  },

  /** Deletes the account. */
  'ApiAccountUrl-Home-Logout': (_: unknown, { account, session }) => {
    const accounts = accountsOf(session);
    accounts.splice(accounts.indexOf(account), 1);
  },
};
