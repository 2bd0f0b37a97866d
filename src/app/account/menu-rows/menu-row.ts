import type { Params } from '@angular/router';

/** One row of a menu. A row without `path` and `run` only shows its value. */
export interface MenuRow {
  readonly text: string;
  readonly icon?: string;
  /** False leaves the row out. */
  readonly shown?: boolean;
  /** Stands below the text. */
  readonly note?: string;
  /** Stands at the row's end. */
  readonly value?: string;
  /** Marks what the value names as verified. */
  readonly isVerified?: boolean;
  /** A red badge, unless 0. */
  readonly count?: number;
  /** The right without which the row is hidden. */
  readonly right?: string;
  /** The screen that a tap opens, in the look of the user's style. */
  readonly path?: string;
  /** Opens the path as it is, whatever the style. */
  readonly isDirect?: boolean;
  readonly queryParams?: Params;
  readonly run?: () => unknown;
  /** Makes the row a switch. */
  readonly isOn?: boolean;
  readonly toggle?: (isOn: boolean) => void;
}

export interface MenuGroup {
  readonly heading?: string;
  readonly rows: readonly MenuRow[];
}
