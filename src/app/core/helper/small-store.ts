/** What the browser refuses to keep, as its store is full or barred: it lasts for this run. */
const unkept = new Map<string, string>();

/**
 * Small values that outlive the run, read at once. Each is kept as its JSON text under its key in
 * lower case: some readers ask for "loginName", others for "loginname".
 */
export const smallStore = {
  get<T>(key: string): T | undefined {
    const name = key.toLowerCase();
    try {
      const text = unkept.get(name) ?? localStorage.getItem(name);
      return text === null ? undefined : (JSON.parse(text) as T);
    } catch {
      return undefined; // a damaged value counts as none
    }
  },

  /** null clears the value. */
  set(key: string, value: unknown): void {
    const name = key.toLowerCase();
    const isCleared = value === null || value === undefined;
    unkept.delete(name);
    try {
      if (isCleared) localStorage.removeItem(name);
      else localStorage.setItem(name, JSON.stringify(value));
    } catch {
      if (!isCleared) unkept.set(name, JSON.stringify(value));
    }
  },
};
