import { Observable, Subscription } from 'rxjs';
import { networkBack } from '~/core/helper/sources';
import { ownEnglish } from './offline-texts';
import { PageText, PageTexts } from './page-texts';

const period = 800;
/** What may bring new texts. */
const changes: MutationObserverInit = {
  subtree: true,
  childList: true,
  characterData: true,
  attributeFilter: ['placeholder', 'aria-label', 'alt', 'aria-hidden'], // the last on the way back to a screen
};
/** A batch that keeps failing is sent again so often, and then left alone. */
const retries = 3;

/** Replaces the Chinese texts of the page by their translations, batch by batch, while it runs. */
export class PageTranslator {
  private readonly texts = new PageTexts(document.body);
  private timer?: ReturnType<typeof setInterval>;
  private readonly observer = new MutationObserver(() => (this.isChanged = true));
  /** Whether the page may show texts that the last scan did not see. */
  private isChanged = true;
  /** The texts of the last batch, and how often they failed. */
  private content = '';
  private failures = 0;
  /** What the server has translated: a text that comes and goes is not sent again. */
  private readonly known = new Map<string, string>();
  private call = Subscription.EMPTY;
  private return = Subscription.EMPTY;
  private asksServer = true;

  constructor(
    private readonly translate: (texts: string[]) => Observable<readonly string[] | undefined>,
  ) {}

  /** Without the server only texts are replaced whose English the app knows. */
  start(asksServer = true): void {
    this.stop();
    this.asksServer = asksServer;
    if (!asksServer) this.known.clear();
    this.begin();
    this.return = networkBack().subscribe(() => this.begin()); // what failed meanwhile had no chance
    this.timer = setInterval(() => this.scan(), period);
  }

  stop(): void {
    clearInterval(this.timer);
    this.observer.disconnect();
    this.call.unsubscribe();
    this.return.unsubscribe();
  }

  private begin(): void {
    this.isChanged = true;
    this.content = '';
  }

  private scan(): void {
    if (!this.isChanged) return;
    this.isChanged = false;
    const roots = this.texts.roots();
    for (const root of roots) this.observer.observe(root, changes);
    const batch = this.texts.next(roots, (text) => ownEnglish(text) ?? this.known.get(text));
    if (!batch.length || !this.asksServer) return;
    const content = batch.map(({ text }) => text).join();
    if (content !== this.content) this.failures = 0;
    else if (this.failures > retries || !this.call.closed) return;
    this.content = content;
    this.call.unsubscribe();
    this.call = this.translate(batch.map(({ text }) => text)).subscribe({
      next: (translations) => this.show(batch, translations),
      error: () => this.fail(),
    });
  }

  private show(batch: PageText[], translations: readonly string[] | undefined): void {
    if (translations?.length !== batch.length) {
      if (translations) console.error('翻译失败');
      return this.fail();
    }
    batch.forEach(({ text, replace }, i) => {
      this.known.set(text, translations[i]!);
      replace(translations[i]!);
    });
    this.content = '';
  }

  /** The next scan tries again, also when the page stays as it is. */
  private fail(): void {
    this.failures++;
    this.isChanged = true;
  }
}
