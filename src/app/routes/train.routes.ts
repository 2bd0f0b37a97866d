/*
 * Ties the addresses for searching, listing and booking trains to functions that load their pages
 * on demand, and has `screens` make routes of them. The `tmc-` and `public-` screens are separate
 * pages throughout, and booking comes from its own folder.
 */
import { screens } from '~/core/routes/screens';

/**
 * Each suffixed key here has its own page file, so a change to `tmc-train-list.page` does not by
 * itself reach `tmc-train-list-qlv.page`. `public-train-book` has a `_qlv` page but no `_en` one,
 * and `public-train-bookinfos` has the plain page alone.
 */
export const trainScreens = screens({
  'tmc-train-search': () => import('~/train/tmc-train-search/tmc-train-search.page'),
  'tmc-train-search_en': () => import('~/train/tmc-train-search/tmc-train-search-en.page'),
  'tmc-train-search_qlv': () => import('~/train/tmc-train-search/tmc-train-search-qlv.page'),
  'tmc-train-list': () => import('~/train/tmc-train-list/tmc-train-list.page'),
  'tmc-train-list_en': () => import('~/train/tmc-train-list/tmc-train-list-en.page'),
  'tmc-train-list_qlv': () => import('~/train/tmc-train-list/tmc-train-list-qlv.page'),
  'public-train-list': () => import('~/train/public-train-list/public-train-list.page'),
  'public-train-list_en': () => import('~/train/public-train-list/public-train-list-en.page'),
  'public-train-list_qlv': () => import('~/train/public-train-list/public-train-list-qlv.page'),
  'public-train-search': () => import('~/train/public-train-search/public-train-search.page'),
  'public-train-search_en': () => import('~/train/public-train-search/public-train-search-en.page'),
  'public-train-search_qlv': () =>
    import('~/train/public-train-search/public-train-search-qlv.page'),
  'tmc-train-book': () => import('~/train-book/tmc-train-book/tmc-train-book.page'),
  'tmc-train-book_en': () => import('~/train-book/tmc-train-book/tmc-train-book-en.page'),
  'tmc-train-book_qlv': () => import('~/train-book/tmc-train-book/tmc-train-book-qlv.page'),
  'public-train-bookinfos': () =>
    import('~/train-book/public-train-bookinfos/public-train-bookinfos.page'),
  'public-train-book': () => import('~/train-book/public-train-book/public-train-book.page'),
  'public-train-book_qlv': () =>
    import('~/train-book/public-train-book/public-train-book-qlv.page'),
});
