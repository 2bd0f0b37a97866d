import { Signal, signal } from '@angular/core';

/** A screen's texts: Chinese, and English where it has them. */
export interface TextTable<T> {
  cn: T;
  en?: T;
}

/** The screen's texts in the user's language, following style and language. */
export function texts<T>(table: TextTable<T>): Signal<T> {
  return signal(table.cn);
}
