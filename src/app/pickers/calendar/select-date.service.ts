import { Injectable } from '@angular/core';

export interface SelectDateOptions {
  /** Its click opens the wheels; without one they open at once. */
  readonly trigger?: HTMLElement;
  readonly title?: string;
  /** The first is the date shown at first, YYYY-MM-DD; without it, today. */
  readonly values?: readonly string[];
  /** The smallest and the largest replace `min` and `max`. */
  readonly yearValues?: readonly (number | string)[];
  readonly min?: number;
  readonly max?: number;
  /** False offers today and later days only. */
  readonly canSelectAll?: boolean;
}

/** Lets the user choose any date on three wheels. */
@Injectable({ providedIn: 'root' })
export class SelectDateService {
  /** YYYY-MM-DD. Never settles when the user closes the wheels: the caller's flow ends there. */
  async selectDate(options: SelectDateOptions = {}): Promise<string> {
    throw new Error(`The date wheels are not built yet: ${options.title ?? ''}`);
  }
}
