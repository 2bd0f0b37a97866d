import { BehaviorSubject, defer, filter, Observable, timer } from 'rxjs';

/** How long prices hold. */
const lifetime = 600_000;

/** Watches how old the shown prices are. */
export class PriceAge {
  private readonly elapsed = new BehaviorSubject(false);
  private loadedAt = 0;
  private timer?: ReturnType<typeof setTimeout>;

  /**
   * Emits true when the list has become too old. Who listens later hears it at once: a list may lie
   * under other screens when its time is up.
   */
  readonly ended: Observable<boolean> = this.elapsed.pipe(filter(Boolean));

  /** Emits when everything shown now has become too old: the fares are younger than their list. */
  readonly over: Observable<unknown> = defer(() => timer(new Date(this.loadedAt + lifetime + 1)));

  /** Everything shown is older than its lifetime. */
  get isOver(): boolean {
    return Date.now() - this.loadedAt > lifetime;
  }

  /** Prices of a list or of one flight have been loaded. */
  renew(): void {
    this.loadedAt = Date.now();
  }

  /** A list has been loaded: its time runs from now. */
  start(): void {
    this.stop();
    this.renew();
    this.timer = setTimeout(() => this.elapsed.next(true), lifetime);
  }

  stop(): void {
    clearTimeout(this.timer);
    this.elapsed.next(false);
  }
}
