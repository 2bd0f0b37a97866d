import { DestroyRef, ElementRef, inject } from '@angular/core';
import { ActivatedRoute, Params, Router } from '@angular/router';

/** Why a screen is entered: it was made, it was asked for by a query, or the user came back to it. */
export type Entering = 'created' | 'query' | 'returned';

/**
 * Runs whenever the user enters the screen, with its query. Call it in the constructor, also of a base
 * class: "created" is told once the screen has all its fields and inputs. Each screen says which reasons
 * it acts on. A return with another query counts as 'query', and so does a way that leads here anew by
 * the same one.
 */
export function entered(run: (query: Params, why: Entering) => void): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const destroyRef = inject(DestroyRef);
  const router = inject(Router);
  let query: Params | undefined;
  let shown = ''; // the query that the screen acted on last
  let hidden = false;

  const enter = (why: Entering) => {
    shown = JSON.stringify(query);
    run(query ?? {}, why);
  };
  // The query is delivered again on every return, before the screen shows.
  const subscription = inject(ActivatedRoute).queryParams.subscribe((next) => {
    const first = !query;
    query = next;
    if (first) queueMicrotask(() => destroyRef.destroyed || enter('created'));
    else if (shown && !hidden && JSON.stringify(next) !== shown) enter('query');
  });
  const leave = () => (hidden = true);
  const isAskedAnew = () => {
    const { trigger } = router.currentNavigation() ?? router.lastSuccessfulNavigation() ?? {};
    return trigger === 'imperative' && Object.keys(query ?? {}).length > 0;
  };
  const show = () => {
    if (!hidden) return;
    hidden = false;
    enter(JSON.stringify(query) === shown && !isAskedAnew() ? 'returned' : 'query');
  };
  element.addEventListener('ionViewWillLeave', leave);
  element.addEventListener('ionViewWillEnter', show);
  destroyRef.onDestroy(() => {
    subscription.unsubscribe();
    element.removeEventListener('ionViewWillLeave', leave);
    element.removeEventListener('ionViewWillEnter', show);
  });
}
