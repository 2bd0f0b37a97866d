const chinese = /[\u4e00-\u9fa5]/;
/** What keeps its texts: code, what the user typed, and names, numbers and the like. */
const untouched = 'script,style,textarea,[notranslate],.notranslate';
/** Characters of one batch; its last text may go beyond. */
const batchSize = 1500;

/** A place on the page that shows a Chinese text. */
export interface PageText {
  readonly text: string;
  /** Puts the translation there, unless the page has changed the text since. */
  readonly replace: (translation: string) => void;
}

/** The next Chinese texts to translate: the placeholders of the inputs, then the page's own. */
export function collectTexts(root: HTMLElement): PageText[] {
  const batch: PageText[] = [];
  let size = 0;
  for (const place of placesOf(root)) {
    batch.push(place);
    size += place.text.length;
    if (size > batchSize) break;
  }
  return batch;
}

function* placesOf(root: HTMLElement): Generator<PageText> {
  const fields = root.querySelectorAll<HTMLInputElement>('input,textarea');
  for (const field of fields)
    if (chinese.test(field.placeholder) && !field.closest('[notranslate],.notranslate'))
      yield placeholderOf(field);

  const walker = document.createTreeWalker(root, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT, {
    acceptNode: (node) => {
      if (node instanceof Element)
        return node.matches(untouched) ? NodeFilter.FILTER_REJECT : NodeFilter.FILTER_SKIP;
      return chinese.test(node.nodeValue!) ? NodeFilter.FILTER_ACCEPT : NodeFilter.FILTER_SKIP;
    },
  });
  while (walker.nextNode()) yield textOf(walker.currentNode);
}

function placeholderOf(field: HTMLInputElement): PageText {
  const text = field.placeholder;
  const replace = (translation: string) => {
    if (field.placeholder === text) field.placeholder = translation;
  };
  return { text, replace };
}

function textOf(node: Node): PageText {
  const text = node.nodeValue!;
  const replace = (translation: string) => {
    node.nodeValue = node.nodeValue!.replace(text, () => translation);
  };
  return { text, replace };
}
