/*
 * Ties each address of the international hotel screens to a function that loads its page, and
 * passes the table to `screens`, which makes routes of it. A page is fetched when its function is
 * called, because the `import()` sits inside an arrow; importing the pages at the top would load
 * them all together with this table. The keys follow one pattern: a plain name and, for some
 * screens, the same name with `_en` or `_df`, which leads to another page of that screen. Finding
 * a hotel and its details come from one folder, booking from a second.
 */
import { screens } from '~/core/routes/screens';

/**
 * A suffix is part of the address, so `tmc-international-hotel-list_df` is a route of its own and
 * loads `tmc-international-hotel-list-df.page`: the key has an underscore where the file name has
 * a hyphen. Here each suffixed key has its own page file and stands beside its plain name. Which
 * suffixes exist differs by screen: the list has both, the choice of a city has `_en` alone, the
 * map has neither. Keep the import paths as literal strings, since a bundler needs them to split
 * the pages into chunks.
 */
export const internationalHotelScreens = screens({
  'tmc-international-hotel-list': () =>
    import('~/international-hotel/tmc-international-hotel-list/tmc-international-hotel-list.page'),
  'tmc-international-hotel-list_en': () =>
    import('~/international-hotel/tmc-international-hotel-list/tmc-international-hotel-list-en.page'),
  'tmc-international-hotel-list_df': () =>
    import('~/international-hotel/tmc-international-hotel-list/tmc-international-hotel-list-df.page'),
  'tmc-international-hotel-select-city': () =>
    import('~/international-hotel/tmc-international-hotel-select-city/tmc-international-hotel-select-city.page'),
  'tmc-international-hotel-select-city_en': () =>
    import('~/international-hotel/tmc-international-hotel-select-city/tmc-international-hotel-select-city-en.page'),
  'tmc-international-hotel-detail': () =>
    import('~/international-hotel/tmc-international-hotel-detail/tmc-international-hotel-detail.page'),
  'tmc-international-hotel-detail_en': () =>
    import('~/international-hotel/tmc-international-hotel-detail/tmc-international-hotel-detail-en.page'),
  'tmc-international-hotel-detail_df': () =>
    import('~/international-hotel/tmc-international-hotel-detail/tmc-international-hotel-detail-df.page'),
  'tmc-international-hotel-show-images': () =>
    import('~/international-hotel/tmc-international-hotel-show-images/tmc-international-hotel-show-images.page'),
  'tmc-international-hotel-room-detail': () =>
    import('~/international-hotel/tmc-international-hotel-room-detail/tmc-international-hotel-room-detail.page'),
  'tmc-international-hotel-room-detail_en': () =>
    import('~/international-hotel/tmc-international-hotel-room-detail/tmc-international-hotel-room-detail-en.page'),
  'tmc-international-hotel-room-detail_df': () =>
    import('~/international-hotel/tmc-international-hotel-room-detail/tmc-international-hotel-room-detail-df.page'),
  'tmc-international-hotel-combo-search': () =>
    import('~/international-hotel/tmc-international-hotel-combo-search/tmc-international-hotel-combo-search.page'),
  'tmc-international-hotel-search': () =>
    import('~/international-hotel/tmc-international-hotel-search/tmc-international-hotel-search.page'),
  'tmc-international-hotel-search_en': () =>
    import('~/international-hotel/tmc-international-hotel-search/tmc-international-hotel-search-en.page'),
  'tmc-international-hotel-room-count-children': () =>
    import('~/international-hotel/tmc-international-hotel-room-count-children/tmc-international-hotel-room-count-children.page'),
  'tmc-international-hotel-select-nationality': () =>
    import('~/international-hotel/tmc-international-hotel-select-nationality/tmc-international-hotel-select-nationality.page'),
  'tmc-international-hotel-map': () =>
    import('~/international-hotel/tmc-international-hotel-map/tmc-international-hotel-map.page'),
  'tmc-international-hotel-bookinfos': () =>
    import('~/international-hotel-book/tmc-international-hotel-bookinfos/tmc-international-hotel-bookinfos.page'),
  'tmc-international-hotel-bookinfos_en': () =>
    import('~/international-hotel-book/tmc-international-hotel-bookinfos/tmc-international-hotel-bookinfos-en.page'),
  'tmc-international-hotel-book': () =>
    import('~/international-hotel-book/tmc-international-hotel-book/tmc-international-hotel-book.page'),
  'tmc-international-hotel-book_en': () =>
    import('~/international-hotel-book/tmc-international-hotel-book/tmc-international-hotel-book-en.page'),
  'tmc-international-hotel-book_df': () =>
    import('~/international-hotel-book/tmc-international-hotel-book/tmc-international-hotel-book-df.page'),
});
