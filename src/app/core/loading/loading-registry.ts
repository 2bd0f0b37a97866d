import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

/** What the loading overlay shows. */
export interface LoadingState {
  isLoading: boolean;
  msg: string;
}

/** Decides whether the one loading overlay shows, and with which text. */
@Injectable({ providedIn: 'root' })
export class LoadingRegistry {
  private readonly state = new BehaviorSubject<LoadingState>({ isLoading: false, msg: '' });

  getLoading(): Observable<LoadingState> {
    return this.state;
  }

  /** One entry per `reqId`. */
  setLoading(_entry: { reqId: string; isShowLoading?: boolean; msg?: string }): void {
    throw new Error('Not built yet: setLoading');
  }

  /** Hides the overlay and forgets who asked for it. */
  dismissLoadingView(): void {
    this.state.next({ isLoading: false, msg: '' });
  }
}
