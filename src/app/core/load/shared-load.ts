export interface LoadOptions<T, A extends readonly unknown[]> {
  /** Which values are kept; all unless told otherwise. False: only running loads are shared. */
  readonly keep?: false | ((value: T) => boolean);
  /** What tells two loads apart; all arguments unless told otherwise. */
  readonly key?: (...args: A) => unknown;
}

/**
 * A load that many callers share. Callers during a run get that run's promise; its value is kept
 * unless told otherwise, a failure never is. After `forget` a reply of an earlier run reaches nobody:
 * its callers get the empty failure, which shows nothing.
 */
export class SharedLoad<T, A extends readonly unknown[] = []> {
  private readonly running = new Map<string, Promise<T>>();
  private readonly kept = new Map<string, T>();
  private era = 0;

  constructor(
    private readonly load: (...args: A) => Promise<T>,
    private readonly options: LoadOptions<T, A> = {},
  ) {}

  /** The kept value, else the running load, else a new one. */
  get(...args: A): Promise<T> {
    const key = this.key(args);
    return this.kept.has(key) ? Promise.resolve(this.kept.get(key)!) : this.run(key, args);
  }

  /** The running load, else a new one, whatever is kept. */
  fresh(...args: A): Promise<T> {
    return this.run(this.key(args), args);
  }

  /** The kept value, without asking for it. */
  held(...args: A): T | undefined {
    return this.kept.get(this.key(args));
  }

  forget(): void {
    this.era++;
    this.running.clear();
    this.kept.clear();
  }

  private key(args: A): string {
    return JSON.stringify(this.options.key ? this.options.key(...args) : args) ?? '';
  }

  private run(key: string, args: A): Promise<T> {
    const running = this.running.get(key);
    if (running) return running;
    const era = this.era;
    const { keep = () => true } = this.options;
    const load = (async () => {
      try {
        const value = await this.load(...args);
        if (era !== this.era) throw '';
        if (keep && keep(value)) this.kept.set(key, value);
        else this.kept.delete(key);
        return value;
      } finally {
        if (era === this.era) this.running.delete(key);
      }
    })();
    this.running.set(key, load);
    return load;
  }
}
