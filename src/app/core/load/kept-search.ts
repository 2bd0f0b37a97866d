import { inject } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, filter, map } from 'rxjs';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { ofKind } from '~/core/helper/of-kind';
import { smallStore } from '~/core/helper/small-store';
import { IdentityService } from '~/core/identity/identity.service';

/**
 * What is searched, until the tab closes. Phones drop pages that lie in the background and load them
 * anew unasked: whoever comes back to a hotel must not find it offered for another night.
 */
export function keptSearch<T>(key: string, first: () => T): BehaviorSubject<T> {
  const search = new BehaviorSubject(read(key, first()));
  search.subscribe((value) => {
    try {
      sessionStorage.setItem(key, JSON.stringify(value));
    } catch {
      // Full or barred: the search lasts for this run.
    }
  });
  return search;
}

/** The same for a search that ends with its user. For the fields of services. */
export function keptUserSearch<T>(key: string, first: () => T): BehaviorSubject<T> {
  const search = keptSearch(key, first);
  const user = () => smallStore.get<string>(SmallKeys.userId);
  const former = user();
  inject(IdentityService)
    .getIdentitySource()
    .pipe(
      filter((identity) => identity?.Id !== undefined),
      map((identity) => JSON.stringify([identity?.Id, identity?.Numbers])),
      distinctUntilChanged(),
      // Whom a start finds logged in is looked up later: he may be the one who was there before it.
      filter((_, i) => i > 0 || user() !== former),
    )
    .subscribe(() => search.next(first()));
  return search;
}

function read<T>(key: string, first: T): T {
  try {
    return ofKind(JSON.parse(sessionStorage.getItem(key) ?? 'null'), first);
  } catch {
    return first; // a damaged value counts as none
  }
}
