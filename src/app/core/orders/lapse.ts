import type { Params } from '@angular/router';

/** Why what has been chosen can't be ordered any more, and the screen where it is chosen anew. */
export interface Lapse {
  readonly text: string;
  readonly path: string;
  readonly queryParams?: Params;
}
