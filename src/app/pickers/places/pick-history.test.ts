/*
 * Feeds picks letter by letter into a history of at most three places and compares what it then
 * holds, newest first.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PickHistory, type OnRepeat } from './pick-history';

describe('PickHistory', () => {
  beforeEach(() => localStorage.removeItem('picked'));

  // In aba with frontWhenFull, the list holds two places when the second a comes, so nothing
  // moves. In abca it is full by then, and cba becomes acb.
  it.each<[OnRepeat, string, string]>([
    ['stay', 'aba', 'ba'],
    ['front', 'aba', 'ab'],
    ['frontWhenFull', 'aba', 'ba'],
    ['frontWhenFull', 'abca', 'acb'],
    ['frontWhenFull', 'abcd', 'dcb'],
    ['twice', 'aba', 'aba'],
  ])('%s: %s becomes %s', (onRepeat, picked, kept) => {
    const history = new PickHistory<{ Code: string }>('picked', 3, 'Code', onRepeat);
    for (const Code of picked) history.add({ Code });
    expect(
      history
        .read()
        .map(({ Code }) => Code)
        .join(''),
    ).toBe(kept);
  });

  it('reads a damaged list as empty', () => {
    const history = new PickHistory<{ Code: string }>('picked', 3, 'Code', 'stay');
    // The first text does not parse; the second does, but is no list.
    for (const text of ['{', '{"a":1}']) {
      localStorage.setItem('picked', text);
      expect(history.read()).toEqual([]);
    }
  });
});
