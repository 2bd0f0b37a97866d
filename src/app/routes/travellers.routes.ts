import { screens } from '~/core/routes/screens';

export const travellersScreens = screens({
  'public-flight-select-passenger':
    '~/travellers/public-flight-select-passenger/public-flight-select-passenger.page',
  'public-flight-freq-passenger-add':
    '~/travellers/public-flight-freq-passenger-add/public-flight-freq-passenger-add.page',
  'public-flight-freq-passenger-list':
    '~/travellers/public-flight-freq-passenger-list/public-flight-freq-passenger-list.page',
  'public-flight-freq-passenger-update':
    '~/travellers/public-flight-freq-passenger-update/public-flight-freq-passenger-update.page',
  'public-hotel-select-passenger':
    '~/travellers/public-hotel-select-passenger/public-hotel-select-passenger.page',
  'public-hotel-select-passenger_qlv':
    '~/travellers/public-hotel-select-passenger/public-hotel-select-passenger-qlv.page',
  'public-hotel-freq-passenger-add':
    '~/travellers/public-hotel-freq-passenger-add/public-hotel-freq-passenger-add.page',
  'public-hotel-freq-passenger-add_qlv':
    '~/travellers/public-hotel-freq-passenger-add/public-hotel-freq-passenger-add-qlv.page',
  'public-train-freq-passenger-add':
    '~/travellers/public-train-freq-passenger-add/public-train-freq-passenger-add.page',
  'public-train-freq-passenger-update':
    '~/travellers/public-train-freq-passenger-update/public-train-freq-passenger-update.page',
  'public-train-select-passenger':
    '~/travellers/public-train-select-passenger/public-train-select-passenger.page',
  'public-train-freq-passenger-list':
    '~/travellers/public-train-freq-passenger-list/public-train-freq-passenger-list.page',
  'public-flight-passenger-list_qlv':
    '~/travellers/public-flight-passenger-list/public-flight-passenger-list-qlv.page',
  'public-flight-passenger-add_qlv':
    '~/travellers/public-flight-passenger-add/public-flight-passenger-add-qlv.page',
  'public-flight-passenger-update_qlv':
    '~/travellers/public-flight-passenger-update/public-flight-passenger-update-qlv.page',
  'tmc-select-passenger': () =>
    import('~/travellers/tmc-select-passenger/tmc-select-passenger.page'),
  'tmc-select-passenger_qlv': () =>
    import('~/travellers/tmc-select-passenger/tmc-select-passenger-qlv.page'),
});
