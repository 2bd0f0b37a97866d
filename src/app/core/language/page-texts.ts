const chinese = /[\u4e00-\u9fa5]/;
/** What keeps its texts: code, what the user typed, and names, numbers and the like. */
const untouched = 'script,noscript,style,textarea,[notranslate],.notranslate';
const fields = 'input[placeholder],textarea[placeholder],ion-select[placeholder]';
/** What is read out in place of a text, or before it. */
const labelled = '[aria-label],img[alt]';
/** The kit's elements that show texts, or hold what is read out for them, in a shadow of their own. */
const shadowed =
  'ion-toast,ion-select,ion-checkbox[errorText],ion-back-button,ion-button,ion-card,ion-fab-button,' +
  'ion-item,ion-modal,ion-picker-column,ion-range,ion-segment-button';
/** Screens that the user has gone on from: they wait behind the one that he reads. */
const behind = '.ion-page-hidden';
/** In view before all else, though it stands after a list of any length. */
const ahead = 'ion-footer,ion-alert,ion-action-sheet,ion-popover,ion-modal,[role=dialog]';
/** Characters of one batch; its last text may go beyond. */
const batchSize = 1500;

const kept = '[notranslate],.notranslate';
const isKept = (element: Element) => !!element.closest(kept);
/** Keeps its texts, or is not on the screen that the user reads. */
const isPassedOver = (element: Element) => !!element.closest(`${kept},${behind}`);

/** Where texts stand: the page, or a shadow in it. */
type TextRoot = HTMLElement | ShadowRoot;

/** A place on the page that shows a Chinese text. */
export interface PageText {
  readonly text: string;
  /** Puts the translation there, unless the page has changed the text since. */
  readonly replace: (translation: string) => void;
}

/** Finds the Chinese texts of a page. A translation that keeps some Chinese is not taken again. */
export class PageTexts {
  private readonly translated = new WeakMap<Node, string>();

  constructor(private readonly root: HTMLElement) {}

  /** All of the page that the user reads; each look at it goes through every row. */
  roots(): TextRoot[] {
    const hosts = [...this.root.querySelectorAll(shadowed)].filter((host) => !isPassedOver(host));
    return [this.root, ...hosts.flatMap(({ shadowRoot }) => shadowRoot ?? [])];
  }

  /**
   * The next texts to translate in its `roots`: the placeholders of the fields, then what is seen, then the
   * rest, and last what is read out. Those whose English is known have it at once, wherever they stand.
   */
  next(roots: readonly TextRoot[], known: (text: string) => string | undefined): PageText[] {
    const batch: PageText[] = [];
    let size = 0;
    for (const node of this.nodes(roots)) {
      const text = node.nodeValue!;
      if (!chinese.test(text) || this.translated.get(node) === text) continue;
      const english = known(text);
      if (english) this.replace(node, text, english);
      if (english || size > batchSize) continue;
      batch.push({ text, replace: (translation) => this.replace(node, text, translation) });
      size += text.length;
    }
    return batch;
  }

  private *nodes(roots: readonly TextRoot[]): Generator<Node> {
    for (const field of this.root.querySelectorAll(fields))
      if (!isKept(field)) yield field.getAttributeNode('placeholder')!;

    const shown = NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT;
    const waiting = [...this.root.querySelectorAll(behind)].filter((screen) => !isKept(screen));
    // What lies on top stands last. A toast has gone soon.
    const first = [...this.root.querySelectorAll(ahead)]
      .filter((one) => !isPassedOver(one))
      .reverse();
    const shadows = roots.filter((one) => one !== this.root);
    for (const root of [...shadows, ...first, this.root, ...waiting]) {
      const walker = document.createTreeWalker(root, shown, (node) =>
        node instanceof Element && node.matches(`${untouched},${behind},${ahead}`)
          ? NodeFilter.FILTER_REJECT
          : NodeFilter.FILTER_ACCEPT,
      );
      while (walker.nextNode()) if (walker.currentNode instanceof Text) yield walker.currentNode;
    }

    for (const root of roots)
      for (const one of root.querySelectorAll(labelled))
        if (!isPassedOver(one))
          yield one.getAttributeNode('aria-label') ?? one.getAttributeNode('alt')!;
  }

  private replace(node: Node, text: string, translation: string): void {
    if (node.nodeValue !== text) return;
    // The blanks around a text keep it apart from its neighbours; a translation may lack them.
    const shown = text.replace(text.trim(), () => translation.trim());
    this.translated.set(node, shown);
    node.nodeValue = shown;
  }
}
