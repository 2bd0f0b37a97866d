import { redirects } from '~/core/routes/screens';

/** Older names of screens that other screens and links still use. */
export const aliases = redirects({
  'select-passenger': 'tmc-select-passenger',
  'select-passenger_en': 'tmc-select-passenger',
  'tmc-select-passenger_df': 'tmc-select-passenger',
  'hotel-book': 'tmc-hotel-book',
  'hotel-room-detail': 'tmc-hotel-room-detail',
  'tmc-international-select-nationality': 'tmc-international-hotel-select-nationality',
  'tmc-international-room-count-children': 'tmc-international-hotel-room-count-children',
  'tmc-flight-dynamic': 'tmc-flight-dynamic-search',
});
