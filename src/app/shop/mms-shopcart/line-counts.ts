import { signal } from '@angular/core';

const delay = 2000;

/**
 * Counts that the user steps, line by line: the last one of each is sent two seconds after its last
 * step. One that is refused goes back to what the shop confirmed last.
 */
export class LineCounts {
  /** What is shown in place of the confirmed counts. */
  readonly stepped = signal<Readonly<Record<string, number>>>({});

  private readonly waiting = new Map<string, ReturnType<typeof setTimeout>>();
  private readonly sending = new Map<string, Promise<boolean>>();

  constructor(
    private readonly send: (id: string, count: number) => Promise<unknown>,
    private readonly refused: (failure: unknown) => void,
  ) {}

  set(id: string, count: number): void {
    this.stepped.update((stepped) => ({ ...stepped, [id]: count }));
    clearTimeout(this.waiting.get(id));
    this.waiting.set(
      id,
      setTimeout(() => void this.sendNow(id), delay),
    );
  }

  /** Sends at once what still waits; false when the shop refused a count. */
  async flush(): Promise<boolean> {
    for (const id of [...this.waiting.keys()]) void this.sendNow(id);
    return (await Promise.all(this.sending.values())).every(Boolean);
  }

  /** Forgets what still waits, for lines that are to go. */
  drop(ids: readonly string[]): void {
    for (const id of ids) {
      clearTimeout(this.waiting.get(id));
      this.waiting.delete(id);
    }
    this.settle(ids);
  }

  /** One request for a line at a time, so that the last count arrives last. */
  private sendNow(id: string): Promise<boolean> {
    clearTimeout(this.waiting.get(id));
    this.waiting.delete(id);
    const run = this.sendAfter(id, this.sending.get(id)).finally(() => {
      if (this.sending.get(id) === run) this.sending.delete(id);
    });
    this.sending.set(id, run);
    return run;
  }

  private async sendAfter(id: string, earlier?: Promise<boolean>): Promise<boolean> {
    await earlier;
    const count = this.stepped()[id];
    if (count === undefined) return true;
    try {
      await this.send(id, count);
      return true;
    } catch (failure) {
      this.refused(failure);
      return false;
    } finally {
      if (!this.waiting.has(id) && this.stepped()[id] === count) this.settle([id]);
    }
  }

  /** The confirmed counts show again. */
  private settle(ids: readonly string[]): void {
    this.stepped.update((stepped) =>
      Object.fromEntries(Object.entries(stepped).filter(([id]) => !ids.includes(id))),
    );
  }
}
