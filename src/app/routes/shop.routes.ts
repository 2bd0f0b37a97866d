import { screens } from '~/core/routes/screens';

export const shopScreens = screens({
  'mms-address-list': () => import('~/shop/mms-address-list/mms-address-list.page'),
  'mms-goods-detail': '~/shop/mms-goods-detail/mms-goods-detail.page',
  'mms-order-cancel-return': '~/shop/mms-order-cancel-return/mms-order-cancel-return.page',
  'mms-order-detail': '~/shop/mms-order-detail/mms-order-detail.page',
  'mms-order-list': '~/shop/mms-order-list/mms-order-list.page',
  'mms-order-return-goods': '~/shop/mms-order-return-goods/mms-order-return-goods.page',
  'mms-settlement': '~/shop/mms-settlement/mms-settlement.page',
  'mms-goods-search': '~/shop/mms-goods-search/mms-goods-search.page',
  'mms-goods-list': '~/shop/mms-goods-list/mms-goods-list.page',
  'mms-address-manage': () => import('~/shop/mms-address-manage/mms-address-manage.page'),
  'mms-company': '~/shop/mms-company/mms-company.page',
  'mms-company_en': '~/shop/mms-company/mms-company-en.page',
  'mms-order-confirm': '~/shop/mms-order-confirm/mms-order-confirm.page',
  'mms-shopcart': '~/shop/mms-shopcart/mms-shopcart.page',
  'mms-show-images': '~/shop/mms-show-images/mms-show-images.page',
  'mms-store-wechatcard': '~/shop/mms-store-wechatcard/mms-store-wechatcard.page',
});
