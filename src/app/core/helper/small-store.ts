import { ofKind } from './of-kind';

type Place = () => Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

const run = new Map<string, string>();
const thisRun: Place = () => ({
  getItem: (name) => run.get(name) ?? null,
  setItem: (name, text) => void run.set(name, text),
  removeItem: (name) => void run.delete(name),
});

/** Nothing when it fails. */
function attempt<T>(act: () => T): T | undefined {
  try {
    return act();
  } catch {
    return undefined;
  }
}

/**
 * Values that are read at once. Each is kept as its JSON text under its key in lower case: some readers
 * ask for "loginName", others for "loginname". What one place refuses, as it is full or barred, the next
 * one takes.
 */
class SmallStore {
  private readonly places: readonly Place[];

  constructor(...places: Place[]) {
    this.places = places;
  }

  /** Who names what he takes when there is none gets nothing of another kind. */
  get<T>(key: string): T | undefined;
  get<T>(key: string, none: T): T;
  get<T>(key: string, none?: T): T | undefined {
    const name = key.toLowerCase();
    for (const place of this.places) {
      const text = attempt(() => place().getItem(name));
      // A damaged value counts as none.
      if (typeof text === 'string')
        return ofKind(
          attempt(() => JSON.parse(text) as unknown),
          none,
        );
    }
    return none;
  }

  /** null clears the value. */
  set(key: string, value: unknown): void {
    const name = key.toLowerCase();
    let text = value === null ? undefined : JSON.stringify(value);
    for (const place of this.places) {
      const isKept = attempt(() => {
        if (text === undefined) return false;
        place().setItem(name, text);
        return true;
      });
      if (isKept) text = undefined;
      else attempt(() => place().removeItem(name)); // an older value would come back
    }
  }
}

/** Outlives the run. Of a full store at least a reload must not forget an order without an answer. */
export const smallStore = new SmallStore(
  () => localStorage,
  () => sessionStorage,
  thisRun,
);

/** Lasts until the tab closes. */
export const tabStore = new SmallStore(() => sessionStorage, thisRun);
