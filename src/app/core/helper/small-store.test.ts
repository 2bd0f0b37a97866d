import { smallStore } from './small-store';

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
});

it.each([
  ['the store is full', (store: Storage) => store === localStorage, [null, '"new"']],
  ['no store takes anything', () => true, [null, null]],
])('keeps the newest value when %s', (_, isFull, texts) => {
  smallStore.set('ticket', 'old');
  const { setItem } = Storage.prototype;
  const refuse = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (
    this: Storage,
    ...args
  ) {
    if (isFull(this)) throw new DOMException('full', 'QuotaExceededError');
    setItem.apply(this, args);
  });
  smallStore.set('Ticket', 'new');
  expect(smallStore.get('ticket')).toBe('new');
  expect([localStorage, sessionStorage].map((store) => store.getItem('ticket'))).toEqual(texts);
  refuse.mockRestore();
  smallStore.set('ticket', 'newer');
  expect(smallStore.get('ticket')).toBe('newer');
  smallStore.set('ticket', null);
  expect(smallStore.get('ticket')).toBeUndefined();
});

it.each([
  [[1], [], [1]],
  [{}, [], []],
  [5, [], []],
  ['abc', [], []],
  [null, [], []],
  ['', [], []],
  [[1], {}, {}],
  [{ a: 1 }, {}, { a: 1 }],
  [5, '', ''],
  ['', 'cn', ''],
])('stored is %j, none is %j: reads %j', (stored, none, read) => {
  localStorage.setItem('list', JSON.stringify(stored));
  expect(smallStore.get<unknown>('list', none)).toEqual(read);
});
