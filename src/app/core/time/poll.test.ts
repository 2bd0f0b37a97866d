import { DestroyRef } from '@angular/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { pollUntil } from './poll';

describe('pollUntil', () => {
  let leave: () => void = () => undefined;
  const screen = {
    onDestroy: (run: () => void) => {
      leave = run;
      return () => undefined;
    },
  } as DestroyRef;

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('asks after each interval until yes, a failure being no', async () => {
    const check = vi.fn().mockRejectedValueOnce('x').mockResolvedValueOnce(0).mockResolvedValue(1);
    const result = pollUntil({ check, everyMs: 3000, maxChecks: 6, screen });
    await vi.advanceTimersByTimeAsync(2999);
    expect(check).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(6001);
    expect(await result).toBe(true);
    expect(check).toHaveBeenCalledTimes(3);
  });

  it('ends with no when the checks are used up or the screen is left', async () => {
    const check = vi.fn().mockResolvedValue(false);
    const used = pollUntil({ check, everyMs: 100, maxChecks: 2, screen });
    await vi.advanceTimersByTimeAsync(1000);
    expect([await used, check.mock.calls.length]).toEqual([false, 2]);
    const left = pollUntil({ check, everyMs: 100, maxChecks: 2, screen });
    leave();
    expect([await left, check.mock.calls.length]).toEqual([false, 2]);
    const gone = { ...screen, destroyed: true, onDestroy: () => expect.fail() } as DestroyRef;
    expect(await pollUntil({ check, everyMs: 100, maxChecks: 2, screen: gone })).toBe(false);
  });
});
