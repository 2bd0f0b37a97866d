import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LangService } from './lang.service';

/** A screen's texts: Chinese, and English where it has them. */
export interface TextTable<T extends object> {
  readonly cn: T;
  readonly en?: Partial<T>;
}

/** The screen's texts in the user's language. Call it where fields are set. */
export function texts<T extends object>(table: TextTable<T>): Signal<T> {
  const lang = inject(LangService);
  const changes = toSignal(lang.getLangSource());
  return computed(() => {
    changes();
    return lang.isEn ? { ...table.cn, ...table.en } : table.cn;
  });
}
