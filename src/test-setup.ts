import { afterAll, beforeEach, vi } from 'vitest';

// Test files share one page: what one leaves behind must not reach the next.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
afterAll(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});
