import type { Routes } from '@angular/router';

/** Routes with a path of their own come first, then those without, then the wildcards. */
export function orderRoutes(routes: Routes): Routes {
  const rank = (path = '') => (path.includes('**') ? 2 : path ? 0 : 1);
  return [...routes].sort((a, b) => rank(a.path) - rank(b.path));
}
