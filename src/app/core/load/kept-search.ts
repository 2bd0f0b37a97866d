import { inject } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, filter, map } from 'rxjs';
import { ofKind } from '~/core/helper/of-kind';
import { tabStore } from '~/core/helper/small-store';
import { IdentityService } from '~/core/identity/identity.service';

interface Kept<T> {
  readonly search: T;
  /** Whose it is; nobody's before anybody is known. */
  readonly user?: string;
}

/**
 * What is searched, until the tab closes. Phones drop pages that lie in the background and load them
 * anew unasked: whoever comes back to a hotel must not find it offered for another night. Another user
 * whom the new page finds begins afresh. For the fields of services.
 */
export function keptSearch<T>(
  key: string,
  first: () => T,
  { endsWithUser = false } = {},
): BehaviorSubject<T> {
  const kept = tabStore.get<Partial<Kept<T>>>(key, {});
  let { user } = kept;
  let isNewPage = true;
  const search = new BehaviorSubject(ofKind(kept.search, first()));
  const keep = () => tabStore.set(key, { search: search.value, user } satisfies Kept<T>);
  search.subscribe(keep);
  inject(IdentityService)
    .getIdentitySource()
    .pipe(
      filter((identity) => identity?.Id !== undefined), // else he is still to be looked up
      map((identity) => JSON.stringify([identity?.Id, identity?.Numbers])),
      distinctUntilChanged(),
    )
    .subscribe((current) => {
      const isOthers = user !== undefined && user !== current;
      user = current;
      if (isOthers && (endsWithUser || isNewPage)) search.next(first());
      else keep();
      isNewPage = false;
    });
  return search;
}

/** The same for a search that ends with its user in any case. */
export const keptUserSearch = <T>(key: string, first: () => T): BehaviorSubject<T> =>
  keptSearch(key, first, { endsWithUser: true });
