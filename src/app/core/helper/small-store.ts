/**
 * Small values that outlive the run, read at once. Each is kept as its JSON text under its key in
 * lower case: some readers ask for "loginName", others for "loginname".
 */
export const smallStore = {
  get<T>(key: string): T | undefined {
    const text = localStorage.getItem(key.toLowerCase());
    if (text === null) return undefined;
    try {
      return JSON.parse(text) as T;
    } catch {
      return undefined; // a damaged value counts as none
    }
  },

  /** null clears the value. */
  set(key: string, value: unknown): void {
    if (value === null || value === undefined) localStorage.removeItem(key.toLowerCase());
    else localStorage.setItem(key.toLowerCase(), JSON.stringify(value));
  },
};
