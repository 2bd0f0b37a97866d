import { ofKind } from './of-kind';

const thisRun = new Map<string, string>();

/**
 * Where a value may lie: what the browser refuses to keep, as its store is full or barred, the next one
 * takes. The tab's own outlives a reload, which must not forget an order without an answer.
 */
const stores: readonly (() => Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>)[] = [
  () => localStorage,
  () => sessionStorage,
  () => ({
    getItem: (name) => thisRun.get(name) ?? null,
    setItem: (name, text) => void thisRun.set(name, text),
    removeItem: (name) => void thisRun.delete(name),
  }),
];

/** Nothing when it fails. */
function attempt<T>(act: () => T): T | undefined {
  try {
    return act();
  } catch {
    return undefined;
  }
}

function read<T>(key: string): T | undefined;
function read<T>(key: string, none: T): T;
function read<T>(key: string, none?: T): T | undefined {
  const name = key.toLowerCase();
  for (const store of stores) {
    const text = attempt(() => store().getItem(name));
    // A damaged value counts as none.
    if (typeof text === 'string')
      return ofKind(
        attempt(() => JSON.parse(text) as unknown),
        none,
      );
  }
  return none;
}

/**
 * Small values that outlive the run, read at once. Each is kept as its JSON text under its key in
 * lower case: some readers ask for "loginName", others for "loginname".
 */
export const smallStore = {
  /** Who names what he takes when there is none gets nothing of another kind. */
  get: read,

  /** null clears the value. */
  set(key: string, value: unknown): void {
    const name = key.toLowerCase();
    let text = value === null ? undefined : JSON.stringify(value);
    for (const store of stores) {
      const isKept = attempt(() => {
        if (text === undefined) return false;
        store().setItem(name, text);
        return true;
      });
      if (isKept) text = undefined;
      else attempt(() => store().removeItem(name)); // an older value would come back
    }
  },
};
