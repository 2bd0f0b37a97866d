/*
 * Ties the addresses of order lists, payment results and order details to functions that load
 * their pages, and has `screens` make routes of them. Lists and payment come from the `orders`
 * folder, the details of a single order from `order-details`. A key stands for an address and not
 * for a page, so several keys may load the same page file. The module system keeps one instance of
 * such a page module, so opening it under a second address does not fetch it again.
 */
import { screens } from '~/core/routes/screens';

/**
 * A suffixed key may load the plain page: `public-order-hotel-detail_df` and
 * `public-order-hotel-detail` share one file, while `public-order-train-detail_df` has its own. Of
 * the `_qlv` keys, `tmc-order-list_qlv` alone has a page of its own; the others reuse the plain
 * one. They still need their entries, because the router compares the whole path and does not fall
 * back from a suffixed name to the plain one. When such a screen gets its own page, change the
 * path inside the arrow and leave the key. The tab routes redirect to `tmc-order-list` and
 * `tmc-order-list_qlv`, so these two names must change there as well.
 */
export const ordersScreens = screens({
  'tmc-product-list': () => import('~/orders/tmc-product-list/tmc-product-list.page'),
  'tmc-product-list_en': () => import('~/orders/tmc-product-list/tmc-product-list-en.page'),
  'tmc-order-list': () => import('~/orders/tmc-order-list/tmc-order-list.page'),
  'tmc-order-list_en': () => import('~/orders/tmc-order-list/tmc-order-list-en.page'),
  'tmc-order-list_qlv': () => import('~/orders/tmc-order-list/tmc-order-list-qlv.page'),
  'tmc-order-insurance': () => import('~/orders/tmc-order-insurance/tmc-order-insurance.page'),
  'tmc-checkout-success': () => import('~/orders/tmc-checkout-success/tmc-checkout-success.page'),
  'public-wait-payresult': () =>
    import('~/orders/public-wait-payresult/public-wait-payresult.page'),
  'public-wait-payresult_qlv': () =>
    import('~/orders/public-wait-payresult/public-wait-payresult.page'),
  'public-product-list': () => import('~/orders/public-product-list/public-product-list.page'),
  'public-product-list_en': () =>
    import('~/orders/public-product-list/public-product-list-en.page'),
  'public-product-list_qlv': () => import('~/orders/public-product-list/public-product-list.page'),
  'public-order-list': () => import('~/orders/public-order-list/public-order-list.page'),
  'public-order-list_df': () => import('~/orders/public-order-list/public-order-list-df.page'),
  'tmc-order-flight-detail': () =>
    import('~/order-details/tmc-order-flight-detail/tmc-order-flight-detail.page'),
  'tmc-order-flight-detail_en': () =>
    import('~/order-details/tmc-order-flight-detail/tmc-order-flight-detail-en.page'),
  'tmc-order-flight-detail_qlv': () =>
    import('~/order-details/tmc-order-flight-detail/tmc-order-flight-detail.page'),
  'tmc-order-train-detail': () =>
    import('~/order-details/tmc-order-train-detail/tmc-order-train-detail.page'),
  'tmc-order-train-detail_en': () =>
    import('~/order-details/tmc-order-train-detail/tmc-order-train-detail-en.page'),
  'tmc-order-train-detail_qlv': () =>
    import('~/order-details/tmc-order-train-detail/tmc-order-train-detail.page'),
  'tmc-order-hotel-detail': () =>
    import('~/order-details/tmc-order-hotel-detail/tmc-order-hotel-detail.page'),
  'tmc-order-hotel-detail_en': () =>
    import('~/order-details/tmc-order-hotel-detail/tmc-order-hotel-detail-en.page'),
  'tmc-order-hotel-detail_qlv': () =>
    import('~/order-details/tmc-order-hotel-detail/tmc-order-hotel-detail.page'),
  'tmc-order-rentalcar-detail': () =>
    import('~/order-details/tmc-order-rentalcar-detail/tmc-order-rentalcar-detail.page'),
  'tmc-order-rentalcar-detail_qlv': () =>
    import('~/order-details/tmc-order-rentalcar-detail/tmc-order-rentalcar-detail.page'),
  'tmc-order-car-detail': () =>
    import('~/order-details/tmc-order-car-detail/tmc-order-car-detail.page'),
  'tmc-order-feature-detail': () =>
    import('~/order-details/tmc-order-feature-detail/tmc-order-feature-detail.page'),
  'public-order-car-detail': () =>
    import('~/order-details/public-order-car-detail/public-order-car-detail.page'),
  'public-order-car-detail_df': () =>
    import('~/order-details/public-order-car-detail/public-order-car-detail.page'),
  'public-order-car-detail_qlv': () =>
    import('~/order-details/public-order-car-detail/public-order-car-detail.page'),
  'public-order-flight-detail': () =>
    import('~/order-details/public-order-flight-detail/public-order-flight-detail.page'),
  'public-order-flight-detail_df': () =>
    import('~/order-details/public-order-flight-detail/public-order-flight-detail-df.page'),
  'public-order-hotel-detail': () =>
    import('~/order-details/public-order-hotel-detail/public-order-hotel-detail.page'),
  'public-order-hotel-detail_en': () =>
    import('~/order-details/public-order-hotel-detail/public-order-hotel-detail-en.page'),
  'public-order-hotel-detail_df': () =>
    import('~/order-details/public-order-hotel-detail/public-order-hotel-detail.page'),
  'public-order-train-detail': () =>
    import('~/order-details/public-order-train-detail/public-order-train-detail.page'),
  'public-order-train-detail_en': () =>
    import('~/order-details/public-order-train-detail/public-order-train-detail-en.page'),
  'public-order-train-detail_df': () =>
    import('~/order-details/public-order-train-detail/public-order-train-detail-df.page'),
});
