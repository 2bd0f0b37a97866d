import { UnconfirmedMethods } from './unconfirmed-methods';

/** Methods of the backend that several services share, or that are named in this one place only. */
export const Methods = {
  ...UnconfirmedMethods,
  trips: 'TmcApiOrderUrl-Travel-List',
  goods: 'MmsApiProductUrl-Goods-List',
} as const;
