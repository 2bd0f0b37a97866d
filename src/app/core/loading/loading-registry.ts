import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { asapScheduler, BehaviorSubject, Observable, observeOn } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';

/** What the loading overlay shows. */
export interface LoadingState {
  isLoading: boolean;
  msg: string;
}

interface Entry {
  readonly reqId: string;
  readonly msg: string;
}

/** Decides whether the one loading overlay shows, and whose text: that of the longest waiting. */
@Injectable({ providedIn: 'root' })
export class LoadingRegistry {
  private readonly state = new BehaviorSubject<LoadingState>({ isLoading: false, msg: '' });
  /** Those who want the overlay, the oldest first. */
  private entries: readonly Entry[] = [];

  constructor() {
    CoreHelper.getNetWorkStatus$.pipe(takeUntilDestroyed()).subscribe((isOnline) => {
      if (!isOnline && this.entries.length) this.dismissLoadingView();
    });
    CoreHelper.loadingSubject
      .pipe(takeUntilDestroyed())
      .subscribe(({ method = '', isLoading, msg }) =>
        this.setLoading({ reqId: method, isShowLoading: isLoading, msg }),
      );
  }

  /** Never emits inside the call that changes it. */
  getLoading(): Observable<LoadingState> {
    return this.state.pipe(observeOn(asapScheduler));
  }

  /** One entry per `reqId`, which keeps its first text while it shows. */
  setLoading(entry: { reqId: string; isShowLoading?: boolean; msg?: string }): void {
    const { reqId, isShowLoading = false, msg = '' } = entry;
    const isShown = this.entries.some((one) => one.reqId === reqId);
    if (!isShowLoading) this.entries = this.entries.filter((one) => one.reqId !== reqId);
    else if (!isShown) this.entries = [...this.entries, { reqId, msg }];
    const first = this.entries[0];
    this.state.next({ isLoading: !!first, msg: first?.msg ?? '' });
  }

  /** Hides the overlay at once; the next change shows it again while somebody still waits. */
  clearAll(): void {
    this.state.next({ isLoading: false, msg: '' });
  }

  /** Hides the overlay and forgets who asked for it. */
  dismissLoadingView(): void {
    this.entries = [];
    this.clearAll();
  }

  /** For the phone's back button: hides the newest entry, if there is one. */
  hideNewest(): boolean {
    const newest = this.entries.at(-1);
    if (newest) this.setLoading({ reqId: newest.reqId });
    return !!newest;
  }
}
