import { inject } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { redirects } from '~/core/routes/screens';

/** Lists have one name for company users and individuals. */
const listOf = (name: string) => () =>
  `${inject(HrService).roleSource.value === 'public' ? 'public' : 'tmc'}-${name}`;

/** Older names of screens that other screens and links still use. */
export const aliases = redirects({
  'select-passenger': 'tmc-select-passenger',
  'select-passenger_en': 'tmc-select-passenger',
  'tmc-select-passenger_df': 'tmc-select-passenger',
  'order-list': listOf('order-list'),
  'order-list_df': listOf('order-list'),
  'product-list': listOf('product-list'),
  'hotel-book': 'tmc-hotel-book',
  'hotel-room-detail': 'tmc-hotel-room-detail',
  'tmc-international-select-nationality': 'tmc-international-hotel-select-nationality',
  'tmc-international-room-count-children': 'tmc-international-hotel-room-count-children',
  'tmc-flight-dynamic': 'tmc-flight-dynamic-search',
});
