/*
 * Maps the names of the hotel screens to functions that import their pages, from search and list
 * through the hotel, its rooms, pictures and map to the booking. The public and tmc screens are
 * kept apart by name and by page, so a change to one entry leaves its counterpart as it was. Looks
 * with the suffix _en or _qlv are entries of their own beside the plain name. The city pickers are
 * not among them: they stand with the app's shared screens.
 */
import { screens } from '~/core/routes/screens';

/**
 * The looks differ from screen to screen, so check the table before linking to one. The tmc
 * search, list, room detail and book have both _en and _qlv; tmc searchtext, detail and
 * show-images have only _qlv, and tmc-hotel-room-bookedinfos has only _en. No public name has _en,
 * and the two maps and public-hotel-searchtext have just the plain name. The aliases hotel-book
 * and hotel-room-detail lead to tmc-hotel-book and tmc-hotel-room-detail, which therefore cannot
 * be renamed here alone.
 */
export const hotelScreens = screens({
  'public-hotel-search': () => import('~/hotel/public-hotel-search/public-hotel-search.page'),
  'public-hotel-search_qlv': () =>
    import('~/hotel/public-hotel-search/public-hotel-search-qlv.page'),
  'public-hotel-list': () => import('~/hotel/public-hotel-list/public-hotel-list.page'),
  'public-hotel-list_qlv': () => import('~/hotel/public-hotel-list/public-hotel-list-qlv.page'),
  'tmc-hotel-search': () => import('~/hotel/tmc-hotel-search/tmc-hotel-search.page'),
  'tmc-hotel-search_en': () => import('~/hotel/tmc-hotel-search/tmc-hotel-search-en.page'),
  'tmc-hotel-search_qlv': () => import('~/hotel/tmc-hotel-search/tmc-hotel-search-qlv.page'),
  'tmc-hotel-searchtext': () => import('~/hotel/tmc-hotel-searchtext/tmc-hotel-searchtext.page'),
  'tmc-hotel-searchtext_qlv': () =>
    import('~/hotel/tmc-hotel-searchtext/tmc-hotel-searchtext-qlv.page'),
  'tmc-hotel-list': () => import('~/hotel/tmc-hotel-list/tmc-hotel-list.page'),
  'tmc-hotel-list_en': () => import('~/hotel/tmc-hotel-list/tmc-hotel-list-en.page'),
  'tmc-hotel-list_qlv': () => import('~/hotel/tmc-hotel-list/tmc-hotel-list-qlv.page'),
  'public-hotel-searchtext': () =>
    import('~/hotel/public-hotel-searchtext/public-hotel-searchtext.page'),
  'public-hotel-detail': () =>
    import('~/hotel-detail/public-hotel-detail/public-hotel-detail.page'),
  'public-hotel-detail_qlv': () =>
    import('~/hotel-detail/public-hotel-detail/public-hotel-detail-qlv.page'),
  'public-hotel-room-detail': () =>
    import('~/hotel-detail/public-hotel-room-detail/public-hotel-room-detail.page'),
  'public-hotel-room-detail_qlv': () =>
    import('~/hotel-detail/public-hotel-room-detail/public-hotel-room-detail-qlv.page'),
  'public-hotel-show-images': () =>
    import('~/hotel-detail/public-hotel-show-images/public-hotel-show-images.page'),
  'public-hotel-show-images_qlv': () =>
    import('~/hotel-detail/public-hotel-show-images/public-hotel-show-images-qlv.page'),
  'public-hotel-map': () => import('~/hotel-detail/public-hotel-map/public-hotel-map.page'),
  'tmc-hotel-show-images': () =>
    import('~/hotel-detail/tmc-hotel-show-images/tmc-hotel-show-images.page'),
  'tmc-hotel-show-images_qlv': () =>
    import('~/hotel-detail/tmc-hotel-show-images/tmc-hotel-show-images-qlv.page'),
  'tmc-hotel-room-detail': () =>
    import('~/hotel-detail/tmc-hotel-room-detail/tmc-hotel-room-detail.page'),
  'tmc-hotel-room-detail_en': () =>
    import('~/hotel-detail/tmc-hotel-room-detail/tmc-hotel-room-detail-en.page'),
  'tmc-hotel-room-detail_qlv': () =>
    import('~/hotel-detail/tmc-hotel-room-detail/tmc-hotel-room-detail-qlv.page'),
  'tmc-hotel-detail': () => import('~/hotel-detail/tmc-hotel-detail/tmc-hotel-detail.page'),
  'tmc-hotel-detail_qlv': () => import('~/hotel-detail/tmc-hotel-detail/tmc-hotel-detail-qlv.page'),
  'tmc-hotel-map': () => import('~/hotel-detail/tmc-hotel-map/tmc-hotel-map.page'),
  'public-hotel-book': () => import('~/hotel-book/public-hotel-book/public-hotel-book.page'),
  'public-hotel-book_qlv': () =>
    import('~/hotel-book/public-hotel-book/public-hotel-book-qlv.page'),
  'tmc-hotel-room-bookedinfos': () =>
    import('~/hotel-book/tmc-hotel-room-bookedinfos/tmc-hotel-room-bookedinfos.page'),
  'tmc-hotel-room-bookedinfos_en': () =>
    import('~/hotel-book/tmc-hotel-room-bookedinfos/tmc-hotel-room-bookedinfos-en.page'),
  'tmc-hotel-book': () => import('~/hotel-book/tmc-hotel-book/tmc-hotel-book.page'),
  'tmc-hotel-book_en': () => import('~/hotel-book/tmc-hotel-book/tmc-hotel-book-en.page'),
  'tmc-hotel-book_qlv': () => import('~/hotel-book/tmc-hotel-book/tmc-hotel-book-qlv.page'),
});
