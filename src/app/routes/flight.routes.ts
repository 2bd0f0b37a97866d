/*
 * Maps the names of the flight screens to functions that import their pages, from search through
 * list, cabins and booking to flight status. Names that begin with public- and tmc- are separate
 * entries with pages of their own, even where the rest of the name agrees. A suffix _en or _qlv
 * picks another page file from the folder of the plain name. The table sets no order between the
 * screens; it only ties a name to a module, whose code is requested when the function is called.
 * The source folders follow the steps: flight, flight-list, flight-cabins, flight-book and
 * flight-status.
 */
import { screens } from '~/core/routes/screens';

/**
 * The suffix is spelt with an underscore in the key but with a hyphen in the file:
 * 'tmc-flight-list_qlv' loads tmc-flight-list-qlv.page from the folder tmc-flight-list. The tmc
 * screens for search, list, cabins, selected bookinfos and book have both _en and _qlv. The public
 * ones have no _en at all, and public-flight-roundtrip-list and public-flight-selected-bookinfos
 * have no _qlv either. The dynamic screens exist only under their plain names. The alias
 * tmc-flight-dynamic leads to tmc-flight-dynamic-search, so a new name for that screen has to be
 * carried over to the redirects.
 */
export const flightScreens = screens({
  'public-flight-search': () => import('~/flight/public-flight-search/public-flight-search.page'),
  'public-flight-search_qlv': () =>
    import('~/flight/public-flight-search/public-flight-search-qlv.page'),
  'tmc-flight-search': () => import('~/flight/tmc-flight-search/tmc-flight-search.page'),
  'tmc-flight-search_en': () => import('~/flight/tmc-flight-search/tmc-flight-search-en.page'),
  'tmc-flight-search_qlv': () => import('~/flight/tmc-flight-search/tmc-flight-search-qlv.page'),
  'public-flight-list': () => import('~/flight-list/public-flight-list/public-flight-list.page'),
  'public-flight-list_qlv': () =>
    import('~/flight-list/public-flight-list/public-flight-list-qlv.page'),
  'tmc-flight-list': () => import('~/flight-list/tmc-flight-list/tmc-flight-list.page'),
  'tmc-flight-list_en': () => import('~/flight-list/tmc-flight-list/tmc-flight-list-en.page'),
  'tmc-flight-list_qlv': () => import('~/flight-list/tmc-flight-list/tmc-flight-list-qlv.page'),
  'public-flight-roundtrip-list': () =>
    import('~/flight-list/public-flight-roundtrip-list/public-flight-roundtrip-list.page'),
  'public-flight-item-cabins': () =>
    import('~/flight-cabins/public-flight-item-cabins/public-flight-item-cabins.page'),
  'public-flight-item-cabins_qlv': () =>
    import('~/flight-cabins/public-flight-item-cabins/public-flight-item-cabins-qlv.page'),
  'public-flight-selected-bookinfos': () =>
    import('~/flight-cabins/public-flight-selected-bookinfos/public-flight-selected-bookinfos.page'),
  'tmc-flight-item-cabins': () =>
    import('~/flight-cabins/tmc-flight-item-cabins/tmc-flight-item-cabins.page'),
  'tmc-flight-item-cabins_en': () =>
    import('~/flight-cabins/tmc-flight-item-cabins/tmc-flight-item-cabins-en.page'),
  'tmc-flight-item-cabins_qlv': () =>
    import('~/flight-cabins/tmc-flight-item-cabins/tmc-flight-item-cabins-qlv.page'),
  'tmc-flight-selected-bookinfos': () =>
    import('~/flight-cabins/tmc-flight-selected-bookinfos/tmc-flight-selected-bookinfos.page'),
  'tmc-flight-selected-bookinfos_en': () =>
    import('~/flight-cabins/tmc-flight-selected-bookinfos/tmc-flight-selected-bookinfos-en.page'),
  'tmc-flight-selected-bookinfos_qlv': () =>
    import('~/flight-cabins/tmc-flight-selected-bookinfos/tmc-flight-selected-bookinfos-qlv.page'),
  'tmc-flight-book': () => import('~/flight-book/tmc-flight-book/tmc-flight-book.page'),
  'tmc-flight-book_en': () => import('~/flight-book/tmc-flight-book/tmc-flight-book-en.page'),
  'tmc-flight-book_qlv': () => import('~/flight-book/tmc-flight-book/tmc-flight-book-qlv.page'),
  'public-flight-book': () => import('~/flight-book/public-flight-book/public-flight-book.page'),
  'public-flight-book_qlv': () =>
    import('~/flight-book/public-flight-book/public-flight-book-qlv.page'),
  'public-flight-dynamic-search': () =>
    import('~/flight-status/public-flight-dynamic-search/public-flight-dynamic-search.page'),
  'public-flight-dynamic-list': () =>
    import('~/flight-status/public-flight-dynamic-list/public-flight-dynamic-list.page'),
  'public-flight-dynamic-info': () =>
    import('~/flight-status/public-flight-dynamic-info/public-flight-dynamic-info.page'),
  'public-flight-dynamic-details': () =>
    import('~/flight-status/public-flight-dynamic-details/public-flight-dynamic-details.page'),
  'public-flight-dynamic-preorder': () =>
    import('~/flight-status/public-flight-dynamic-preorder/public-flight-dynamic-preorder.page'),
  'tmc-flight-dynamic-search': () =>
    import('~/flight-status/tmc-flight-dynamic-search/tmc-flight-dynamic-search.page'),
  'tmc-flight-dynamic-info': () =>
    import('~/flight-status/tmc-flight-dynamic-info/tmc-flight-dynamic-info.page'),
  'tmc-flight-dynamic-list': () =>
    import('~/flight-status/tmc-flight-dynamic-list/tmc-flight-dynamic-list.page'),
  'tmc-flight-dynamic-preorder': () =>
    import('~/flight-status/tmc-flight-dynamic-preorder/tmc-flight-dynamic-preorder.page'),
  'tmc-flight-dynamic-select-city': () =>
    import('~/flight-status/tmc-flight-dynamic-select-city/tmc-flight-dynamic-select-city.page'),
  'tmc-flight-dynamic-details': () =>
    import('~/flight-status/tmc-flight-dynamic-details/tmc-flight-dynamic-details.page'),
  'public-flight-dynamic-select-city': () =>
    import('~/flight-status/public-flight-dynamic-select-city/public-flight-dynamic-select-city.page'),
});
