import { smallStore } from './small-store';

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

it('keeps for this run what the browser refuses to store', () => {
  smallStore.set('ticket', 'old');
  const refuse = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  smallStore.set('Ticket', 'new');
  expect(smallStore.get('ticket')).toBe('new');
  refuse.mockRestore();
  smallStore.set('ticket', 'newer');
  expect(smallStore.get('ticket')).toBe('newer');
  smallStore.set('ticket', null);
  expect(smallStore.get('ticket')).toBeUndefined();
});
