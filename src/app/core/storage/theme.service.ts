import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';

export type ThemeMode = 'dark' | 'light';

/** The dark or light appearance of the app. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  private readonly mode = new BehaviorSubject<ThemeMode | ''>('');

  /** The current mode as soon as it is known, then every change. */
  getModeSource(): Observable<ThemeMode> {
    return this.mode.pipe(filter((mode) => mode !== ''));
  }

  setModeSource(mode: ThemeMode): void {
    this.mode.next(mode);
  }

  /** Remembers the user's choice for later runs. */
  cachePreferanceMode(_mode: ThemeMode): Promise<void> {
    return Promise.reject(new Error('Not built yet: cachePreferanceMode'));
  }

  /** Colours the phone's status bar; nothing in a browser. */
  setAppStatusBar(_isDark: boolean): Promise<void> {
    return Promise.reject(new Error('Not built yet: setAppStatusBar'));
  }
}
