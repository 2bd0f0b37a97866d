/*
 * Ties the addresses for choosing, adding and updating passengers to functions that load their
 * pages on demand, and has `screens` make routes of them. All pages come from the `travellers`
 * folder, and the one suffix in use is `_qlv`.
 */
import { screens } from '~/core/routes/screens';

/**
 * The three `public-flight-passenger-` screens exist with `_qlv` alone: there is no plain key
 * beside them, so code that drops the suffix finds no route here. They are not variants of the
 * `public-flight-freq-passenger-` screens, which have other names and other folders. For the hotel
 * screens and `tmc-select-passenger`, the plain and the `_qlv` key load two different pages.
 */
export const travellersScreens = screens({
  'public-flight-freq-passenger-add': () =>
    import('~/travellers/public-flight-freq-passenger-add/public-flight-freq-passenger-add.page'),
  'public-flight-freq-passenger-list': () =>
    import('~/travellers/public-flight-freq-passenger-list/public-flight-freq-passenger-list.page'),
  'public-flight-freq-passenger-update': () =>
    import('~/travellers/public-flight-freq-passenger-update/public-flight-freq-passenger-update.page'),
  'public-hotel-select-passenger': () =>
    import('~/travellers/public-hotel-select-passenger/public-hotel-select-passenger.page'),
  'public-hotel-select-passenger_qlv': () =>
    import('~/travellers/public-hotel-select-passenger/public-hotel-select-passenger-qlv.page'),
  'public-hotel-freq-passenger-add': () =>
    import('~/travellers/public-hotel-freq-passenger-add/public-hotel-freq-passenger-add.page'),
  'public-hotel-freq-passenger-add_qlv': () =>
    import('~/travellers/public-hotel-freq-passenger-add/public-hotel-freq-passenger-add-qlv.page'),
  'public-train-freq-passenger-add': () =>
    import('~/travellers/public-train-freq-passenger-add/public-train-freq-passenger-add.page'),
  'public-train-freq-passenger-update': () =>
    import('~/travellers/public-train-freq-passenger-update/public-train-freq-passenger-update.page'),
  'public-train-freq-passenger-list': () =>
    import('~/travellers/public-train-freq-passenger-list/public-train-freq-passenger-list.page'),
  'public-flight-passenger-list_qlv': () =>
    import('~/travellers/public-flight-passenger-list/public-flight-passenger-list-qlv.page'),
  'public-flight-passenger-add_qlv': () =>
    import('~/travellers/public-flight-passenger-add/public-flight-passenger-add-qlv.page'),
  'public-flight-passenger-update_qlv': () =>
    import('~/travellers/public-flight-passenger-update/public-flight-passenger-update-qlv.page'),
  'tmc-select-passenger': () =>
    import('~/travellers/tmc-select-passenger/tmc-select-passenger.page'),
  'tmc-select-passenger_qlv': () =>
    import('~/travellers/tmc-select-passenger/tmc-select-passenger-qlv.page'),
});
