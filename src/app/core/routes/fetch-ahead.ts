import { NavigationEnd, Router } from '@angular/router';
import { concatMap, filter, startWith } from 'rxjs';
import { idle } from '~/core/helper/idle';
import { pause } from '~/core/time/pause';
import { getStylePath, removeStyleSuffix } from './route-path';
import { fetchScreen } from './screens';

/** What users mostly open from a screen. From a form it is what it can't be ordered without. */
const followers: Readonly<Record<string, readonly string[]>> = {
  'tabs/tab-tmc-home': ['tmc-flight-search', 'tmc-hotel-search', 'tmc-train-search'],
  'tmc-flight-search': ['tmc-flight-list'],
  'tmc-flight-list': ['tmc-flight-item-cabins', 'tmc-flight-selected-bookinfos'],
  'tmc-flight-item-cabins': ['tmc-flight-book'],
  'tmc-hotel-search': ['tmc-hotel-list'],
  'tmc-hotel-list': ['tmc-hotel-detail'],
  'tmc-hotel-detail': ['tmc-hotel-book'],
  'tmc-train-search': ['tmc-train-list'],
  'tmc-train-list': ['tmc-train-book'],
  'tmc-flight-book': ['tmc-checkout-success'],
  'tmc-hotel-book': ['tmc-order-list'],
  'tmc-international-hotel-book': ['tmc-order-list'],
  'tmc-train-book': ['tmc-checkout-success', 'tmc-order-train-detail'],

  'tabs/tab-public-home': ['public-flight-search', 'public-hotel-search', 'public-train-search'],
  'public-flight-search': ['public-flight-list', 'public-flight-roundtrip-list'],
  'public-flight-list': ['public-flight-item-cabins'],
  'public-flight-roundtrip-list': ['public-flight-book'],
  'public-flight-item-cabins': ['public-flight-book'],
  'public-hotel-search': ['public-hotel-list'],
  'public-hotel-list': ['public-hotel-detail'],
  'public-hotel-detail': ['public-hotel-book'],
  'public-train-search': ['public-train-list'],
  'public-train-list': ['public-train-book'],
  'public-flight-book': ['public-order-list'],
  'public-hotel-book': ['public-order-list'],
  'public-train-book': ['public-order-train-detail'],

  'mms-settlement': ['mms-order-list'],
};

/** From now on the files of the next screen come while the user is still busy with this one. */
export function fetchAhead(router: Router): void {
  const arrivals = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  const fetching = concatMap(async () => {
    await pause(500); // this one is being drawn
    await idle();
    for (const name of followers[removeStyleSuffix(router.url)] ?? [])
      await fetchScreen(getStylePath(name), name);
  });
  arrivals.pipe(startWith(undefined), fetching).subscribe();
}
