/*
 * Walks the registry through one continuous sequence, in which the later checks rely on the
 * entries that the earlier steps left behind.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { LoadingRegistry, LoadingState } from './loading-registry';

describe('LoadingRegistry', () => {
  it('shows the text of the longest waiting until nobody waits', async () => {
    const registry = TestBed.inject(LoadingRegistry);
    let state: LoadingState | undefined;
    registry.getLoading().subscribe((next) => (state = next));
    // The states arrive through `asapScheduler`, so a microtask must pass before the newest one
    // can be read.
    const shown = async () => {
      await Promise.resolve();
      return state?.isLoading ? state.msg : undefined;
    };
    const show = (reqId: string) => registry.setLoading({ reqId, msg: reqId, isShowLoading: true });
    const hide = (reqId: string) => registry.setLoading({ reqId });

    ['A', 'B', 'C'].forEach(show);
    expect(await shown()).toBe('A');
    // C is the newest and goes first, then A, so B alone is left to give the text.
    registry.hideNewest();
    hide('A');
    expect(await shown()).toBe('B');
    registry.clearAll(); // a call failed; B still waits
    expect(await shown()).toBeUndefined();
    show('D');
    expect(await shown()).toBe('B');
    // Going offline drops B and D themselves, unlike `clearAll`, so hiding B finds nothing to
    // bring back.
    (CoreHelper.getNetWorkStatus$ as Subject<boolean>).next(false);
    expect(await shown()).toBeUndefined();
    hide('B');
    expect(await shown()).toBeUndefined();
    (CoreHelper.getNetWorkStatus$ as Subject<boolean>).next(true);
  });
});
