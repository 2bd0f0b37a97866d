import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';
import { StorageService } from './storage.service';

export type ThemeMode = 'dark' | 'light';

const storageKey = 'preferance_mode';

/** The dark or light appearance: the user's choice, and the system's until there is one. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  private readonly storage = inject(StorageService);
  private readonly mode = new BehaviorSubject<ThemeMode | ''>('');
  private readonly system = matchMedia('(prefers-color-scheme: dark)');

  constructor() {
    void this.followSystem();
    this.system.addEventListener('change', () => void this.followSystem());
  }

  /** The current mode as soon as it is known, then every change. */
  getModeSource(): Observable<ThemeMode> {
    return this.mode.pipe(filter((mode) => mode !== ''));
  }

  setModeSource(mode: ThemeMode): void {
    // The root element carries it too, for the colours behind the page.
    for (const element of [document.documentElement, document.body]) {
      element.classList.toggle('dark', mode === 'dark');
    }
    this.mode.next(mode);
  }

  /** Remembers the user's choice for later runs. */
  cachePreferanceMode(mode: ThemeMode): Promise<void> {
    return this.storage.set(storageKey, mode);
  }

  private async followSystem(): Promise<void> {
    const chosen = await this.storage.get<ThemeMode>(storageKey);
    const isDark = this.system.matches || (!this.mode.value && document.body.matches('.dark'));
    this.setModeSource(chosen ?? (isDark ? 'dark' : 'light'));
  }
}
