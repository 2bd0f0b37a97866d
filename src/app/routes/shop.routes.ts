/*
 * Ties the addresses of the shop, from goods and cart to orders and delivery addresses, to
 * functions that load their pages on demand, and has `screens` make routes of them.
 */
import { screens } from '~/core/routes/screens';

/**
 * `mms-address-list` and `mms-address-manage` are also written as plain strings in each other's
 * page classes, so renaming a key here means changing it there too; the compiler does not link
 * them. `mms-company` is the one screen with an `_en` page.
 */
export const shopScreens = screens({
  'mms-address-list': () => import('~/shop/mms-address-list/mms-address-list.page'),
  'mms-goods-detail': () => import('~/shop/mms-goods-detail/mms-goods-detail.page'),
  'mms-order-cancel-return': () =>
    import('~/shop/mms-order-cancel-return/mms-order-cancel-return.page'),
  'mms-order-detail': () => import('~/shop/mms-order-detail/mms-order-detail.page'),
  'mms-order-list': () => import('~/shop/mms-order-list/mms-order-list.page'),
  'mms-order-return-goods': () =>
    import('~/shop/mms-order-return-goods/mms-order-return-goods.page'),
  'mms-settlement': () => import('~/shop/mms-settlement/mms-settlement.page'),
  'mms-goods-search': () => import('~/shop/mms-goods-search/mms-goods-search.page'),
  'mms-goods-list': () => import('~/shop/mms-goods-list/mms-goods-list.page'),
  'mms-address-manage': () => import('~/shop/mms-address-manage/mms-address-manage.page'),
  'mms-company': () => import('~/shop/mms-company/mms-company.page'),
  'mms-company_en': () => import('~/shop/mms-company/mms-company-en.page'),
  'mms-order-confirm': () => import('~/shop/mms-order-confirm/mms-order-confirm.page'),
  'mms-shopcart': () => import('~/shop/mms-shopcart/mms-shopcart.page'),
  'mms-show-images': () => import('~/shop/mms-show-images/mms-show-images.page'),
  'mms-store-wechatcard': () => import('~/shop/mms-store-wechatcard/mms-store-wechatcard.page'),
});
