import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { HrService } from '~/core/company/hr.service';
import { IdentityService } from '~/core/identity/identity.service';
import { roleOf } from '~/core/routes/role-home';
import { redirects } from '~/core/routes/screens';

/**
 * Lists have one name for company users and individuals. The home screens tell the role; when the
 * app starts with a list, there was none yet.
 */
const listOf = (name: string) => async () => {
  const { navigated } = inject(Router);
  const { roleSource } = inject(HrService);
  const identity = await inject(IdentityService).getIdentityAsync();
  const role = navigated ? roleSource.value : roleOf(identity);
  return `${role === 'public' ? 'public' : 'tmc'}-${name}`;
};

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
  // These looks have names of their own.
  'public-flight-freq-passenger-list_qlv': 'public-flight-passenger-list_qlv',
  'public-flight-freq-passenger-add_qlv': 'public-flight-passenger-add_qlv',
  'public-flight-freq-passenger-update_qlv': 'public-flight-passenger-update_qlv',
  'public-flight-select-passenger': 'public-flight-freq-passenger-list',
  'public-train-select-passenger': 'public-train-freq-passenger-list',
  // Cropping is a part of that screen: no link says what a picture is sent to.
  'crop-avatar': 'member-detail',
  'tmc-flight-dynamic': 'tmc-flight-dynamic-search',
});
